#pragma once

#include "core/patterns/ScriptableSingleton.h"
#include "grownup/gate/AgeGateBuilder.h"

namespace Vexly::AgeGates {

/// For what only the maker's own people may open: they know its code.
class AccessCodeAgeGate : public Patterns::Singleton::ScriptableSingleton<AccessCodeAgeGate> {
public:
    static constexpr std::string_view ResourcePath = "Settings/AccessCodeAgeGate";

    /// Five digits. Without a code nobody gets in.
    std::string AccessCode;

    void Fields(Engine::FieldVisitor& f) override {
        ScriptableSingleton::Fields(f);
        f("AccessCode", AccessCode);
    }

    /// Calls back once somebody has typed the code.
    static void Show(std::function<void()> callback) {
        AgeGateBuilder gate;
        gate.ChallengeType = AgeGateChallengeType::AccessCode;
        gate.ShowLeavingAgeGate = false;
        gate.Succeeded.Add(std::move(callback));
        gate.ShowAgeGate();
    }
};

}  // namespace Vexly::AgeGates
