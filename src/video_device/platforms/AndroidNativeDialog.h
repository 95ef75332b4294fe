#pragma once

#include <map>
#include <vector>

#include "core/services/IPlatformService.h"
#include "engine/device/Bridge.h"

namespace Vexly::Platforms::Android {

/// An alert of the device. Only while this object lives are the buttons' actions carried out.
class AndroidNativeDialog : public INativeDialog, public Engine::BridgeProxy {
public:
    AndroidNativeDialog();

    void SetMessage(const std::string& text) override { _plugin.Call("setMessage", {text}); }
    void SetTitle(const std::string& text) override { _plugin.Call("setTitle", {text}); }
    /// Whether the player can close it without an answer.
    void SetCancellable(bool isCancellable) { _plugin.Call("setCancelable", {isCancellable}); }
    /// Takes the place of an earlier one with the same index. One without a text isn't shown.
    void AddButton(NativeDialogButton button) override;
    void Show() override;
    void Hide() { _plugin.Call("dismiss"); }

    void OnPluginCall(const std::string& method, const Engine::List& arguments) override;

private:
    Engine::BridgeObject _plugin;
    std::map<int, NativeDialogButton> _buttons;
    /// Of the buttons that are shown, in their order: the plug-in tells a button by its place.
    std::vector<std::function<void()>> _actions;
};

}  // namespace Vexly::Platforms::Android
