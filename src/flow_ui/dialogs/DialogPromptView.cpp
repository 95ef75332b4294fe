/*
 * Turns the flow parameters of one dialog into its visible state and behaviour. OnViewLoading
 * notes the view that is current at that time; OnViewLoaded then takes the handlers out of the
 * table, sets up buttons and content, and does navigation last, because it depends on the finished
 * layout. The cancel and confirm buttons only run the handlers they were given, while the close
 * button closes the dialog itself. Closing runs the closed handlers. A dialog asked for while this
 * one is up waits in a routine on the view below, and is triggered once that view is current
 * again.
 */
#include "flow_ui/dialogs/DialogPromptView.h"

#include "core/networking/VexlyInternetReachability.h"
#include "core/services/IHardwareService.h"
#include "engine/culture/Format.h"
#include "flow_ui/flow/FlowManager.h"
#include "flow_ui/navigation/NavigationLayout.h"

namespace Vexly::Flow::Prompts {

using Engine::Rectangle;
using Networking::VexlyInternetReachability;

namespace {

void SetBoxActive(const Engine::Ref<Rectangle>& box, bool isActive) {
    if (box) box->GetObject().SetActive(isActive);
}

// Takes its arguments by value because they must outlive the caller while the routine sleeps
// between frames. Being the current view isn't enough: the flow must also have finished its own
// work before the action is triggered.
Engine::Routine ShowOnceUncovered(Engine::Ref<View> screen, std::string action, Engine::TablePtr parameters) {
    const FlowManager& flow = FlowManager::GetInstance();
    while (screen != flow.GetCurrentView() || flow.IsBusy()) co_await Engine::NextFrame{};
    DialogBuilder::TriggerFlowAction(action, parameters);
}

// A missing table, a missing key and a value of another type all give an empty event, so the
// members filled from it are invoked without a test.
Engine::Event<> GetHandler(const Engine::TablePtr& parameters, std::string_view key) {
    const auto* action = parameters ? parameters->FindAs<DialogBuilder::Action>(key) : nullptr;
    return action ? Engine::Event<>(*action) : Engine::Event<>();
}

}  // namespace

void DialogPromptView::Fields(Engine::FieldVisitor& f) {
    VUIView::Fields(f);
    f("_backgroundButton", _backgroundButton);
    f("_cancelButton", _cancelButton);
    f("_closeButton", _closeButton);
    f("_confirmButton", _confirmButton);
    f("_message", _message);
    f("_scrollableMessage", _scrollableMessage);
    f("_title", _title);
    f("_buttonsContainer", _buttonsContainer);
    f("_messageContainer", _messageContainer);
    f("_scrollableMessageContainer", _scrollableMessageContainer);
    f("_titleContainer", _titleContainer);
    f("_overlay", _overlay);
    f("_shouldCloseOnFocusGain", _shouldCloseOnFocusGain);
}

// Clears whatever the four widgets held before, so a text that the parameters leave out stays
// blank. The texts are set as plain values, since an empty string is no key to look up.
void DialogPromptView::OnCreated() {
    VUIView::OnCreated();
    SetText(_cancelButton->GetText(), "", false);
    SetText(_confirmButton->GetText(), "", false);
    SetText(_message.Get(), "", false);
    SetText(_title.Get(), "", false);
}

// A missing table, a missing key or a value that isn't a bool counts as not localised.
bool DialogPromptView::IsLocalized(const TablePtr& parameters) {
    const bool* isLocalized = parameters ? parameters->FindAs<bool>(Keys::IsLocalized) : nullptr;
    return isLocalized && *isLocalized;
}

std::string DialogPromptView::GetFlowParameterText(const TablePtr& parameters, std::string_view key) {
    const auto* found = parameters ? parameters->FindAs<std::string>(key) : nullptr;
    std::string text = found ? *found : std::string();
    // Parameters may hold a backslash and an n as two characters. Typed that way, a\nb has four
    // characters; the pair is found at 1 and three characters remain. The next search starts at
    // the new line break, which can't match again, so the loop ends.
    for (std::size_t at = 0; (at = text.find("\\n", at)) != text.npos;) text.replace(at, 2, "\n");
    return text;
}

void DialogPromptView::SetText(VUIText* text, const std::string& value, bool isLocalizationKey) {
    if (!text) return;
    isLocalizationKey ? text->SetLocalizationKey(value) : text->SetValue(value);
}

// Whether the value is a key or plain text is decided by the dialog's own parameters, for all its
// texts alike. Tablets return early and keep the font as it is; on phones its largest size is set
// as well.
void DialogPromptView::ShowText(VUIText& text, const std::string& value) {
    SetText(&text, value, IsLocalized(GetParameters()));
    if (Hardware::IDisplay::IsTablet()) return;
    auto maxSize = GetParameterValue<int>(Keys::Text::TextSizeOverride);
    Engine::FontData font = text.GetFontData();
    // A negative size means no override: -1 gives 50, while 36 gives 36.
    font.MaxSize = static_cast<float>(maxSize < 0 ? PhoneTextSize : maxSize);
    text.SetFontData(std::move(font));
}

void DialogPromptView::OnViewLoading(const TablePtr& parameters) {
    VUIView::OnViewLoading(parameters);
    // ShowAfterwards runs its wait on this view, so it has to be noted before the dialog takes
    // over as the current one.
    _screen = FlowManager::GetInstance().GetCurrentView();
}

void DialogPromptView::OnViewLoaded(const TablePtr& parameters) {
    VUIView::OnViewLoaded(parameters);
    // OnFocusGain reads this later. The flag can only switch the closing off; without it the value
    // from the fields stands.
    if (Has(Keys::StaysWhenUncovered)) _shouldCloseOnFocusGain = false;
    TakeHandlers();
    SetUpButtons();
    SetUpCloseButton();
    SetUpContent();
    SetUpNavigation();
    // OnViewClosed takes the subscription back. Without the flag the dialog ignores changes of the
    // connection.
    if (Has(Keys::IsInternetEnabled) && !VexlyInternetReachability::IsInstanceNull()) {
        VexlyInternetReachability::GetInstance().ReachabilityChanged.Add(
            this, &DialogPromptView::OnNetworkReachabilityChanged);
    }
}

void DialogPromptView::TakeHandlers() {
    if (!GetParameters()) return;
    // These two add to what the events already hold, whereas the confirmed and opened handlers
    // replace it.
    _cancelled.Add(GetHandler(GetParameters(), Keys::Actions::Cancelled));
    _closed.Add(GetHandler(GetParameters(), Keys::Actions::Closed));
    _confirmed = GetHandler(GetParameters(), Keys::Actions::Confirmed);
    _opened = GetHandler(GetParameters(), Keys::Actions::Opened);
}

void DialogPromptView::SetUpButtons() {
    if (_backgroundButton) _backgroundButton->SetEnabled(Has(Keys::IsBackgroundButtonEnabled));
    auto buttons = GetParameterValue<TablePtr>(Keys::DynamicButtons);
    bool hasDynamic = buttons && buttons->Count() > 0;
    // With no button at all the container is hidden as a whole, and the single buttons are neither
    // hidden nor wired.
    if (!hasDynamic && !Has(Keys::IsCancelButtonEnabled) && !Has(Keys::IsConfirmButtonEnabled))
        return SetBoxActive(_buttonsContainer, false);
    // They are copies of the confirm button, which may be hidden afterwards.
    if (hasDynamic) AddDynamicButtons(*buttons);
    SetUpButton(*_cancelButton, Keys::IsCancelButtonEnabled, Keys::Text::CancelButton,
                &DialogPromptView::OnCancelButtonReleased);
    SetUpButton(*_confirmButton, Keys::IsConfirmButtonEnabled, Keys::Text::ConfirmButton,
                &DialogPromptView::OnConfirmButtonReleased);
}

void DialogPromptView::AddDynamicButtons(const Engine::Table& buttons) {
    for (const auto& [caption, value] : buttons) {
        const auto* action = value.As<DialogBuilder::Action>();
        // An entry that holds no callable action gets no button, so its caption doesn't show up
        // either.
        if (!action || !*action) continue;
        VUIButton& button = Engine::Instantiate(*_confirmButton, _confirmButton->GetObject().GetParent());
        // The caption names the object too: "Retry" gives "RetryButton".
        button.SetName(Engine::Format("{0}Button", {caption}));
        // The lambda holds its own copy of the action and so doesn't depend on the table staying
        // alive.
        button.Released.Add([act = *action](IVUIButton&) { act(); });
        button.SetForegroundColors(_confirmButton->GetForegroundColors());
        // This bypasses ShowText, so a phone's size limit isn't applied here; the copy keeps the
        // font it got from the confirm button.
        SetText(button.GetText(), caption, IsLocalized(GetParameters()));
    }
}

void DialogPromptView::SetUpButton(VUIButton& button, const char* enabledKey, const char* textKey,
                                   Handler onReleased) {
    // A button that isn't enabled is hidden and gets no handler. One that is enabled but has no
    // text stays usable with the blank caption from OnCreated.
    if (!Has(enabledKey)) return button.GetObject().SetActive(false);
    std::string text = GetParameterText(textKey);
    if (!text.empty() && button.GetText()) ShowText(*button.GetText(), text);
    button.Released.AddOnce(this, onReleased);
}

void DialogPromptView::SetUpCloseButton() {
    if (!_closeButton) return;
    // The flag decides only whether the button is seen; the handler is attached in both cases.
    _closeButton->GetObject().SetActive(Has(Keys::IsCloseButtonActive));
    _closeButton->Released.AddOnce(this, &DialogPromptView::OnCloseButtonReleased);
}

void DialogPromptView::SetUpContent() {
    std::string message = GetParameterText(Keys::Text::Message);
    SetBoxActive(_messageContainer, !message.empty());
    // An empty message is cleared as a plain value, so that nothing is looked up as a key. An
    // empty title needs no clearing here, as its container is hidden instead.
    message.empty() ? SetText(_message.Get(), "", false) : ShowText(*_message, message);
    ShowScrollableMessage(GetParameterText(Keys::Text::ScrollableMessage));
    std::string title = GetParameterText(Keys::Text::Title);
    title.empty() ? SetBoxActive(_titleContainer, false) : ShowText(*_title, title);
    AddDynamicContent();
    if (_overlay) _overlay->SetActive(Has(Keys::IsOverlayEnabled));
}

void DialogPromptView::ShowScrollableMessage(const std::string& message) {
    SetBoxActive(_scrollableMessageContainer, !message.empty());
    if (!_scrollableMessage) return;
    // The scrollable content takes finished text rather than a key, so a key is translated here.
    // An empty message is passed on as it is and never looked up.
    bool isKey = !message.empty() && IsLocalized(GetParameters());
    _scrollableMessage->SetContent(isKey ? VUIText::GetLocalizedText(message, {}) : message);
}

void DialogPromptView::AddDynamicContent() {
    auto content = GetParameterValue<Engine::ListPtr>(Keys::DynamicContent);
    if (!content || !_messageContainer) return;
    for (const Engine::Value& value : *content) {
        const auto* rectangle = value.As<Engine::Ref<Rectangle>>();
        // Entries that aren't rectangles, or refer to none, are skipped.
        if (!rectangle || !*rectangle) continue;
        Engine::SceneObject& object = (*rectangle)->GetObject();
        // The object keeps its local placement, which from now on counts from the message
        // container.
        object.SetParent(&_messageContainer->GetObject(), Engine::KeepPlace::Local);
        // The base class handed out its styles before these objects were below the view, so they
        // get the view's own style now.
        for (auto* stylable : object.GetAllBelow<UI::Interfaces::IVUIStylable>())
            stylable->SetStyle(GetStyle());
    }
}

/// The content stands where it belongs only after a layout.
void DialogPromptView::SetUpNavigation() {
    auto* layout = GetObject().GetBelow<UI::Navigation::NavigationLayout>();
    auto* events = layout ? layout->GetObject().Get<UI::Utilities::CanvasElementEvents>() : nullptr;
    if (!events) return;
    // The rebuild has to come before Initialize, which would otherwise work with places from
    // before the texts, buttons and content were set.
    events->ForceRebuild();
    layout->Initialize(*events);
}

void DialogPromptView::OnViewOpened() {
    VUIView::OnViewOpened();
    // Runs after the base class has made the view usable, so the handler meets a dialog that
    // already takes input.
    _opened();
}

void DialogPromptView::OnFocusGain() {
    VUIView::OnFocusGain();
    // Compares the view that was active last with the one this dialog was opened from. Opened from
    // "Map", it stays when "Map" was last, and closes when "Shop" was shown in between.
    if (_shouldCloseOnFocusGain && FlowManager::GetInstance().GetLastActiveViewKey() != GetFromViewKey())
        CloseView();
}

void DialogPromptView::HandleAction(const std::string& action, const TablePtr& parameters) {
    VUIView::HandleAction(action, parameters);
    ShowAfterwards(action, parameters);
}

// The opened handler's key serves as the mark of a dialog request; its value isn't looked at. The
// request is queued before the base class deals with the focus.
void DialogPromptView::GainFocus(const TablePtr& parameters) {
    const auto* action = parameters ? parameters->FindAs<std::string>(ActionNode::ActionParam) : nullptr;
    // Whatever else uncovers this one brings no handlers.
    if (action && parameters->Contains(Keys::Actions::Opened)) ShowAfterwards(*action, parameters);
    VUIView::GainFocus(parameters);
}

void DialogPromptView::ShowAfterwards(const std::string& action, const TablePtr& parameters) {
    if (!_screen) return;
    // A copy, because GainFocus hands the same table to the base class afterwards, and the keys
    // removed below must still be in it. Without parameters the action gets an empty table.
    auto own = parameters ? std::make_shared<Engine::Table>(*parameters) : Engine::MakeTable();
    // The flow adds these two itself when it carries out the action.
    for (const char* key : {ActionNode::FromParam, ActionNode::ActionParam}) own->Remove(key);
    // What waits there goes with the screen.
    _screen->Start(ShowOnceUncovered(_screen, action, own));
}

void DialogPromptView::OnViewClosed() {
    VUIView::OnViewClosed();
    // Runs whichever way the dialog was closed, so code that must follow every closing belongs in
    // the closed handler rather than in confirmed or cancelled.
    _closed();
    if (!VexlyInternetReachability::IsInstanceNull()) {
        // Done without checking the flag that led to the subscription. Left in place, it would let
        // a later change call a view that is gone.
        VexlyInternetReachability::GetInstance().ReachabilityChanged.Remove(
            this, &DialogPromptView::OnNetworkReachabilityChanged);
    }
}

void DialogPromptView::OnCloseButtonReleased(IVUIButton&) {
    CloseView();
}

void DialogPromptView::OnNetworkReachabilityChanged(bool isInternetReachable) {
    // Starts from the parameters each time and not from the text on screen, so repeated losses of
    // the connection don't pile up notices, and a regained one brings back the plain message.
    std::string message = GetParameterText(Keys::Text::Message);
    if (!message.empty() && IsLocalized(GetParameters())) message = VUIText::GetLocalizedText(message, {});
    if (!isInternetReachable)
        message = VUIText::GetLocalizedText(NoInternetPopupMsgKey, {}) + "\n\n" + message;
    // The text put together here is already translated, so the key is cleared before the plain
    // value is set.
    _message->SetLocalizationKey("");
    _message->SetValue(message);
    // Only a confirm button with a text from the parameters is locked while offline.
    if (!GetParameterText(Keys::Text::ConfirmButton).empty())
        _confirmButton->SetInteractable(isInternetReachable);
    auto* image = _closeButton ? _closeButton->GetTargetGraphic() : nullptr;
    if (!image || !Has(Keys::IsCloseButtonActive)) return;
    // The close button's image grows by a quarter while offline and returns to its normal size
    // when the connection is back.
    float scale = isInternetReachable ? 1 : 1.25f;
    image->GetTransform().SetLocalScale({scale, scale, 1});
}

}  // namespace Vexly::Flow::Prompts
