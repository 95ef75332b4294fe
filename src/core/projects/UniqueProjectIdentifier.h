#pragma once

#include <string>
#include <string_view>

#include "engine/objects/SettingsAsset.h"

namespace Vexly::Projects {

/// Tells apart builds of the same app for one store.
class UniqueProjectIdentifier : public Engine::SettingsAsset {
public:
    static constexpr std::string_view ResourcePath = "ProjectNaming/UniqueProjectIdentifier";

    /// Empty when the project has none.
    static std::string GetGlobalIdentifier();

    void Fields(Engine::FieldVisitor& f) override;

    const std::string& GetIdentifier() const { return _identifier; }

private:
    std::string _identifier;
};

}  // namespace Vexly::Projects
