#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/xml/Xml.h"

namespace Vexly::Achievements {

/// What has to be done for an achievement. Whether it is done is known for this run only.
class AchievementRequirement {
public:
    static constexpr const char* TypeGenericAttribute = "type";
    static constexpr const char* ValueAttribute = "value";
    static constexpr const char* IconPathAttribute = "iconPath";

    std::string Type;
    std::string Value;
    std::string IconPath;
    bool IsCompleted = false;

    virtual ~AchievementRequirement() = default;
    virtual void LoadRequirementAttributes(const Engine::XmlElement& requirementElement);
};

/// Something to be proud of. It stays locked until the achievement that it follows is completed; both flags
/// are saved when they change.
class Achievement {
public:
    static constexpr const char* NameGenericAttribute = "name";
    static constexpr const char* ClassTypeGenericAttribute = "classType";
    static constexpr const char* UnlockedByAttribute = "unlockedBy";
    static constexpr const char* IsRepeatableAttribute = "isRepeatable";
    static constexpr const char* RequirementElement = "Requirement";
    static constexpr const char* RewardElement = "Reward";
    static constexpr const char* RewardNameAttribute = "rewardName";
    static constexpr const char* RewardIconPathAttribute = "iconPath";
    static constexpr const char* SaveManagerIsCompletedKey = "ACHIEVEMENT_COMPLETED_";
    static constexpr const char* SaveManagerIsLockedKey = "ACHIEVEMENT_LOCKED_";

    /// Both fields are none for a reward that no achievement gives.
    struct Reward {
        std::optional<std::string> RewardName;
        std::optional<std::string> IconPath;
    };

    std::string Name;
    /// Name of the achievement that unlocks this one.
    std::string UnlockedBy;
    bool IsRepeatable = false;
    std::vector<std::unique_ptr<AchievementRequirement>> Requirements;
    std::vector<Reward> Rewards;

    virtual ~Achievement() = default;

    // When it is loaded. The flags come from where they are saved.

    virtual void LoadAchievementAttributes(const Engine::XmlElement& achievementElement);
    virtual void LoadAchievementComponents(const Engine::XmlElement& achievementElement);

    bool IsCompleted() const { return _isCompleted; }
    /// Unlocks those that follow it, or locks them again.
    void SetCompleted(bool isCompleted);
    bool IsLocked() const { return _isLocked; }
    void SetLocked(bool isLocked);
    /// Resets the requirements, too.
    void Reset();

    bool AreAllRequirementsMet() const;
    bool ContainsRequirement(const std::string& id, const std::string& requirementType) const;
    void SetRequirementCompleted(const std::string& id, const std::string& requirementType, bool completed);

private:
    void LoadFlags();

    bool _isCompleted = false;
    bool _isLocked = false;
};

}  // namespace Vexly::Achievements
