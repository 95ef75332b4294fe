#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Vexly::Saving::Cloud {

/// Gets every value that is saved. The cloud's module registers one in CoreServices.
class ICloudSaving : public Engine::Tracked {
public:
    /// Values have come from the cloud.
    Engine::Event<> ReadComplete;

    virtual void Save(const std::string& key, int value, bool isEncrypted) = 0;
    virtual void Save(const std::string& key, float value, bool isEncrypted) = 0;
    virtual void Save(const std::string& key, const std::string& value, bool isEncrypted) = 0;
};

}  // namespace Vexly::Saving::Cloud
