/*
 * Shares one saved year of birth among the gates and works out ages from calendar years.
 */
#include "grownup/gate/UserInfo.h"

#include "engine/base/Clock.h"

namespace Vexly::AgeGates {

UserInfo& UserInfo::GetShared() {
    // Loaded once, on the first call; later calls get the same object.
    static UserInfo shared = [] {
        UserInfo info;
        info.Load(Saving::SaveManager::GetInstance());
        return info;
    }();
    return shared;
}

void UserInfo::SetBirthYear(int birthYear) {
    BirthYear = birthYear;
    Save(Saving::SaveManager::GetInstance());
}

int UserInfo::GetCurrentYear() {
    auto today = std::chrono::floor<std::chrono::days>(Engine::Clock::LocalNow());
    return static_cast<int>(std::chrono::year_month_day(today).year());
}

int UserInfo::GetAgeInYears(int birthYear) {
    if (birthYear < 0) throw Engine::ArgumentError("birthYear cannot be negative.");
    // Months don't count: in 2024, a birth year of 2010 gives 14 even before the birthday, and
    // 2030 gives 0.
    return std::max(0, GetCurrentYear() - birthYear);
}

}  // namespace Vexly::AgeGates
