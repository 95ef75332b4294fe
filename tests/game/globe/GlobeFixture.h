/*
 * Prepares the world in which the globe's tests run and gives them short ways to its parts. Types
 * are registered once per process, while every test gets its own temporary folder with a copy of
 * the menu's content and a home for saved files. A test may change content or progress first, then
 * calls OpenMenu, and after that uses the accessors and lets frames pass. At the end a few frames
 * run out before the old content folder is set again.
 */
#pragma once

#include <gmock/gmock.h>

#include "core/Core.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/base/Workers.h"
#include "engine/content/SceneLoader.h"
#include "engine/device/Application.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Image.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "game/Game.h"
#include "game/globe/GlobeAnimalsState.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeRotationTouchComponent.h"
#include "localisation_audio/LocalisationAudio.h"
#include "toolkit/Toolkit.h"
#include "toolkit/touch/TouchManager.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::Gameplay {

using namespace Engine;

/// The main menu's own scene, with stand-ins for its pictures, and a player of whom nothing is saved yet.
class GlobeTest : public WorldTest {
protected:
    GlobeTest() {
        RegisterEverything();
        Workers::SetRepeatable(true);
        CopyContent();
        // The content has to be copied by now, since everything is loaded from this folder from
        // here on.
        Resources::SetRoot(Folder / "content");
        Application::UseHome(Folder / "home");
    }
    // Runs before the members are destroyed, so the root no longer points into Folder when that
    // goes.
    ~GlobeTest() override { Resources::SetRoot(_oldRoot); }
    void TearDown() override {
        // A map that is still being saved must not land in the next test's files.
        Play(2);
        WorldTest::TearDown();
    }

    // The touch manager comes before the scene, and Initialize needs the context that the scene
    // brings. Some tests call this again to open the menu anew.
    void OpenMenu() {
        TouchInput::TouchManager::CreateInstance();
        SceneLoader::Load("MainMenu", LoadMode::Single);
        Context().Initialize();
    }
    static void Complete(std::initializer_list<eAnimal> animals) {
        for (eAnimal animal : animals) {
            // Each record is a temporary, so the flags last because setting them stores them, not
            // because an object keeps them.
            AnimalData(animal).SetIsDiscovered(true);
            AnimalData(animal).SetIsCompleted(true);
        }
    }

    // This and the accessors below search the scene on each call and need what OpenMenu loads. A
    // reference from before a reload must not be kept.
    static GlobeAnimalsContext& Context() { return *FindComponent<GlobeAnimalsContext>(); }
    static GlobeController& Globe() { return *FindComponent<GlobeController>(); }
    static AnimalMarkerManager& Markers() { return *FindComponent<AnimalMarkerManager>(); }
    static AnimalMarker& Marker(eAnimal animal) { return *Markers().GetAnimalMarker(animal); }
    static Vector3 PlaceOf(eAnimal animal) {
        return Globe().GetBillboard(animal)->GetTransform().GetPosition();
    }
    // A second is 60 frames. Rounding makes 1.1 seconds 66 frames, even if the product falls just
    // short of it.
    void PlaySeconds(float seconds) { Play(static_cast<int>(std::lround(seconds * 60))); }

    TemporaryFolder Folder;

private:
    static void RegisterEverything() {
        static bool isDone = false;
        // exchange returns the former value: false the first time, which goes on, and true later,
        // which leaves.
        if (std::exchange(isDone, true)) return;
        Display::Open({.title = "Test", .width = 1024, .height = 768, .isHeadless = true});
        RegisterEngineModules();
        Core::RegisterCoreTypes();
        Toolkit::RegisterToolkitTypes();
        LocalisationAudio::RegisterLocalisationAudioTypes();
        FlowUi::RegisterFlowUiTypes();
        TouchUi::RegisterTouchUiTypes();
        RegisterGameTypes();
    }
    void CopyContent() const {
        // Nothing else is copied, so a test that needs a sound or a configuration writes it
        // itself.
        for (const char* part : {"Scenes/MainMenu.json", "Prefabs/MainMenu", "Prefabs/Cameras", "MainMenu"}) {
            Path target = Folder / "content" / part;
            // Copying creates the last folder of the target at most, not those above it.
            std::filesystem::create_directories(target.parent_path());
            std::filesystem::copy(Path("content") / part, target, std::filesystem::copy_options::recursive);
        }
        Image dot(40, 40);
        // With every byte at 255, the dot is white and opaque.
        std::ranges::fill(dot.bytes, std::uint8_t{255});
        for (const char* picture : {"Brush", "World", "Sky", "RainbowArc", "Sparks/Air", "Sparks/Glow",
                                    "Sparks/Star", "Sparks/Confetti", "Sparks/Dot"})
            Folder.Write("content/MainMenu/" + std::string(picture) + ".png", EncodePng(dot));
    }

    // Set before the constructor's body runs, so it still holds the root from before the test.
    const Path _oldRoot = Resources::GetRoot();
};

}  // namespace Vexly::Gameplay
