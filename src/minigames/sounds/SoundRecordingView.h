#pragma once

#include "minigames/common/CustomMinigameView.h"
#include "minigames/sounds/SoundRecordingAnimal.h"
#include "minigames/sounds/SoundRecordingMicrophoneSparks.h"
#include "minigames/sounds/SoundsAnimal.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

class SoundRecordingSceneSetup : public SceneSetup {
public:
    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("m_MicrophoneAnchor", m_MicrophoneAnchor);
        f("m_MicrophoneOffscreenAnchor", m_MicrophoneOffscreenAnchor);
    }

    Engine::SceneObject* GetMicrophoneAnchor() const { return m_MicrophoneAnchor.Get(); }
    void SetMicrophoneAnchor(Engine::SceneObject* anchor) { m_MicrophoneAnchor = anchor; }
    Engine::SceneObject* GetMicrophoneOffscreenAnchor() const { return m_MicrophoneOffscreenAnchor.Get(); }
    void SetMicrophoneOffscreenAnchor(Engine::SceneObject* anchor) { m_MicrophoneOffscreenAnchor = anchor; }

private:
    Engine::Ref<Engine::SceneObject> m_MicrophoneAnchor;
    Engine::Ref<Engine::SceneObject> m_MicrophoneOffscreenAnchor;
};

/// The child makes the sound of the animal that it found last, and the animal repeats it, from now on on the
/// globe, too. Whoever says nothing is encouraged twice. Without a microphone, or without the permission to
/// use it, the animal makes its own sound at once.
class SoundRecordingView : public CustomMinigameView {
public:
    // In seconds.
    static constexpr float INTRO_TRANSITION_TIME = 0.5f;
    static constexpr float MAX_SILENCE_TIME = 2;
    static constexpr float MIN_RECORDING_LENGTH = 0.1f;
    static constexpr float MIN_VOLUME_THRESHOLD = 0.2f;
    static constexpr int MAX_RECORDING_RETRIES = 2;

    void Fields(Engine::FieldVisitor& f) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
    void StartClosingSequence() override;

    // With a callback the view opens, or closes, when the microphone has arrived.

    void ShowMicrophone(Action onDone);
    void HideMicrophone(Action onDone);

protected:
    void LoadAssets() override;
    MinigameAnimal* LoadMinigameAnimal(const MinigameData* data) override;
    void OnOpeningSequence(Action onDone) override;
    void PlayIntroVOs() override;
    void OnIntroVOsEnded() override;
    void OnViewStarted() override;
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnMiniGameCompleteWrapper() override;

private:
    static bool CanRecord();
    void StartRecordingMinigame();
    void StartRecording();
    void StopRecording();
    void OnRecordingEnded();
    void OnRecordingComplete();
    void SaveRecording() const;
    bool IsRecordingLongEnough() const;
    void TryAgain();
    void PlayAnimalIntroTransition();
    void PlayMinigameCompleteAnimation();
    void OnMinigameCompleteSuccess();
    void OnMicrophoneSlideInDone(Action onDone);
    void OnMicrophoneSlideOutDone(Action onDone);
    void SlideMicrophone(Engine::SceneObject* anchor, Action onDone);

    Engine::Ref<SoundRecordingMicrophoneSparks> m_MicrophoneSparks;
    Engine::Ref<GenericMicrophone> m_Microphone;
    std::shared_ptr<Engine::AudioClip> m_ShowMicrophoneSFX;

    Engine::Ref<SoundRecordingAnimal> m_SoundRecordingAnimal;
    Engine::Ref<SoundsAnimal> m_SoundsAnimalGroup;
    /// Counts only attempts that failed.
    int m_RecordingAttemptCount = 0;
    bool m_IsEnding = false;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
