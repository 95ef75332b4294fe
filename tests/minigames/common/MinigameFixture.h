/*
 * Opens a headless display of 64 x 64, registers the minigame types and copies the two camera
 * documents from the game's content into the test's resources, all before a derived fixture's
 * constructor runs.
 */
#pragma once

#include "engine/drawing/Display.h"
#include "game/GameFixture.h"
#include "minigames/Minigames.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

/// A game that can be looked at.
class MinigameTest : public GameTest {
protected:
    MinigameTest() {
        Engine::Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
        RegisterMinigameTypes();
        for (const char* camera : {"Prefabs/Cameras/MainCamera.json", "Prefabs/Cameras/GUICamera.json"})
            Write(camera, Engine::Files::ReadText(Engine::Path("content") / camera));
    }
};

}  // namespace Vexly::Gameplay
