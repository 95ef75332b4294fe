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
    for (const auto& [index, button] : _buttons) {
        if (!button.Text.empty()) texts += (texts.empty() ? "" : "|") + button.Text;
    }
    _plugin.Call("setButtons", {texts, "|"});
    _plugin.Call("run");
}

void AndroidNativeDialog::OnPluginCall(const std::string& method, const Engine::List& arguments) {
    if (method != "OnButtonPressed") return;
    auto button = _buttons.find(arguments.at(0).Get<int>());
    if (button != _buttons.end() && button->second.Action) button->second.Action();
}

}  // namespace Vexly::Platforms::Android
