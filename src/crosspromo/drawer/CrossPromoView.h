#pragma once

#include "crosspromo/drawer/CrossPromoDrawer.h"
#include "engine/drawing/MeshRenderer.h"
#include "flow_ui/flow/View.h"
#include "touch_ui/buttons/ActionUIButton.h"

namespace Vexly::CrossPromo {

/// A page between two others, on which the drawer stands. It appears out of white.
class CrossPromoView : public Flow::View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    // Nothing of the drawer shows through what lies over the page.

    void OnFocusLost() override;
    void OnFocusGain() override;
    void OnViewClosed() override;

    /// The server doesn't want it, or not yet.
    static bool ShouldSkipLandingPage();

protected:
    virtual void TriggerLandingPageNextAction();

private:
    void EnableDrawer();
    /// A drawer at the top needs the room in which the friends stand. They are below the middle then.
    void KeepClearOf(const CrossPromoDrawer& drawer) const;
    void OnConfigurationUpdated(CrossPromoConfiguration&);

    /// With the button that leads on.
    Engine::Ref<Engine::SceneObject> m_Friends;
    Engine::Ref<UI::Components::ActionUIButton> m_CenterContinueButton;
    Engine::Ref<Engine::MeshRenderer> m_WhiteScreenRenderer;
    float m_FadeTimer = 0;
    float m_FadeDuration = 0;
};

}  // namespace Vexly::CrossPromo
