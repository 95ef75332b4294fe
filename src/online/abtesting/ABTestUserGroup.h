#pragma once

#include <string>
#include <vector>

#include "engine/base/Value.h"

namespace Vexly::ABTesting::Configurations {

/// One group of players who see the same variant of something.
struct ABTestUserGroup {
    static constexpr const char* NameSaveKey = "ABTestUserGroupName";
    static constexpr const char* VariantSaveKey = "ABTestUserGroupVariant";
    static constexpr const char* ConfigsAffectedSaveKey = "ABTestUserGroupConfigs";

    std::string Name;
    std::string Variant;
    /// Names of the configurations that the variant changes.
    std::vector<std::string> ConfigsAffected;

    /// An incomplete group is ignored.
    bool IsComplete() const { return !Name.empty() && !Variant.empty() && !ConfigsAffected.empty(); }
    std::string JoinConfigs() const;

    /// What isn't there stays empty.
    static ABTestUserGroup Read(const Engine::TablePtr& document);
    Engine::TablePtr Write() const;

    // Saved, so that the player stays in the same group in later runs.

    void Save() const;
    static ABTestUserGroup Load();
    static bool HasExistingData();
    static void ClearSavedData();
    static void AddSecureKeys();
};

}  // namespace Vexly::ABTesting::Configurations
