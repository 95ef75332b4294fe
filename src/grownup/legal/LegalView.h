#pragma once

#include "flow_ui/flow/View.h"

namespace Vexly::Legal {

/// The step of the flow at which grown-ups read the notice, if they have to. Its parameter "NEXT_ACTION"
/// names the way on.
class LegalView : public Flow::View {
public:
    static constexpr const char* NextActionParameter = "NEXT_ACTION";
    static constexpr const char* PromptAction = "GO_TO_LEGAL_PROMPT";

    void OnViewOpened() override;
    /// The notice, which covered this view, has closed.
    void OnFocusGain() override;

private:
    void ShowPopup() const;
    void GoOn() const;
};

}  // namespace Vexly::Legal
