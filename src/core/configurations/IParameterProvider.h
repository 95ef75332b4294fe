#pragma once

#include <optional>
#include <string>

#include "engine/base/Ref.h"

namespace Vexly::Configurations {

/// Adds a parameter to every question to the configuration server.
class IParameterProvider : public Engine::Tracked {
public:
    virtual std::string GetKey() const = 0;
    /// As it stands in the address. None leaves the parameter out.
    virtual std::optional<std::string> GetValue() const = 0;
};

}  // namespace Vexly::Configurations
