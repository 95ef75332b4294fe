#pragma once

#include "flow_ui/flow/View.h"
#include "flow_ui/styles/VUIStyle.h"
#include "flow_ui/widgets/VUIImage.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Ratings {

/// Stars in the colour of a style. They are hidden until the screen shows them.
class RateThisAppPromptStars : public Engine::Component, public UI::Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { GetObject().SetActive(false); }

    void SetStyle(UI::Styles::VUIStyleResource* style) override;

private:
    std::vector<Engine::Ref<UI::VUIImage>> _images;
};

/// A screen that asks for a rating, in which the narrator keeps quiet.
class RateThisAppView : public Flow::View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewOpened() override;
    void OnViewClosed() override;

private:
    Engine::Ref<Engine::SceneObject> StarsContainer;
    Engine::Ref<Engine::SceneObject> Message;
    Engine::Vector3 NewPosition;
    Engine::Ref<UI::Components::UIButton> RemindLater;
    bool _voiceoversEnableOnPause = false;
};

}  // namespace Vexly::Ratings
