#pragma once

#include "engine/base/Random.h"
#include "flow_ui/dialogs/VUIView.h"
#include "grownup/gate/AgeGate.h"

namespace Vexly::AgeGates {

/// The gate as a screen, opened by an AgeGateBuilder over whatever asked for it. When it has closed, the one
/// who asked learns the result.
class AgeGateView : public Flow::VUIView {
public:
    /// Before the place that a gate was opened from: how often somebody passed there, over all runs.
    static constexpr const char* SuccessesKey = "AGE_GATE_SUCCESSES_";

    /// Gates draw their questions apart: the game's own chance goes on as if there had been none, and a run
    /// that is repeated asks the same, whatever was played before.
    static void OnApplicationLaunch() { s_randomState = Engine::Random::GetState(); }

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OpenView(const Engine::TablePtr& parameters) override;
    /// Somebody else asks for a gate, too. This one goes on.
    void HandleAction(const std::string& action, const Engine::TablePtr& parameters) override;
    void CloseView(const Engine::TablePtr& parameters) override;
    void OnViewClosed() override;

protected:
    // Subclasses for other kinds of screens set their own.

    Engine::Ref<AgeGates::AgeGate> AgeGate;
    Engine::Ref<AgeGates::UI::IAgeGateViewUi> UI;

private:
    /// None when the request doesn't say.
    template <class T>
    const T* Find(const char* key) const {
        return GetParameters() ? GetParameters()->FindAs<T>(key) : nullptr;
    }
    /// Leaves the target alone when the request doesn't say.
    template <class T>
    void Take(const char* key, T& target) const {
        if (const T* found = Find<T>(key)) target = *found;
    }
    void SetUpScreen();
    void SetUpQuestion();
    AgeGateChallengeType FindWantedType() const;
    std::string GetNote() const;
    void OnResultReceived(AgeGateChallengeResult result);
    void OnCloseButtonReleased();
    void CountSuccess() const;
    void LogClosing() const;

    static inline std::uint64_t s_randomState = 0;

    AgeGateParameters::Opened _opened;
    AgeGateParameters::Closed _closed;
    AgeGateParameters::PassGiven _passGiven;
    AgeGateChallengeResult _result = AgeGateChallengeResult::Cancelled;
    std::string _firingLocation;
    Engine::Value _parameter;
    bool _wasMultiTouchEnabled = true;
    std::uint64_t _gameRandomState = 0;
};

}  // namespace Vexly::AgeGates
