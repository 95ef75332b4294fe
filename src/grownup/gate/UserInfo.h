#pragma once

#include "core/saving/SaveManager.h"

namespace Vexly::AgeGates {

/// What gates know of the person who plays.
class UserInfo {
public:
    struct SaveManagerKeys {
        static constexpr const char* BirthYear = "BIRTHYEAR";
    };

    /// From this age on somebody counts as grown up; 0 when nobody has said.
    int AdulthoodAge = 0;
    /// 0 when it isn't known.
    int BirthYear = 0;

    /// The one that all gates share, with the saved year of birth.
    static UserInfo& GetShared();

    int GetAge() const { return GetAgeInYears(BirthYear); }
    /// In doubt, yes.
    bool IsUnderage() const { return AdulthoodAge < 1 || GetAge() < 1 || GetAge() < AdulthoodAge; }
    int GetAdulthoodAge(int defaultValue) const { return AdulthoodAge < 1 ? defaultValue : AdulthoodAge; }

    void Load(Saving::SaveManager& saveManager) {
        BirthYear = saveManager.Load(SaveManagerKeys::BirthYear, 0);
    }
    void Save(Saving::SaveManager& saveManager) const {
        saveManager.Save(SaveManagerKeys::BirthYear, BirthYear);
    }
    /// Keeps it for later runs, too.
    void SetBirthYear(int birthYear);

    static int GetCurrentYear();
    /// 0 for years to come. A negative year is an ArgumentError.
    static int GetAgeInYears(int birthYear);
};

}  // namespace Vexly::AgeGates
