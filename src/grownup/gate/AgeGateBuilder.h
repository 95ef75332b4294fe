#pragma once

#include "flow_ui/styles/VUIStyle.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::AgeGates {

/// The one way to what only grown-ups may do. The gate asks what a young child can't answer:
///     AgeGateBuilder gate;
///     gate.PassGiven.Add(OpenStorePage);
///     gate.ShowAgeGate();
/// When the gate has closed, Succeeded, Failed or Cancelled is raised, and then Closed.
class AgeGateBuilder {
    struct Handlers {
        Engine::Event<> Opened, Succeeded, Failed, Cancelled;
        Engine::Event<const Engine::ExitPass&> PassGiven;
        Engine::Event<AgeGateChallengeResult> Closed;
    };
    /// The gate outlives its builder.
    std::shared_ptr<Handlers> _handlers = std::make_shared<Handlers>();

public:
    AgeGateBuilder() = default;
    AgeGateBuilder(const AgeGateBuilder&) = delete;
    AgeGateBuilder& operator=(const AgeGateBuilder&) = delete;

    AgeGateChallengeType ChallengeType = AgeGateChallengeType::Default;
    /// The default one unless set.
    Engine::Ref<Vexly::UI::Styles::VUIStyleResource> Style;
    /// Asked for the year of birth, children may pass, too, and their year is kept.
    bool SaveBirthYear = false;
    bool ShowCloseButton = true;
    bool ShowChallengeMessage = true;
    bool ShowTitle = true;
    /// Says whether the answer was right before the gate closes.
    bool ShowResultMessage = true;
    /// The note below the question.
    bool ShowLeavingAgeGate = true;
    /// A tap beside the gate closes it.
    bool FullScreenCloseButtonEnabled = true;
    /// Not retries: 2 allows one more after the first. The question's own number when 0.
    int MaxAttempts = 2;
    std::string FlowAction = "GO_TO_AGE_GATE";
    /// A key of localised texts.
    std::string NoteMessage = "AGEGATE_LEAVING_APP";
    /// By the names in AgeGates::ChallengeParameters.
    const Engine::TablePtr ChallengeParameters = Engine::MakeTable();
    /// By the names in AgeGateParameters. Stronger than all of the above.
    const Engine::TablePtr FlowParameters = Engine::MakeTable();

    // Handlers that come while the gate is open count, too, except those of Closed.

    /// Comes before Succeeded. Set it before the gate opens: whoever wants to leave the game is asked for
    /// digits, whatever the ChallengeType, unless the configuration chooses another question for the place.
    Engine::Event<const Engine::ExitPass&>& PassGiven = _handlers->PassGiven;
    Engine::Event<>& Opened = _handlers->Opened;
    Engine::Event<>& Succeeded = _handlers->Succeeded;
    Engine::Event<>& Failed = _handlers->Failed;
    Engine::Event<>& Cancelled = _handlers->Cancelled;
    Engine::Event<AgeGateChallengeResult>& Closed = _handlers->Closed;

    void ShowAgeGate() const { ShowAgeGate(CreateFlowParameters()); }
    /// With exactly these parameters. Where no gate can open, the request is cancelled at once.
    void ShowAgeGate(const Engine::TablePtr& parameters) const;
    /// Answers whoever asked for a gate by these parameters.
    static void Cancel(const Engine::TablePtr& parameters);
    Engine::TablePtr CreateFlowParameters() const;
};

}  // namespace Vexly::AgeGates
