#pragma once

#include "grownup/gate/challenges/AgeGateChallenge.h"

// Questions that are answered with digits.
namespace Vexly::AgeGates::Challenges {

/// "four, zero, seven, one": whoever can read types it.
class SequenceChallenge : public AgeGateChallenge {
public:
    int Length = 4;

    void SetUp(UI::AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;
    void Reset() override;
};

class MultiplicationChallenge : public AgeGateChallenge {
public:
    void Reset() override;

private:
    static std::string Localize(int number);
};

/// The year of birth.
class BirthYearChallenge : public AgeGateChallenge {
public:
    BirthYearChallenge() : AgeGateChallenge({.MaxInputLength = YearLength}) {}

    int AdultAge = 14;
    int MaxAge = DefaultMaxAge;
    int MinAge = DefaultMinAge;
    /// Children may pass, too, and the year is kept.
    bool MixedAudienceChallenge = false;

    void SetUp(UI::AgeGateViewUi& ui, const Engine::TablePtr& parameters) override;
    void Reset() override;

protected:
    bool IsComplete(const std::string& input) const override { return input.size() == YearLength; }
    bool IsValidResponse(const std::string& input) override;

private:
    static constexpr int YearLength = 4;
};

/// The age, which is kept. Everybody passes who isn't too old or too young to be true.
class MixedAudienceChallenge : public AgeGateChallenge {
public:
    static constexpr int AgeLength = 3;

    MixedAudienceChallenge()
        : AgeGateChallenge({.EnableResetInputButton = true,
                            .EnableOkButton = true,
                            .ChallengeOnButtonPress = false,
                            .MaxInputLength = AgeLength}) {}

    int MinAge = DefaultMinAge;
    int MaxAge = DefaultMaxAge;

    void Reset() override;
    /// There is only one, and nobody is told of it.
    AgeGateChallengeResponse Attempt(const std::string& value) override;
};

/// A code that only the maker's own people know.
class AccessCodeChallenge : public AgeGateChallenge {
public:
    std::string GetAnswer() const override { return {}; }
    void Reset() override;
};

}  // namespace Vexly::AgeGates::Challenges
