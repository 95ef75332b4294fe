/*
 * Hides the developers' menu when it is created and connects its console button, if there is one.
 */
#pragma once

#include "ads/debugging/AdvertisementConsole.h"

namespace Vexly::VexlyNetwork {

/// A menu for developers.
class VNWDebug : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f("m_DebugMenu", m_DebugMenu);
        f("m_ToggleAdvertisementHelperConsole", m_ToggleAdvertisementHelperConsole);
        // These three names are accepted without a member to receive a value.
        for (const char* unused : {"m_CloseMenuButton", "m_RemoveUUIDKeyChain", "m_UUIDKeyChain"})
            f.Accept(unused);
    }

    void OnCreated() override {
        using Advertising::Debugging::AdvertisementConsole;
        // Either reference may be unset; the other one is still set up.
        if (m_DebugMenu) m_DebugMenu->SetActive(false);
        if (m_ToggleAdvertisementHelperConsole)
            m_ToggleAdvertisementHelperConsole->Clicked.Add(
                [] { AdvertisementConsole::SetToggleButtonVisibility(true); }, this);
    }

private:
    Engine::Ref<Engine::SceneObject> m_DebugMenu;
    Engine::Ref<Engine::CanvasButton> m_ToggleAdvertisementHelperConsole;
};

}  // namespace Vexly::VexlyNetwork
