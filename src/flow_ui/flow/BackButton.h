#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace Vexly::Platforms {

/// A key of the device.
class IButton {
public:
    Engine::Event<> Pressed;
    Engine::Event<> Released;

    virtual ~IButton() = default;
};

namespace Android {

/// The device's back key.
class BackButton : public Engine::Component, public IButton {
public:
    /// On an object of its own, which stays for the whole run.
    static BackButton& Create();

    /// While it isn't, it tells nothing.
    bool IsEnabled = true;

    void OnFrame() override;
    void Press();
    void Release();
};

}  // namespace Android

}  // namespace Vexly::Platforms
