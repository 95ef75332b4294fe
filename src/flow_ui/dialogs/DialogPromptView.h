#pragma once

#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/dialogs/VUIView.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUITextContent.h"

namespace Vexly::Flow::Prompts {

/// Shows what a DialogBuilder describes. The cancel and confirm buttons, the message and the title are
/// needed; all else may be missing.
class DialogPromptView : public VUIView {
public:
    using VUIButton = UI::VUIButton;
    using VUIText = UI::VUIText;
    using IVUIButton = UI::Interfaces::IVUIButton;
    using TablePtr = Engine::TablePtr;

    static constexpr const char* NoInternetPopupMsgKey = "NO_INTERNET_POPUP_MSG";
    /// The largest size of its texts on phones.
    static constexpr int PhoneTextSize = 50;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoading(const TablePtr& parameters) override;
    void OnViewLoaded(const TablePtr& parameters) override;
    void OnViewOpened() override;
    /// Closes the dialog when another view was shown from it meanwhile, unless it is meant to stay.
    void OnFocusGain() override;
    /// Another dialog is asked for. It comes when this one has closed, unless the screen below goes, too.
    void HandleAction(const std::string& action, const TablePtr& parameters) override;
    /// So it does when this one was covered meanwhile.
    void GainFocus(const TablePtr& parameters) override;
    void OnViewClosed() override;
    virtual void OnCloseButtonReleased(IVUIButton& button);

    // For views of the same kind.

    static bool IsLocalized(const TablePtr& parameters);
    /// Empty when it is missing or no text. "\n" in it becomes a line break.
    static std::string GetFlowParameterText(const TablePtr& parameters, std::string_view key);
    static void SetText(VUIText* text, const std::string& value, bool isLocalizationKey);
    static void CloseView() { DialogBuilder::TriggerCloseAction(); }

private:
    using Keys = DialogParameters;
    using Handler = void (DialogPromptView::*)(IVUIButton&);
    using Box = Engine::Ref<Engine::Rectangle>;

    bool Has(const char* flag) const { return GetParameterValue<bool>(flag); }
    std::string GetParameterText(const char* key) const { return GetFlowParameterText(GetParameters(), key); }
    void ShowAfterwards(const std::string& action, const TablePtr& parameters);
    void TakeHandlers();
    void SetUpButtons();
    void AddDynamicButtons(const Engine::Table& buttons);
    void SetUpButton(VUIButton& button, const char* enabledKey, const char* textKey, Handler onReleased);
    void SetUpCloseButton();
    void SetUpContent();
    void ShowText(VUIText& text, const std::string& value);
    void ShowScrollableMessage(const std::string& message);
    void AddDynamicContent();
    void SetUpNavigation();

    void OnCancelButtonReleased(IVUIButton&) { _cancelled(); }
    void OnConfirmButtonReleased(IVUIButton&) { _confirmed(); }
    void OnNetworkReachabilityChanged(bool isInternetReachable);

    /// Over which the dialog lies.
    Engine::Ref<View> _screen;
    Engine::Ref<VUIButton> _backgroundButton;
    Engine::Ref<VUIButton> _cancelButton;
    Engine::Ref<VUIButton> _closeButton;
    Engine::Ref<VUIButton> _confirmButton;
    Engine::Ref<VUIText> _message;
    Engine::Ref<UI::VUITextContent> _scrollableMessage;
    Engine::Ref<VUIText> _title;
    Box _buttonsContainer;
    Box _messageContainer;
    Box _scrollableMessageContainer;
    Box _titleContainer;
    Engine::Ref<Engine::SceneObject> _overlay;
    bool _shouldCloseOnFocusGain = true;
    Engine::Event<> _cancelled;
    Engine::Event<> _closed;
    Engine::Event<> _confirmed;
    Engine::Event<> _opened;
};

}  // namespace Vexly::Flow::Prompts
