#pragma once

#include <functional>
#include <map>

#include "core/debugging/Devevid.h"
#include "core/patterns/Singleton.h"
#include "grownup/achievements/Achievement.h"

namespace Vexly::Achievements {

/// What "classType" can name, besides the usual kinds.
class Kinds {
public:
    /// By its full name, as "Vexly.Achievements.Achievement".
    template <class Base, class Kind = Base>
    static void Add(const std::string& name) {
        Makers<Base>()[name] = [] { return std::make_unique<Kind>(); };
    }
    /// None, with a logged error, for a kind that doesn't exist.
    template <class Base>
    static std::unique_ptr<Base> Make(const Engine::XmlElement& element, const std::string& what) {
        if (!element.HasAttribute(Achievement::ClassTypeGenericAttribute)) return std::make_unique<Base>();
        std::string name = element.GetAttribute(Achievement::ClassTypeGenericAttribute);
        auto place = Makers<Base>().find(name);
        if (place != Makers<Base>().end()) return place->second();
        Debugging::Devevid::LogError("AchievementManager",
                                     what + " of type : " + name + " could not be instantiated");
        return nullptr;
    }

private:
    template <class Base>
    static auto& Makers() {
        static std::map<std::string, std::function<std::unique_ptr<Base>()>> makers;
        return makers;
    }
};

/// All achievements, by category and name, as "XML/Achievements" defines them. A damaged flag or a category
/// that is there twice keeps the manager from being made.
class AchievementManager : public Patterns::Singleton::Singleton<AchievementManager> {
public:
    using Category = std::map<std::string, std::unique_ptr<Achievement>>;

    static constexpr std::string_view XmlPath = "XML/Achievements";
    static constexpr const char* AchievementCategoriesElement = "AchievementCategory";
    static constexpr const char* AchievementElement = "Achievement";

    /// Whether the flags lie in the signed file. Counts when the manager is made.
    static inline bool UseEncryptionSaving = true;

    AchievementManager();

    /// In the order of the document.
    const std::vector<std::pair<std::string, Category>>& GetAchievements() const { return _achievements; }
    /// None when there is no such category.
    const Category* GetAchievements(const std::string& achievementCategory) const;

    // The first that fits, by the order of categories and then by name; else none.

    Achievement* FindNextIncompleteAchievement(const std::string& category) const;
    Achievement* FindNextRepeatableAchievement(const std::string& category) const;
    const Achievement::Reward* FindNextIncompleteAchievementReward(const std::string& rewardName) const;

    /// An empty reward when no achievement gives it.
    Achievement::Reward GetReward(const std::string& rewardId) const;
    bool IsReward(const std::string& objectName) const { return FindReward(objectName).second; }
    bool IsRewardEarned(const std::string& rewardName) const;
    bool IsRewardOfAchievement(const std::string& rewardName, const std::string& achievementName) const;
    bool IsAchievementCompleted(const std::string& achievementName) const;
    bool IsAchievementLocked(const std::string& achievementName) const;

    /// Those that follow the achievement, in every category.
    void UnlockAchievement(const std::string& achievementName, bool isCompleted) const;
    void ResetAchievements() const;
    void ResetAchievements(const std::string& dictionaryKey) const;

private:
    using Filter = std::function<bool(const Achievement&)>;
    using FoundReward = std::pair<const Achievement*, const Achievement::Reward*>;

    void LoadAchievements();
    static void LoadAchievementElements(const std::vector<Engine::XmlElement>& elements, Category& category);
    static Achievement* Find(const Category* category, const Filter& fits);
    Achievement* Find(const Filter& fits) const;
    Achievement* Find(const std::string& name) const;
    FoundReward FindReward(const std::string& name, const Filter& fits = {}) const;

    std::vector<std::pair<std::string, Category>> _achievements;
};

}  // namespace Vexly::Achievements
