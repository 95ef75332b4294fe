#include "video_device/platforms/AndroidNativeDialog.h"

namespace Vexly::Platforms::Android {

AndroidNativeDialog::AndroidNativeDialog()
    : _plugin(Engine::Bridge::Create("com.vexly.platforms.android.AndroidDialog")) {
    _plugin.Call("setProxy", {AsArgument()});
}

void AndroidNativeDialog::AddButton(NativeDialogButton button) {
    _buttons.insert_or_assign(button.Index, button);
}

void AndroidNativeDialog::Show() {
    std::string texts;
    _actions.clear();
    for (const auto& [index, button] : _buttons) {
        if (button.Text.empty()) continue;
        texts += (_actions.empty() ? "" : "|") + button.Text;
        _actions.push_back(button.Action);
    }
    _plugin.Call("setButtons", {texts, "|"});
    _plugin.Call("run");
}

void AndroidNativeDialog::OnPluginCall(const std::string& method, const Engine::List& arguments) {
    if (method != "OnButtonPressed") return;
    auto place = static_cast<std::size_t>(arguments.at(0).Get<int>());
    if (place >= _actions.size()) return;
    // It may end this dialog.
    auto action = _actions[place];
    if (action) action();
}

}  // namespace Vexly::Platforms::Android
