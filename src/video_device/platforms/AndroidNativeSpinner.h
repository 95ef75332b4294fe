#pragma once

#include "core/services/IPlatformService.h"
#include "engine/base/Event.h"
#include "engine/device/Bridge.h"

namespace Vexly::Platforms::Android {

/// The device's own sign that something takes a while.
class AndroidNativeSpinner : public INativeSpinner, public Engine::BridgeProxy {
public:
    AndroidNativeSpinner() { _plugin.Call("setProxy", {AsArgument()}); }

    Engine::Event<> Hidden;
    Engine::Event<> Shown;

    /// Whether what lies below it is darkened.
    void SetOverlayVisible(bool isVisible) { _plugin.Call("setOverlayVisible", {isVisible}); }
    void Show() {
        _plugin.Call("run");
        Shown();
    }
    void Hide() {
        _plugin.Call("dismiss");
        Hidden();
    }

    /// It has nothing to tell.
    void OnPluginCall(const std::string&, const Engine::List&) override {}

private:
    Engine::BridgeObject _plugin = Engine::Bridge::Create("com.vexly.platforms.android.AndroidSpinnerDialog");
};

}  // namespace Vexly::Platforms::Android
