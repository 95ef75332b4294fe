/*
 * Builds all achievements from one XML document and answers questions about them. The constructor
 * enters the kinds and then loads category by category; afterwards the set stays fixed and only
 * the state inside the achievements changes. Searches walk the categories in document order and
 * each category by sorted name, and stop at the first achievement that passes a filter. Changes of
 * completion start in Achievement::SetCompleted, which calls back into UnlockAchievement here for
 * the followers.
 */
#include "grownup/achievements/AchievementManager.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"

namespace Vexly::Achievements {

using Debugging::Devevid;
using Engine::XmlElement;

namespace {

bool IsOpen(const Achievement& achievement) {
    return !achievement.IsLocked() && !achievement.IsCompleted();
}

}  // namespace

// The kinds have to be there before loading, which looks up each "classType" among them.
AchievementManager::AchievementManager() {
    Kinds::Add<Achievement>("Vexly.Achievements.Achievement");
    Kinds::Add<AchievementRequirement>("Vexly.Achievements.AchievementRequirement");
    LoadAchievements();
}

// Without the document the manager exists but is empty. A category without a name ends the
// loading: those before it stay, those after it are not read.
void AchievementManager::LoadAchievements() {
    auto document = Engine::Resources::Load<Engine::TextAsset>(XmlPath);
    if (!document)
        return Devevid::LogError(
            "AchievementManager",
            "**** AchievementManager, LoadAchievements : The path of the achievement XML doesn't exist.");
    for (const XmlElement& element :
         XmlElement::Parse(document->text).GetChildren(AchievementCategoriesElement)) {
        if (!element.HasAttribute(Achievement::NameGenericAttribute))
            return Devevid::LogError(
                "AchievementManager",
                "**** AchievementManager, LoadAchievements : Each achievement category needs a name");
        std::string name = element.GetAttribute(Achievement::NameGenericAttribute);
        if (GetAchievements(name))
            throw Engine::FormatError("There are two categories of achievements \"" + name + '"');
        // The category is filled in place. The reference into the vector holds because no other
        // category is added during the call.
        LoadAchievementElements(element.GetChildren(AchievementElement),
                                _achievements.emplace_back(name, Category()).second);
    }
}

void AchievementManager::LoadAchievementElements(const std::vector<XmlElement>& elements,
                                                 Category& category) {
    for (const XmlElement& element : elements) {
        auto achievement = Kinds::Make<Achievement>(element, "Achievement");
        if (!achievement) continue;
        achievement->LoadAchievementAttributes(element);
        achievement->LoadAchievementComponents(element);
        std::string name = achievement->Name;
        // The first of two equal names stays and the second is dropped. Only this category is
        // checked; when two categories share a name, a search by name finds the one in the earlier
        // category.
        if (!category.try_emplace(name, std::move(achievement)).second)
            Devevid::LogError(
                "AchievementManager",
                "**** AchievementManager, LoadAchievementElements: Two achievements have the same name : " +
                    name);
    }
}

// A linear search, as the vector keeps the order of the document. The pointer stays good after
// construction, since no category is added or removed then.
const AchievementManager::Category* AchievementManager::GetAchievements(
    const std::string& achievementCategory) const {
    auto place =
        std::ranges::find(_achievements, achievementCategory, [](const auto& entry) { return entry.first; });
    return place == _achievements.end() ? nullptr : &place->second;
}

// The category is const but the achievements behind its pointers are not, which is why const
// methods of the manager can return and change them.
Achievement* AchievementManager::Find(const Category* category, const Filter& fits) {
    if (!category) return nullptr;
    auto place = std::ranges::find_if(*category, [&](const auto& entry) { return fits(*entry.second); });
    return place == category->end() ? nullptr : place->second.get();
}

Achievement* AchievementManager::Find(const Filter& fits) const {
    for (const auto& [name, category] : _achievements) {
        if (Achievement* found = Find(&category, fits)) return found;
    }
    return nullptr;
}

Achievement* AchievementManager::Find(const std::string& name) const {
    return Find([&](const Achievement& achievement) { return achievement.Name == name; });
}

// Returns the achievement and its reward together, or two null pointers. An empty filter accepts
// every giver.
AchievementManager::FoundReward AchievementManager::FindReward(const std::string& name,
                                                               const Filter& fits) const {
    const Achievement::Reward* reward = nullptr;
    const Achievement* giver = Find([&](const Achievement& achievement) {
        auto place = std::ranges::find(achievement.Rewards, name, &Achievement::Reward::RewardName);
        // A giver that the filter turns down does not end the search, so a later one with the same
        // reward can still be found.
        if (place == achievement.Rewards.end() || (fits && !fits(achievement))) return false;
        reward = &*place;
        return true;
    });
    return {giver, reward};
}

// Names are compared as text: "Level 10" comes before "Level 2", whatever their order in the
// document.
Achievement* AchievementManager::FindNextIncompleteAchievement(const std::string& category) const {
    return Find(GetAchievements(category), IsOpen);
}

// Looks at the flag from the XML alone, so locked and completed achievements count, too.
Achievement* AchievementManager::FindNextRepeatableAchievement(const std::string& category) const {
    return Find(GetAchievements(category), &Achievement::IsRepeatable);
}

// If "Hat" comes from a completed achievement and from a later open one, this returns the reward
// entry of the later one.
const Achievement::Reward* AchievementManager::FindNextIncompleteAchievementReward(
    const std::string& rewardName) const {
    return FindReward(rewardName, IsOpen).second;
}

Achievement::Reward AchievementManager::GetReward(const std::string& rewardId) const {
    const Achievement::Reward* reward = FindReward(rewardId).second;
    return reward ? *reward : Achievement::Reward();
}

bool AchievementManager::IsRewardEarned(const std::string& rewardName) const {
    const Achievement* giver = FindReward(rewardName).first;
    return giver && giver->IsCompleted();
}

// The name is part of the filter, so it does not matter whether another achievement gives the same
// reward earlier.
bool AchievementManager::IsRewardOfAchievement(const std::string& rewardName,
                                               const std::string& achievementName) const {
    return FindReward(rewardName, [&](const Achievement& giver) { return giver.Name == achievementName; })
        .first;
}

bool AchievementManager::IsAchievementCompleted(const std::string& achievementName) const {
    const Achievement* found = Find(achievementName);
    return found && found->IsCompleted();
}

// An unknown name gives false, here as in IsAchievementCompleted, so false does not show that the
// achievement exists.
bool AchievementManager::IsAchievementLocked(const std::string& achievementName) const {
    const Achievement* found = Find(achievementName);
    return found && found->IsLocked();
}

// Reaches one step only. If B follows A and C follows B, completing A unlocks B, and C waits for
// B. With false, B is locked again but keeps its own completion.
void AchievementManager::UnlockAchievement(const std::string& achievementName, bool isCompleted) const {
    for (const auto& [categoryName, category] : _achievements) {
        for (const auto& [name, achievement] : category) {
            if (achievement->UnlockedBy == achievementName) achievement->SetLocked(!isCompleted);
        }
    }
}

void AchievementManager::ResetAchievements() const {
    for (const auto& [name, category] : _achievements) ResetAchievements(name);
}

// Followers of a completed achievement are locked again even when they are in another category,
// because Reset goes through UnlockAchievement. An unknown category is ignored.
void AchievementManager::ResetAchievements(const std::string& dictionaryKey) const {
    const Category* category = GetAchievements(dictionaryKey);
    if (!category) return;
    for (const auto& [name, achievement] : *category) achievement->Reset();
}

}  // namespace Vexly::Achievements
