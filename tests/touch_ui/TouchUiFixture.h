#pragma once

#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/files/TemporaryFolder.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchFixture.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::UI::Components {

/// Its camera is also the one for the controls, and there is no content but what a test writes.
class TouchUiTest : public TouchInput::TouchWorldTest {
protected:
    TouchUiTest() {
        TouchUi::RegisterTouchUiTypes();
        Engine::Resources::SetRoot(Content.GetPath());
        Cameras::CameraManager::GetInstance().RegisterCamera("GUICamera", *Camera, false);
        Logged.Problems.clear();
    }

    /// From the content of a scene, which stands below one object.
    static Engine::SceneObject& Load(std::string_view content) {
        auto document = Engine::ParseJson(content);
        Engine::SceneObject* object = Engine::SceneReader::ReadObject(document, "Test");
        Engine::Lifecycle::Attach({object}, Engine::Scenes::GetActive());
        return *object;
    }

    Engine::TemporaryFolder Content;
};

/// Keeps what a subject tells.
template <class T>
class News : public Engine::Tracked, public Patterns::Observer::IObserver {
public:
    explicit News(Patterns::Observer::Subject& subject) { subject.RegisterObserver(*this); }
    void OnNotify(Patterns::Observer::ISubject&, const Engine::Value& args) override {
        if (auto value = args.As<T>()) Told.push_back(*value);
    }
    std::vector<T> Take() { return std::exchange(Told, {}); }

    std::vector<T> Told;
};

}  // namespace Vexly::UI::Components
