/*
 * Gives touch tests a camera, a touch manager and fingers they can steer. Press, Move and Release
 * pass a place in world units through OnScreen to the engine's input and then play one frame, so
 * the result can be checked right after the call. A test that needs two events in one frame has to
 * call the input directly.
 */
#pragma once

#include "engine/Fixture.h"
#include "engine/drawing/Camera.h"
#include "engine/physics/Collider2D.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput {

/// A screen whose middle is the origin and whose pixels are the world's units. Every call is a frame.
class TouchWorldTest : public Engine::WorldTest {
protected:
    TouchWorldTest() {
        Engine::RegisterEngineModules();
        // Input is static, so fingers left down by another test have to go first, and the
        // destructor clears up again.
        Engine::Input::Reset();
        Engine::SceneObject& object = Engine::SceneObject::Create("Camera");
        object.GetTransform().SetLocalPosition({0, 0, -100});
        Camera = &object.Add<Engine::Camera>();
        Camera->SetMain(true);
        TouchManager::CreateInstance();
    }
    ~TouchWorldTest() override { Engine::Input::Reset(); }

    /// An object of 100 x 100 units.
    template <class T>
    static T& Create(const std::string& name, Engine::Vector3 position = {}) {
        Engine::SceneObject& object = Engine::SceneObject::Create(name);
        object.GetTransform().SetLocalPosition(position);
        // Place and collider come before the component, so T finds them when it is created.
        object.Add<Engine::BoxCollider2D>().SetSize({100, 100});
        return object.Add<T>();
    }

    static void Press(int finger, Engine::Vector2 place) { Tell(Engine::Input::Press, finger, place); }
    static void Move(int finger, Engine::Vector2 place) { Tell(Engine::Input::Move, finger, place); }
    static void Release(int finger, Engine::Vector2 place) { Tell(Engine::Input::Release, finger, place); }

    // Half of 1024 x 768 pixels, so the origin lands on (512, 384).
    static Engine::Vector2 OnScreen(Engine::Vector2 place) { return place + Engine::Vector2{512, 384}; }

    // Owned by its scene object.
    Engine::Camera* Camera;

private:
    static void Tell(void (*what)(Engine::Input::Pointer, Engine::Vector2), int finger,
                     Engine::Vector2 place) {
        what(finger, OnScreen(place));
        Play(1);
    }
};

}  // namespace Vexly::TouchInput
