#pragma once

#include "engine/canvas/CanvasFixture.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::UI {

/// A canvas whose event system knows the size of the screen: half an inch are ten pixels.
class WidgetTest : public Engine::CanvasTest {
protected:
    using Selectable = Engine::Selectable;
    using IVUIButton = Interfaces::IVUIButton;

    void SetUp() override {
        CanvasTest::SetUp();
        Events->GetObject().SetActive(false);
        Events = &Engine::SceneObject::Create("Events").Add<VUIEventSystem>();
        Play(1);
        Events->SetPixelDragThreshold(10);
    }

    template <class T>
    T& AddControl(Engine::Vector2 offset = {}) {
        auto& control = AddImage(Root(), offset, {20, 20}, Engine::Red).GetObject().template Add<T>();
        control.SetTargetGraphic(control.GetObject().template Get<Engine::CanvasGraphic>());
        Listen(control);
        Play(1);
        return control;
    }
    void Listen(IVUIButton& button) {
        auto write = [this](const char* word) { return [=, this](IVUIButton&) { _heard += word; }; };
        button.Pressed.Add(write("P"));
        button.Released.Add(write("R"));
        button.Selected.Add(write("S"));
        button.Deselected.Add(write("D"));
    }
    /// One letter for each event since the last call.
    std::string TakeHeard() { return std::exchange(_heard, {}); }
    static void Tap(Engine::Vector2 place = {}) {
        PressAt(place);
        ReleaseAt(place);
    }

private:
    std::string _heard;
};

}  // namespace Vexly::UI
