#pragma once

#include <functional>
#include <string>

#include "engine/base/Ref.h"

namespace Vexly::Saving::Cloud {

/// Gets every value that is saved. The cloud's module registers one in CoreServices.
class ICloudSaving : public Engine::Tracked {
public:
    /// Calls the handler once the first values have come from the cloud, at once when they have already.
    virtual void ReadComplete(std::function<void()> handler, const Engine::Tracked* owner = nullptr) = 0;

    virtual void Save(const std::string& key, int value, bool isEncrypted) = 0;
    virtual void Save(const std::string& key, float value, bool isEncrypted) = 0;
    virtual void Save(const std::string& key, const std::string& value, bool isEncrypted) = 0;
};

}  // namespace Vexly::Saving::Cloud
