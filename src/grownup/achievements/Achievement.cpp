/*
 * Reads one achievement with its requirements and rewards from XML and keeps its two flags in step
 * with the save. Loading takes two calls in a fixed order, attributes and then components, because
 * the second looks up the flags by the name that the first has read. Later, a real change of a
 * flag is saved at once, and a change of completion also goes through the manager to the
 * achievements that follow.
 */
#include "grownup/achievements/Achievement.h"

#include <algorithm>

#include "core/saving/SaveManager.h"
#include "engine/culture/Unicode.h"
#include "grownup/achievements/AchievementManager.h"

namespace Vexly::Achievements {

using Engine::XmlElement;
using Saving::SaveManager;

namespace {

// "TRUE" and "False" pass, while "1" or an empty text throws.
bool ParseFlag(const std::string& text) {
    bool isTrue = Engine::Unicode::EqualIgnoringCase(text, "true");
    if (!isTrue && !Engine::Unicode::EqualIgnoringCase(text, "false"))
        throw Engine::FormatError("\"" + text + "\" is neither true nor false");
    return isTrue;
}

bool Matches(const AchievementRequirement& requirement, const std::string& id, const std::string& type) {
    return requirement.Value == id && requirement.Type == type;
}

}  // namespace

void AchievementRequirement::LoadRequirementAttributes(const XmlElement& requirementElement) {
    Type = requirementElement.GetAttribute(TypeGenericAttribute);
    Value = requirementElement.GetAttribute(ValueAttribute);
    IconPath = requirementElement.GetAttribute(IconPathAttribute);
}

void Achievement::LoadAchievementAttributes(const XmlElement& achievementElement) {
    Name = achievementElement.GetAttribute(NameGenericAttribute);
    UnlockedBy = achievementElement.GetAttribute(UnlockedByAttribute);
    if (achievementElement.HasAttribute(IsRepeatableAttribute))
        IsRepeatable = ParseFlag(achievementElement.GetAttribute(IsRepeatableAttribute));
}

void Achievement::LoadAchievementComponents(const XmlElement& achievementElement) {
    for (const XmlElement& element : achievementElement.GetChildren(RequirementElement)) {
        // An unknown kind gives none and is left out; the rest of the achievement still loads.
        if (auto requirement = Kinds::Make<AchievementRequirement>(element, "Requirement")) {
            requirement->LoadRequirementAttributes(element);
            Requirements.push_back(std::move(requirement));
        }
    }
    for (const XmlElement& element : achievementElement.GetChildren(RewardElement))
        Rewards.push_back(
            {element.GetAttribute(RewardNameAttribute), element.GetAttribute(RewardIconPathAttribute)});
    LoadFlags();
}

// Sets the fields directly. SetCompleted would call for the manager's instance, whose constructor
// is still running at this point. An achievement called "First" has the key
// "ACHIEVEMENT_COMPLETED_First", so after a rename its saved flags are no longer found.
void Achievement::LoadFlags() {
    const std::string completedKey = SaveManagerIsCompletedKey + Name;
    const std::string lockedKey = SaveManagerIsLockedKey + Name;
    SaveManager& saves = SaveManager::GetInstance();
    // The keys are entered before the first Load, so that it already treats them as encrypted.
    if (AchievementManager::UseEncryptionSaving) {
        saves.AddEncryptedKey(completedKey);
        saves.AddEncryptedKey(lockedKey);
    }
    _isCompleted = saves.Load(completedKey, false);
    // With nothing saved, an achievement that follows another starts locked and one that follows
    // none starts open.
    _isLocked = saves.Load(lockedKey, !UnlockedBy.empty());
}

void Achievement::SetCompleted(bool isCompleted) {
    // The exchange stores the new value and returns the old one; if they are equal, nothing is
    // saved and no follower is touched.
    if (std::exchange(_isCompleted, isCompleted) == isCompleted) return;
    SaveManager::GetInstance().Save(SaveManagerIsCompletedKey + Name, isCompleted);
    AchievementManager::GetInstance().UnlockAchievement(Name, isCompleted);
}

// Changes this achievement alone: its completion stays, and its own followers are not told.
void Achievement::SetLocked(bool isLocked) {
    if (std::exchange(_isLocked, isLocked) == isLocked) return;
    SaveManager::GetInstance().Save(SaveManagerIsLockedKey + Name, isLocked);
}

// Locks the followers again if this one was completed. Its own lock stays as it is.
void Achievement::Reset() {
    SetCompleted(false);
    for (const auto& requirement : Requirements) requirement->IsCompleted = false;
}

// True without any requirements. It only reports; completing the achievement is up to the caller.
bool Achievement::AreAllRequirementsMet() const {
    return std::ranges::all_of(Requirements,
                               [](const auto& requirement) { return requirement->IsCompleted; });
}

bool Achievement::ContainsRequirement(const std::string& id, const std::string& requirementType) const {
    return std::ranges::any_of(
        Requirements, [&](const auto& requirement) { return Matches(*requirement, id, requirementType); });
}

// Sets every requirement that has this value and type, and leaves the achievement's own flag
// alone.
void Achievement::SetRequirementCompleted(const std::string& id, const std::string& requirementType,
                                          bool completed) {
    for (const auto& requirement : Requirements) {
        if (Matches(*requirement, id, requirementType)) requirement->IsCompleted = completed;
    }
}

}  // namespace Vexly::Achievements
