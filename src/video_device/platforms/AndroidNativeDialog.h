#pragma once

#include <map>

#include "core/services/IPlatformService.h"
#include "engine/device/Bridge.h"

namespace Vexly::Platforms::Android {

/// An alert of the device. Only while this object lives are the buttons' actions carried out.
class AndroidNativeDialog : public INativeDialog, public Engine::BridgeProxy {
public:
    AndroidNativeDialog();

    void SetMessage(const std::string& text) override { _plugin.Call("setMessage", {text}); }
    void SetTitle(const std::string& text) override { _plugin.Call("setTitle", {text}); }
    /// Takes the place of an earlier one with the same index.
    void AddButton(NativeDialogButton button) override;
    void Show() override;

    void OnPluginCall(const std::string& method, const Engine::List& arguments) override;

private:
    Engine::BridgeObject _plugin;
    std::map<int, NativeDialogButton> _buttons;
};

}  // namespace Vexly::Platforms::Android
