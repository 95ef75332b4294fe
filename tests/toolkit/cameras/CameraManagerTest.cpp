/*
 * Builds a camera manager from prefabs in a temporary folder and checks how it fits, names and
 * switches its cameras. The first GetInstance brings the manager into being, so the aspect file
 * and the screen's size have to be set before it. More cameras join through a ManagedCamera or
 * through RegisterCamera and are then found by name. The screen's size is static and would outlast
 * a test, so the fixture sets it back when it ends.
 */
#include "toolkit/cameras/CameraManager.h"

#include <fmt/format.h>

#include "engine/Fixture.h"
#include "engine/device/Screen.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"
#include "toolkit/cameras/CameraSetup.h"
#include "toolkit/cameras/ManagedCamera.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Cameras {
namespace {

using Engine::Camera;

class CameraManagerTest : public Engine::WorldTest {
protected:
    CameraManagerTest() {
        Engine::RegisterEngineModules();
        Toolkit::RegisterToolkitTypes();
        Engine::Resources::SetRoot(_content.GetPath());
        // The doubled braces are how fmt writes single ones; the two open places take the name and
        // isMain.
        const char* camera =
            R"({{"name": "{}", "components": [{{"type": "Camera", "isMain": {}, "orthographicSize": 100}},
                {{"type": "CameraSetup", "AddToTouchManager": true}}]}})";
        Write("MainCamera", fmt::format(fmt::runtime(camera), "Main", true));
        Write("GUICamera", fmt::format(fmt::runtime(camera), "GUI", false));
        // Globe is the scene with the closer view. Shop is not listed and so gets the usual one.
        Write("SceneCameraSetup", R"({"type": "SceneCameraSetup", "_sceneKeys": ["Globe"]})");
        WriteAspect("Width");
    }
    // This is a 4:3 screen, which the test of the closer view takes for granted at its beginning.
    ~CameraManagerTest() override { SetScreen(1024, 768); }

    void WriteAspect(const std::string& fitTo) {
        Write("CameraAspect", R"({"type": "CameraAspect", "_screenSizeTallest": [4, 3],
                                  "_screenSizeWidest": [16, 9], "_fitTo": ")" +
                                  fitTo + "\"}");
    }
    static void SetScreen(int width, int height) {
        Engine::Screen::Width = width;
        Engine::Screen::Height = height;
    }
    static ManagedCamera& Place(const std::string& name) {
        Engine::SceneObject& object = Engine::SceneObject::Create(name);
        // Inactive until the name is set, because the camera registers under that name once its
        // object is active.
        object.SetActive(false);
        object.Add<Camera>();
        auto& managed = object.Add<ManagedCamera>();
        managed.CameraName = "Hub";
        object.SetActive(true);
        return managed;
    }

private:
    void Write(const std::string& name, const std::string& text) {
        _content.Write("Prefabs/Cameras/" + name + ".json", text);
    }

    Engine::TemporaryFolder _content;
};

TEST_F(CameraManagerTest, FitsItsCamerasToTheScreenWithBarsWhereTheGameHasNoPicture) {
    struct Case {
        const char* fitTo;
        int width, height;
        Engine::Rect viewport;
        float aspect, size;
    };
    // The size that both camera prefabs are written with.
    constexpr float unchanged = 100;
    // Beyond 4:3 and 16:9 bars fill the rest: 2400 / 1080 = 2.22 against 1.78 leaves 0.8 of the
    // width, with 0.1 on either side, and a square screen keeps 0.75 of the height. The changed
    // sizes share a half width of 384, which is 216 * 16 / 9 as well as 288 * 4 / 3.
    const Case cases[] = {
        {"Width", 1920, 1080, {0, 0, 1, 1}, 16 / 9.0f, 216},
        {"Width", 2400, 1080, {0.1f, 0, 0.8f, 1}, 16 / 9.0f, unchanged},
        {"Width", 1024, 1024, {0, 0.125f, 1, 0.75f}, 4 / 3.0f, 288},
        {"Height", 1024, 768, {0, 0, 1, 1}, 4 / 3.0f, unchanged},
        {"Height", 2400, 1080, {0.1f, 0, 0.8f, 1}, 16 / 9.0f, unchanged},
        {"Height", 1024, 1024, {0, 0.125f, 1, 0.75f}, 4 / 3.0f, 288},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(fmt::format("{} {} x {}", c.fitTo, c.width, c.height));
        WriteAspect(c.fitTo);
        SetScreen(c.width, c.height);
        CameraManager& manager = CameraManager::GetInstance();
        for (const Camera* camera : {manager.GetMainCamera(), manager.GetGUICamera()}) {
            ASSERT_TRUE(camera);
            Engine::Rect viewport = camera->GetViewport();
            EXPECT_NEAR(viewport.x, c.viewport.x, 1e-6);
            EXPECT_NEAR(viewport.y, c.viewport.y, 1e-6);
            EXPECT_NEAR(viewport.width, c.viewport.width, 1e-6);
            EXPECT_NEAR(viewport.height, c.viewport.height, 1e-6);
            EXPECT_FLOAT_EQ(camera->GetAspect(), c.aspect);
            EXPECT_FLOAT_EQ(camera->GetOrthographicSize(), c.size);
        }
        // The manager has to go, so that the next GetInstance builds one from the new aspect and
        // screen. The test framework calls TearDown once more after the last case.
        TearDown();
    }
}

TEST_F(CameraManagerTest, SomeScreensOfTheGameHaveACloserView) {
    CameraManager& manager = CameraManager::GetInstance();
    int changes = 0;
    CameraManager::OnOrthograpicCameraSizeChanged.Add([&] { ++changes; }, &manager);
    manager.GetCameraSetup()->RefreshCamerasForScene("Globe");
    EXPECT_EQ(changes, 0) << "4:3 screens keep the size that was fitted to them";
    // At 16:9 the scene does matter: Globe gets 320 and Shop 384, and these two refreshes raise
    // the event twice in all.
    SetScreen(1920, 1080);
    manager.GetCameraSetup()->RefreshCamerasForScene("Globe");
    EXPECT_EQ(manager.GetGUICamera()->GetOrthographicSize(), 320);
    manager.GetCameraSetup()->RefreshCamerasForScene("Shop");
    EXPECT_EQ(manager.GetMainCamera()->GetOrthographicSize(), 384);
    EXPECT_EQ(changes, 2);
}

TEST_F(CameraManagerTest, ARefusedCameraLeavesTheOneThatHasItsName) {
    ManagedCamera& first = Place("First");
    ManagedCamera& second = Place("Second");
    EXPECT_TRUE(Logged.HasProblem("Camera with this name already exists!"));
    // The second camera never got the name, so its end must not take "Hub" from the first. The
    // name disappears only with the camera that holds it.
    DestroyNow(second.GetObject());
    CameraManager& manager = CameraManager::GetInstance();
    EXPECT_EQ(manager["Hub"], first.GetObject().Get<Camera>());
    DestroyNow(first.GetObject());
    EXPECT_EQ(manager.GetRegisteredKeys(), (std::vector<std::string>{"GUICamera", "MainCamera"}));
}

TEST_F(CameraManagerTest, ASecondManagerChangesNothingWhenItComesOrGoes) {
    CameraManager& manager = CameraManager::GetInstance();
    Engine::SceneObject& object = Engine::SceneObject::Create("Second");
    object.Add<CameraManager>();
    EXPECT_TRUE(Logged.HasProblem("CameraManager has already been initialized."));
    // The end of the refused manager must not clear the instance that the first one set.
    DestroyNow(object);
    EXPECT_EQ(&CameraManager::GetInstance(), &manager);
}

TEST_F(CameraManagerTest, ADestroyedCameraIsPassedOver) {
    CameraManager& manager = CameraManager::GetInstance();
    Engine::SceneObject& object = Engine::SceneObject::Create("Hub");
    // No ManagedCamera signs this one off, so its entry outlives it. Switching all cameras has to
    // skip it, and looking it up gives null and a logged problem, whereas a name that was never
    // registered throws.
    manager.RegisterCamera("Hub", object.Add<Camera>(), false);
    DestroyNow(object);
    manager.SetAllCamerasEnabled(false, {"GUICamera"});
    EXPECT_FALSE(manager.GetMainCamera()->IsEnabled());
    EXPECT_TRUE(manager.GetGUICamera()->IsEnabled());
    EXPECT_EQ(manager["Hub"], nullptr);
    EXPECT_TRUE(Logged.HasProblem("Camera is not registered"));
    EXPECT_THROW(manager["Shop"], Engine::KeyNotFoundError);
}

TEST_F(CameraManagerTest, FingersReachWhatItsCamerasShow) {
    CameraManager& manager = CameraManager::GetInstance();
    // This asks without creating a touch manager. The cameras join one in the first frame, as
    // AddToTouchManager in their prefabs demands.
    EXPECT_TRUE(TouchInput::TouchManager::IsInstanceNull());
    Play(1);
    EXPECT_TRUE(TouchInput::TouchManager::GetInstance().HasCamera(*manager.GetMainCamera()));
    EXPECT_TRUE(TouchInput::TouchManager::GetInstance().HasCamera(*manager.GetGUICamera()));
}

}  // namespace
}  // namespace Vexly::Cameras
