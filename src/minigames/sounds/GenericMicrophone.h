#pragma once

#include "core/patterns/Subject.h"
#include "core/services/IHardwareService.h"
#include "engine/base/Event.h"
#include "engine/objects/Fields.h"
#include "engine/sound/AudioSource.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// Shows how loud it is.
class GenericVolumeMeter : public Engine::Component {
public:
    virtual void UpdateMeter(float volume) = 0;
};

/// Records the child's voice into a clip, and plays it. Observers are told the volume in every frame of both.
///     microphone.m_OnRecordingComplete.Add(this, &MyView::OnRecordingComplete);
///     microphone.Record();
class GenericMicrophone : public Patterns::Observer::Subject {
public:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    /// Samples a second.
    static constexpr int FREQUENCY = 44100;
    /// In seconds; the time in which the volume falls.
    static constexpr float LOW_PASS_KERNEL_WIDTH_IN_SECONDS = 0.3f;
    static constexpr const char* TRIMMED_CLIP_NAME = "TrimmedClip";
    static constexpr int TRIM_BLOCK_SIZE = 441;

    Engine::Ref<GenericVolumeMeter> m_VolumeMeter;
    /// In seconds.
    int m_DefaultClipLength = 5;
    /// Each is raised at most once after a start.
    Engine::Event<> m_OnRecordingComplete;
    Engine::Event<> m_OnPlaybackComplete;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;

    void Record() { Record(m_DefaultClipLength); }
    /// In seconds. Without a microphone nothing happens. One that stays silent ends without a clip.
    void Record(int length);
    void StopRecord();
    void Stop();
    void Reset();
    void Play();
    void Pause();
    void Resume();

    /// Keeps only what was recorded.
    void TrimEnding();
    /// In seconds.
    void TrimSilence(float minVolume, float maxSilenceTime, int sampleCount = TRIM_BLOCK_SIZE);
    /// The clip, or else the latest recording, as a WAV file.
    void Save(const Engine::Path& filepath, const Clip& clip = {}) const;

    Clip GetClip() const { return m_AudioSource ? m_AudioSource->GetClip() : nullptr; }
    void SetClip(const Clip& clip);
    bool IsRecording() const { return m_IsRecording; }
    float GetCurrentVolume() const { return m_CurrentVolume; }
    /// Rises at once and falls slowly.
    float GetLowPassFilteredVolume() const { return m_LowPassFilteredVolume; }

private:
    static std::shared_ptr<Hardware::IMicrophone> FindDevice();
    Engine::Routine RecordFromDevice(int length);
    void Measure();
    void TellWhatEnded();

    Engine::Ref<Engine::AudioSource> m_AudioSource;
    Engine::RoutineHandle m_Recording;
    // In seconds.
    float m_PauseTime = 0;
    float m_RecordingTime = 0;
    bool m_IsRecording = false;
    bool m_IsPlaying = false;
    bool m_IsPaused = false;
    float m_CurrentVolume = 0;
    float m_LowPassFilteredVolume = 0;
    bool m_HasStartedRecording = false;
    bool m_HasCalledOnCompleteAction = false;
    bool m_HasStartedPlayback = false;
    bool m_HasCalledOnPlaybackCompleteAction = false;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
