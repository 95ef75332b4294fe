/*
 * Opens a web page over the game and puts the game back as it was once the page closes. Opening
 * sends each option to the device or to a table of callbacks, passes the domain list, shows the
 * page and then blocks the game's input. The device answers by name through HandleWebViewCallback,
 * which closes the page or runs a registered callback. The callbacks, the disabled event system
 * and the saved multi-touch setting last until the next close.
 */
#include "video_device/webviews/NativeWebViewManager.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/extensions/EnumExtensions.h"
#include "flow_ui/dialogs/DialogBuilder.h"

namespace Vexly::WebViews {

using Flow::Prompts::DialogBuilder;

namespace {

void ShowNoInternetPopup() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = "NO_INTERNET_POPUP_MSG";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.IsCloseButtonActive = false;
    // The close button is off, so confirming is what dismisses the dialog and needs this action.
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    dialog.ShowDialog();
}

}  // namespace

void NativeWebViewManager::Fields(Engine::FieldVisitor& f) {
    SingletonComponent::Fields(f);
    f("_configuration", _configuration);
    f.Operation("HandleWebViewCallback", this, &NativeWebViewManager::HandleWebViewCallback);
    f.Operation("CloseCurrentWebView", this, &NativeWebViewManager::CloseCurrentWebView);
}

void NativeWebViewManager::Initialize() {
    SingletonComponent::Initialize();
    // A configuration that is already set is kept. PassDomains uses it without a check, so it has
    // to exist before a page is opened.
    if (!_configuration) _configuration = NativeWebViewConfiguration::Create<NativeWebViewConfiguration>();
    _configuration->Load();
}

void NativeWebViewManager::OpenNativeWebView(const std::string& url, const Engine::ExitPass& pass,
                                             const std::vector<NativeWebViewOption>& options) {
    // Two empty strings are equal, so without the first test an empty url would be reported as
    // long as no policy page is set.
    if (!url.empty() && url == NativeWebViewTelemetry::PrivacyPolicyUrl)
        Analytics::VexlyTelemetry::LogEvent("MainMenu_PrivacyPolicy");
    // Apply may throw on a duplicate callback. It runs first, so in that case no page is shown and
    // no input is held.
    for (const NativeWebViewOption& option : options) Apply(option);
    PassDomains();
    OpenUrlInNativeWebView(url, pass);
    HoldInput();
}

void NativeWebViewManager::Apply(const NativeWebViewOption& option) {
    using enum NativeWebViewOptionType;
    switch (option.GetOptionType()) {
        case Javascript:
            if (const auto& source = option.OptionAs<std::string>(); !source.empty())
                SetupPageLoadJavascript(source);
            break;
        case IsScrollable:
            SetupAllowScrolling(option.OptionAs<bool>());
            break;
        case IsZoomable:
            SetupAllowZooming(option.OptionAs<bool>());
            break;
        // The three callback kinds end here. A new kind with another type of value needs its own
        // case, because std::get throws on the wrong type.
        default:
            Register(option.GetOptionType(), option.OptionAs<Callback>());
    }
}

void NativeWebViewManager::Register(NativeWebViewOptionType type, const Callback& callback) {
    if (!callback) return;
    // A kind that is not in the map yet gets an empty callback here, which passes the next test.
    Callback& registered = _callbacks[type];
    if (registered) throw Engine::ArgumentError("A page that is still open has a callback of this kind");
    registered = callback;
}

void NativeWebViewManager::PassDomains() const {
    // The whitelist wins if both lists are there.
    if (_configuration->HasWhitelist())
        SetupDomainWhitelist(_configuration->GetWhitelist());
    else if (_configuration->HasBlacklist())
        SetupDomainBlacklist(_configuration->GetBlacklist());
}

void NativeWebViewManager::HandleWebViewCallback(const std::string& callbackName) {
    using enum NativeWebViewCallbackKey;
    auto key = Extensions::ParseEnum<NativeWebViewCallbackKey>(callbackName);
    if (key == Close) CloseNativeWebView();
    if (key == PageLoad) Invoke(NativeWebViewOptionType::PageLoadedCallback);
    if (key == Timeout) {
        ShowNoInternetPopup();
        Invoke(NativeWebViewOptionType::TimeoutCallback);
    }
}

// Runs a copy, because closing the page clears the table and would destroy the callback in the
// middle of its own call. A kind that nobody registered yields an empty one and is skipped.
void NativeWebViewManager::Invoke(NativeWebViewOptionType type) {
    // It may close the page.
    if (auto callback = _callbacks[type]) callback();
}

void NativeWebViewManager::CloseNativeWebView() {
    // It may open the next page.
    auto onClose = _callbacks[NativeWebViewOptionType::CloseCallback];
    // Table and input are reset before onClose runs. If it opens the next page, that page can
    // register the same kinds, and its hold on the input isn't undone here.
    _callbacks.clear();
    ReleaseInput();
    if (onClose) onClose();
}

void NativeWebViewManager::HoldInput() {
    // Only the first hold saves the setting. If it was true and a second page opens before a
    // close, reading it again would give the false set below, and true would be lost.
    if (!_isMultiTouchEnabled) _isMultiTouchEnabled = Engine::Input::IsMultiTouchEnabled();
    Engine::Input::SetMultiTouchEnabled(false);
    auto* input = Engine::EventSystem::GetCurrent();
    if (!input) return;
    _currentDisabledBehaviour = input;
    input->SetEnabled(false);
}

// Does nothing when no input is held, so closing twice does no harm.
void NativeWebViewManager::ReleaseInput() {
    if (_isMultiTouchEnabled) Engine::Input::SetMultiTouchEnabled(*_isMultiTouchEnabled);
    _isMultiTouchEnabled = {};
    if (_currentDisabledBehaviour) _currentDisabledBehaviour->SetEnabled(true);
    _currentDisabledBehaviour = nullptr;
}

}  // namespace Vexly::WebViews
