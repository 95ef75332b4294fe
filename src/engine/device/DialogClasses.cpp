/*
 * Lets a dialog be set up call by call and then shown as an Alert. The setters note their
 * arguments in the object's fields; run gathers them and keeps the alert's id, which dismiss needs
 * later. A pressed button is passed to the proxy as OnButtonPressed. The spinner's calls are noted
 * and show nothing.
 */
#include "engine/culture/Unicode.h"
#include "engine/device/Alerts.h"
#include "engine/device/DeviceClasses.h"

namespace Engine {

namespace {

/// What was noted in a field, or T's usual value.
template <class T>
T Recall(const BridgeCall& call, const char* field) {
    // A field that was never set yields an empty text, false or 0.
    auto kept = call.fields[field].As<T>();
    return kept ? *kept : T();
}

Value ShowAlert(const BridgeCall& call) {
    Alert alert{Recall<std::string>(call, "title"), Recall<std::string>(call, "message"), {}, {}};
    // setButtons must come before run: without a delimiter the text is empty and at(0) throws.
    // Buttons "Yes|No" with the delimiter "|" become Yes and No.
    char delimiter = Recall<std::string>(call, "delimiter").at(0);
    alert.Buttons = Unicode::Split(Recall<std::string>(call, "buttons"), delimiter);
    // The answer keeps the proxy of this moment; a later setProxy doesn't change it.
    alert.Answer = [proxy = call.fields["proxy"]](int button) {
        Bridge::CallProxy(proxy, "OnButtonPressed", {button});
    };
    alert.IsCancelable = Recall<bool>(call, "isCancelable");
    call.fields.Set("id", Alerts::Show(std::move(alert)));
    return {};
}

Value DismissAlert(const BridgeCall& call) {
    // Before run there is no id, and 0 is passed.
    Alerts::Dismiss(Recall<int>(call, "id"));
    return {};
}

}  // namespace

std::vector<BridgeEntry> DialogClasses() {
    constexpr const char* dialog = "com.vexly.platforms.android.AndroidDialog";
    constexpr const char* spinner = "com.vexly.platforms.android.AndroidSpinnerDialog";
    return {
        {dialog, Bridge::Constructor, Keep({})},
        {dialog, "dismiss", DismissAlert},
        {dialog, "run", ShowAlert},
        {dialog, "setButtons", Keep({"buttons", "delimiter"})},
        {dialog, "setCancelable", Keep<bool>({"isCancelable"})},
        {dialog, "setMessage", Keep({"message"})},
        {dialog, "setProxy", Keep<Ref<BridgeProxy>>({"proxy"})},
        {dialog, "setTitle", Keep({"title"})},
        // Nobody here sees it.
        {spinner, Bridge::Constructor, Keep({})},
        {spinner, "dismiss", Keep({})},
        {spinner, "run", Keep({})},
        {spinner, "setOverlayVisible", Keep<bool>({"isOverlayVisible"})},
        {spinner, "setProxy", Keep<Ref<BridgeProxy>>({"proxy"})},
    };
}

}  // namespace Engine
