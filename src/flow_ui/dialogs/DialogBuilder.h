#pragma once

#include <functional>

#include "engine/canvas/Rectangle.h"
#include "flow_ui/styles/VUIStyle.h"

namespace Vexly::Flow::Prompts {

/// What a dialog is shown with, by the names under which its view finds it.
struct DialogParameters {
    static constexpr const char* DynamicButtons = "DYNAMIC_BUTTONS";
    static constexpr const char* DynamicContent = "DYNAMIC_CONTENT";
    static constexpr const char* IsBackgroundButtonEnabled = "IS_BACKGROUND_BUTTON_ENABLED";
    static constexpr const char* IsOverlayEnabled = "IS_OVERLAY_ENABLED";
    static constexpr const char* IsLocalized = "IS_LOCALIZED";
    static constexpr const char* IsCloseButtonActive = "IS_CLOSE_BUTTON_ACTIVE";
    static constexpr const char* IsInternetEnabled = "IS_INTERNET_ENABLED";
    static constexpr const char* IsConfirmButtonEnabled = "IS_CONFIRM_BUTTON_ENABLED";
    static constexpr const char* IsCancelButtonEnabled = "IS_CANCEL_BUTTON_ENABLED";
    static constexpr const char* StaysWhenUncovered = "STAYS_WHEN_UNCOVERED";

    struct Actions {
        static constexpr const char* Cancelled = "CANCELLED_ACTION";
        static constexpr const char* Closed = "CLOSED_ACTION";
        static constexpr const char* Confirmed = "CONFIRMED_ACTION";
        static constexpr const char* Opened = "OPENED_ACTION";
    };
    struct Text {
        static constexpr const char* CancelButton = "NO_BUTTON";
        static constexpr const char* ConfirmButton = "YES_BUTTON";
        static constexpr const char* Message = "MESSAGE";
        static constexpr const char* ScrollableMessage = "SCROLLABLE_MESSAGE";
        static constexpr const char* Title = "TITLE";
        static constexpr const char* TextSizeOverride = "TEXT_SIZE_OVERRIDE";
    };
};

/// The one way to show a dialog. Its buttons only call handlers: those decide whether it closes.
///     DialogBuilder dialog;
///     dialog.MessageText = "Leave the game?";
///     dialog.ConfirmButtonText = "Yes";
///     dialog.Confirmed.Add(LeaveGame);
///     dialog.ShowDialog();
class DialogBuilder {
    struct Handlers {
        Engine::Event<> Cancelled, Closed, Confirmed, Opened;
    };
    /// The dialog outlives its builder.
    std::shared_ptr<Handlers> _handlers = std::make_shared<Handlers>();

public:
    using Action = std::function<void()>;
    struct FlowActionKeys {
        static constexpr const char* Close = "CLOSE";
    };

    DialogBuilder() = default;
    DialogBuilder(const DialogBuilder&) = delete;
    DialogBuilder& operator=(const DialogBuilder&) = delete;

    /// The default one unless set.
    Engine::Ref<UI::Styles::VUIStyleResource> Style;
    bool IsBackgroundButtonEnabled = true;
    bool IsOverlayEnabled = true;
    /// The texts are keys of localised ones.
    bool IsLocalized = false;
    std::string CancelButtonText;
    std::string ConfirmButtonText;
    std::string FlowAction = "GO_TO_DIALOG_PROMPT";
    std::string MessageText;
    std::string ScrollMessageText;
    std::string TitleText;
    /// The largest size of the texts on phones; 50 when negative.
    int TextSizeOverride = -1;
    bool IsCloseButtonActive = true;
    /// Tells the player when the connection is lost, and keeps the confirm button back meanwhile.
    bool IsInternetEnabled = false;
    /// Else the dialog closes itself once a view that was shown over it has closed.
    bool StaysWhenUncovered = false;
    /// Added to what the view gets, and stronger than all of the above.
    const Engine::TablePtr FlowParameters = Engine::MakeTable();

    // Handlers that come while the dialog is open count, too.

    Engine::Event<>& Cancelled = _handlers->Cancelled;
    Engine::Event<>& Closed = _handlers->Closed;
    Engine::Event<>& Confirmed = _handlers->Confirmed;
    Engine::Event<>& Opened = _handlers->Opened;

    /// Ignored without a text or an action, and when a button with this text is there already.
    void AddButton(const std::string& text, Action action);
    /// Shown below the message.
    void AddContent(Engine::Rectangle* content);

    /// While the same dialog is open, this one waits until that has closed. It goes with the screen below.
    /// Where none can open, it counts as closed at once.
    void ShowDialog();
    Engine::TablePtr CreateFlowParameters() const;
    /// False where it leads nowhere, as without a screen flow. A busy flow carries it out later.
    static bool TriggerFlowAction(const std::string& action, const Engine::TablePtr& parameters = {});
    /// Closes the dialog on top.
    static void TriggerCloseAction() { TriggerFlowAction(FlowActionKeys::Close); }

private:
    Engine::TablePtr _dynamicButtons = Engine::MakeTable();
    Engine::ListPtr _dynamicContent = Engine::MakeList();
};

}  // namespace Vexly::Flow::Prompts
