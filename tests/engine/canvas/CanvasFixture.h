#pragma once

#include "engine/canvas/CanvasImage.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UICanvas.h"
#include "engine/drawing/DrawingFixture.h"
#include "engine/platform/EngineModules.h"

namespace Engine {

/// A canvas of 64 x 64 units that fills the screen, one unit to a pixel, with the origin in its middle.
class CanvasTest : public DrawingTest {
protected:
    void SetUp() override {
        DrawingTest::SetUp();
        RegisterEngineModules();
        RegisterCanvas();
        Input::Reset();
        AddCamera().SetMain(true);
        Canvas = &SceneObject::Create("Canvas").Add<UICanvas>();
        Canvas->GetObject().Get<Rectangle>()->SetSize({64, 64});
        Events = &SceneObject::Create("Events").Add<EventSystem>();
    }

    /// Held in the middle of its parent.
    static Rectangle& AddBox(SceneObject& parent, Vector2 offset, Vector2 size, std::string name = "Box") {
        Rectangle& box = SceneObject::Create(std::move(name), &parent).Add<Rectangle>();
        box.SetOffset(offset);
        box.SetSize(size);
        return box;
    }
    static CanvasImage& AddImage(SceneObject& parent, Vector2 offset, Vector2 size, Color32 color) {
        auto& image = AddBox(parent, offset, size).GetObject().Add<CanvasImage>();
        image.SetColor(Color(color));
        return image;
    }
    /// Where a place on the canvas is on the screen.
    static Vector2 OnScreen(Vector2 place) { return place + Vector2{32, 32}; }

    static void PressAt(Vector2 place) {
        Input::Press(Input::Mouse, OnScreen(place));
        Play(1);
    }
    static void MoveTo(Vector2 place) {
        Input::Move(Input::Mouse, OnScreen(place));
        Play(1);
    }
    static void ReleaseAt(Vector2 place) {
        Input::Release(Input::Mouse, OnScreen(place));
        Play(2);
    }
    static void PressKey(Key key) {
        Input::PressKey(key);
        Play(1);
        Input::ReleaseKey(key);
        Play(1);
    }

    SceneObject& Root() { return Canvas->GetObject(); }

    UICanvas* Canvas = nullptr;
    EventSystem* Events = nullptr;
};

}  // namespace Engine
