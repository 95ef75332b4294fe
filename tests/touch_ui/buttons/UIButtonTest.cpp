/*
 * Drives a button with touches and checks what its observers hear, and in which order. A Listener
 * turns notifications into words and Take() empties its list, so an expectation covers just the
 * news since the last one. The later tests load a button from JSON to follow its icon and its
 * sound. The fixture's button lies at the origin, so the loaded ones that are touched stand aside
 * at x = 200.
 */
#include "touch_ui/buttons/UIButton.h"

#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/sound/SoundFiles.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/touch/TouchFixture.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::UI::Components {
namespace {

using Patterns::Observer::ISubject;

class Listener : public Engine::Tracked, public Patterns::Observer::IObserver {
public:
    explicit Listener(UIButton& button) : _button(button) {}
    void OnNotify(ISubject& subject, const Engine::Value& args) override {
        // Asks the button what the notification means instead of reading the arguments, except for
        // plain text, which is kept as it is.
        if (_button.IsDown(subject, args)) Told += "down ";
        if (_button.IsUp(subject, args)) Told += "up ";
        if (_button.IsFired(subject, args)) Told += "fire ";
        if (_button.IsCanceled(subject, args)) Told += "cancel ";
        if (auto text = args.As<std::string>()) Told += *text + " ";
    }
    std::string Take() { return std::exchange(Told, {}); }

    std::string Told;

private:
    UIButton& _button;
};

class UIButtonTest : public TouchInput::TouchWorldTest {
protected:
    UIButtonTest() { Button.RegisterObserver(Heard); }

    UIButton& Button = Create<UIButton>("Play");
    // Declared after Button, as it keeps a reference to it.
    Listener Heard{Button};
};

TEST_F(UIButtonTest, TellsEachStepOfAPress) {
    Press(1, {0, 0});
    EXPECT_EQ(Heard.Take(), "down ");
    Move(1, {10, 0});
    // A move inside the button tells "down" again.
    EXPECT_EQ(Heard.Take(), "down ");
    Move(1, {200, 0});
    EXPECT_EQ(Heard.Take(), "up ");
    // Back inside, the same press is taken up again, so letting go still fires.
    Move(1, {0, 10});
    Release(1, {0, 10});
    EXPECT_EQ(Heard.Take(), "down fire ");
    Press(1, {0, 0});
    Move(1, {200, 0});
    Release(1, {200, 0});
    EXPECT_EQ(Heard.Take(), "down up cancel ");
    EXPECT_EQ(Button.GetButtonComponentState(), ButtonComponentState::ButtonIdle);
}

TEST_F(UIButtonTest, ADisabledOneLetsTouchesThrough) {
    // Stands in the same place but 10 farther away, so it gets only what the front one lets
    // through.
    UIButton& behind = Create<UIButton>("Behind", {0, 0, 10});
    Listener heardBehind(behind);
    behind.RegisterObserver(heardBehind);
    Button.SetEnabled(false);
    Press(1, {0, 0});
    Release(1, {0, 0});
    EXPECT_EQ(Heard.Take(), "");
    EXPECT_EQ(heardBehind.Take(), "down fire ");
    Button.SetEnabled(true);
    Press(1, {0, 0});
    Release(1, {0, 0});
    EXPECT_EQ(Heard.Take(), "down fire ");
    EXPECT_EQ(heardBehind.Take(), "");
}

TEST_F(UIButtonTest, APressCanEndWithoutATap) {
    Button.SetCancelThreshold(20);
    Press(1, {0, 0});
    // A move of exactly 20 already reaches the threshold, so the press ends with a cancel and an
    // "up" but no "fire".
    Move(1, {20, 0});
    Release(1, {20, 0});
    EXPECT_EQ(Heard.Take(), "down cancel up ");
    Button.SetCancelThreshold(0);
    Press(1, {0, 0});
    Button.CancelButton();
    // The finger is still down, but the cancelled press no longer answers to it.
    Move(1, {5, 0});
    Release(1, {5, 0});
    EXPECT_EQ(Heard.Take(), "down cancel ");
}

TEST_F(UIButtonTest, ObserversHearOfATapThatSwitchesTouchesOff) {
    // Switching touches off in the middle of the tap cancels the press, yet the observers must
    // still hear "fire" afterwards.
    Button.ButtonFiredResponse.Add(
        [] { TouchInput::TouchManager::GetInstance().SetIsHandlingTouches(false); });
    Press(1, {0, 0});
    Release(1, {0, 0});
    EXPECT_EQ(Heard.Take(), "down cancel fire ");
}

TEST_F(UIButtonTest, APressThatSwitchesTouchesOffLeavesNothingHeld) {
    Button.ButtonDownResponse.Add(
        [] { TouchInput::TouchManager::GetInstance().SetIsHandlingTouches(false); });
    Press(1, {0, 0});
    EXPECT_EQ(Heard.Take(), "down cancel ");
    // The handler must not keep the touch whose press switched touches off.
    EXPECT_TRUE(Button.GetTouchHandler()->ClaimedTouches.empty());
}

TEST_F(UIButtonTest, ItsIconGivesWayFromTheFirstFrameOfAPress) {
    TouchUi::RegisterTouchUiTypes();
    auto document =
        Engine::ParseJson(R"({"name": "Soft", "transform": {"position": [200, 0, 0]}, "components": [
        {"type": "UIButton", "IconObject": "#Soft/Icon", "IconObjectDownOffset": [0, -10, 0]},
        {"type": "BoxCollider2D", "size": [100, 100]}],
        "children": [{"name": "Icon", "transform": {"position": [0, 14, 0]}}]})");
    Engine::SceneObject* soft = Engine::SceneReader::ReadObject(document, "Soft");
    Engine::Lifecycle::Attach({soft}, Engine::Scenes::GetActive());
    auto getHeight = [&] { return soft->FindChild("Icon")->GetTransform().GetLocalPosition().y; };
    soft->Get<UIButton>()->OnButtonDown();
    soft->Get<UIButton>()->CancelButton();
    EXPECT_EQ(getHeight(), 14) << "Nobody knows yet where it rests";
    Play(1);
    Press(1, {200, 0});
    // 14 - 10 = 4, and back to 14 once the finger leaves the collider, which ends at x = 250.
    EXPECT_EQ(getHeight(), 4);
    Move(1, {300, 0});
    EXPECT_EQ(getHeight(), 14);
}

TEST_F(UIButtonTest, IsHeardUnlessItIsMuted) {
    TouchUi::RegisterTouchUiTypes();
    Engine::TemporaryFolder content;
    Engine::Resources::SetRoot(content.GetPath());
    // 48000 samples at a rate of 48000 last one second, so the sound isn't over when the test
    // asks.
    Engine::WriteWavFile(content / "Tap.wav", Engine::AudioClip("Tap", 48000, 1, 48000));
    auto document = Engine::ParseJson(R"({"name": "Loud", "components": [
        {"type": "UIButton", "ButtonDownSFX": "Tap"}, {"type": "BoxCollider2D", "size": [100, 100]}]})");
    Engine::SceneObject* loud = Engine::SceneReader::ReadObject(document, "Loud");
    loud->GetTransform().SetLocalPosition({200, 0, 0});
    Engine::Lifecycle::Attach({loud}, Engine::Scenes::GetActive());
    Audio::AudioManager& audio = *Audio::AudioManager::GetInstance();

    // The muted press comes first, as a sound still playing from an earlier one would spoil the
    // check.
    loud->Get<UIButton>()->MuteSFX = true;
    Press(1, {200, 0});
    EXPECT_FALSE(audio.IsUISFXPlaying());
    Release(1, {200, 0});
    loud->Get<UIButton>()->MuteSFX = false;
    Press(1, {200, 0});
    EXPECT_TRUE(audio.IsUISFXPlaying());
}

TEST_F(UIButtonTest, OtherNewsPassesUnchanged) {
    // Text is no step of a press, so the Listener's four questions must all be answered with no,
    // and just the text is kept.
    Button.NotifyObservers("hello");
    EXPECT_EQ(Heard.Take(), "hello ");
}

}  // namespace
}  // namespace Vexly::UI::Components
