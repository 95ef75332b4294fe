/*
 * Records from the hardware microphone into a clip, plays clips back, and reports loudness and
 * endings meanwhile. Record starts a routine that waits for the first samples and then plays the
 * device's clip mutely; OnFrame measures that playback, and when the source stops playing, the
 * recording ends. Play runs through the same source and the same Measure, only audibly. Flags for
 * what has started and what has been announced steer TellWhatEnded; Reset alone clears them, so it
 * has to come before a further take that is to be announced.
 */
#include "minigames/sounds/GenericMicrophone.h"

#include <cmath>
#include <utility>

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/objects/SceneObject.h"
#include "minigames/sounds/RecordedSound.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

void GenericMicrophone::Fields(FieldVisitor& f) {
    f("m_VolumeMeter", m_VolumeMeter);
    f("m_DefaultClipLength", m_DefaultClipLength);
}

void GenericMicrophone::OnCreated() {
    m_AudioSource = GetObject().Get<AudioSource>();
    if (m_AudioSource) m_AudioSource->SetPlaysOnCreation(false);
}

void GenericMicrophone::OnDestroyed() {
    Subject::OnDestroyed();
    Stop();
}

void GenericMicrophone::SetClip(const Clip& clip) {
    if (m_AudioSource) m_AudioSource->SetClip(clip);
}

// Recording.

std::shared_ptr<Hardware::IMicrophone> GenericMicrophone::FindDevice() {
    auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
    return hardware ? hardware->GetDevice<Hardware::IMicrophone>() : nullptr;
}

void GenericMicrophone::Record(int length) {
    if (!FindDevice()) return;
    Stop();
    m_Recording = Start(RecordFromDevice(length));
}

/// The source plays what is being recorded, unheard: so its end is that of the recording, and its output
/// tells the volume.
Routine GenericMicrophone::RecordFromDevice(int length) {
    const auto device = FindDevice();
    // With the old clip gone, a take that times out leaves no clip behind.
    SetClip(nullptr);
    // Not in a loop: the last moments would lie over the first.
    device->StartRecording(false, length, FREQUENCY);
    // m_IsRecording stays false during this wait. If it were set, Measure would find the source
    // not playing and stop everything.
    for (float waited = 0; device->GetRecordingPosition() < 1; waited += Time::Delta()) {
        if (waited > static_cast<float>(length)) {
            // Counts as started though no sample came, so that TellWhatEnded still raises the
            // completion event.
            m_HasStartedRecording = true;
            StopRecord();
            co_return;
        }
        co_await NextFrame{};
    }
    m_IsRecording = m_HasStartedRecording = true;
    if (!m_AudioSource) co_return;
    SetClip(device->GetAudio());
    m_AudioSource->SetVolume(0);
    m_AudioSource->Play();
}

void GenericMicrophone::StopRecord() {
    m_IsRecording = false;
    m_Recording.Stop();
    if (const auto device = FindDevice()) device->StopRecording(true);
    // Needs m_RecordingTime, so it comes before the reset to 0. At a time of 0 it leaves the clip
    // alone, which is why Play can call Stop first and still have something to play.
    TrimEnding();
    m_RecordingTime = 0;
}

void GenericMicrophone::Stop() {
    if (m_AudioSource) m_AudioSource->Stop();
    StopRecord();
    if (m_VolumeMeter) m_VolumeMeter->UpdateMeter(0);
    m_IsPlaying = m_IsPaused = false;
}

void GenericMicrophone::Reset() {
    Stop();
    m_PauseTime = m_RecordingTime = m_CurrentVolume = m_LowPassFilteredVolume = 0;
    m_HasStartedRecording = m_HasCalledOnCompleteAction = false;
    m_HasStartedPlayback = m_HasCalledOnPlaybackCompleteAction = false;
}

// Playing.

void GenericMicrophone::Play() {
    Stop();
    if (!m_AudioSource) return;
    // Recording leaves the source at volume 0.
    m_AudioSource->SetVolume(1);
    m_AudioSource->Play();
    m_IsPlaying = m_HasStartedPlayback = true;
}

void GenericMicrophone::Pause() {
    if (!m_IsPlaying) return;
    m_PauseTime = m_AudioSource->GetTime();
    m_AudioSource->Pause();
    m_IsPlaying = false;
    m_IsPaused = true;
}

void GenericMicrophone::Resume() {
    // Does nothing unless Pause came before, and Pause needs a Play that found a source.
    if (!std::exchange(m_IsPaused, false)) return;
    m_AudioSource->Play();
    m_AudioSource->SetTime(m_PauseTime);
    m_IsPlaying = true;
}

// The recording.

void GenericMicrophone::TrimEnding() {
    const Clip clip = GetClip();
    // Seconds become samples of one channel, rounded up: 1.5 s give 66150, so 132300 values for
    // two channels. The count below is capped by what the clip holds.
    const auto recorded = std::lround(std::ceil(m_RecordingTime * FREQUENCY));
    if (!clip || recorded < 1) return;
    const auto samples = std::as_const(*clip).GetSamples();
    const auto count = std::min(
        samples.size(), static_cast<std::size_t>(recorded) * static_cast<std::size_t>(clip->GetChannels()));
    SetClip(std::make_shared<AudioClip>(
        "Trim", std::vector(samples.begin(), samples.begin() + static_cast<long>(count)), clip->GetChannels(),
        FREQUENCY));
}

// sampleCount must be at least NUMBER_OF_SAMPLES, since each block's volume is taken from that
// many samples.
void GenericMicrophone::TrimSilence(float minVolume, float maxSilenceTime, int sampleCount) {
    const Clip clip = GetClip();
    if (!clip) return;
    auto sound = RecordedSound::TrimSilence(std::as_const(*clip).GetSamples(), minVolume,
                                            std::lround(maxSilenceTime * FREQUENCY),
                                            static_cast<std::size_t>(sampleCount));
    SetClip(std::make_shared<AudioClip>(TRIMMED_CLIP_NAME, std::move(sound), clip->GetChannels(), FREQUENCY));
}

void GenericMicrophone::Save(const Path& filepath, const Clip& clip) const {
    if (const Clip saved = clip ? clip : GetClip()) RecordedSound::Save(filepath, *saved);
}

// Each frame.

void GenericMicrophone::OnFrame() {
    if (Pausing::PauseManager::GetInstance().IsPaused()) return;
    // Measuring comes first, so that an end found there is announced in the same frame.
    if (m_IsRecording || m_IsPlaying) Measure();
    TellWhatEnded();
}

void GenericMicrophone::Measure() {
    if (!m_AudioSource || !m_AudioSource->IsPlaying()) Stop();
    if (m_IsRecording) m_RecordingTime += Time::Delta();
    m_CurrentVolume = m_AudioSource ? RecordedSound::AnalyseVolume(m_AudioSource->GetLatestOutput()) : 0;
    // With a frame of 0.03 s this is 0.1, so a volume of 0.5 falls to 0.45 in silence. The clamp
    // keeps a long frame from overshooting.
    const float fall = Clamp01(Time::Delta() / LOW_PASS_KERNEL_WIDTH_IN_SECONDS);
    m_LowPassFilteredVolume = m_CurrentVolume > m_LowPassFilteredVolume
                                  ? m_CurrentVolume
                                  : std::lerp(m_LowPassFilteredVolume, m_CurrentVolume, fall);
    if (m_VolumeMeter) m_VolumeMeter->UpdateMeter(m_LowPassFilteredVolume);
    NotifyObservers(m_LowPassFilteredVolume);
}

void GenericMicrophone::TellWhatEnded() {
    // The flag is set before the event is raised, so a handler may call Reset and Record without
    // having its cleared flags overwritten.
    if (m_HasStartedRecording && !m_IsRecording && !std::exchange(m_HasCalledOnCompleteAction, true))
        m_OnRecordingComplete();
    if (m_HasStartedPlayback && !m_IsPlaying && !std::exchange(m_HasCalledOnPlaybackCompleteAction, true))
        m_OnPlaybackComplete();
}

}  // namespace Vexly::Gameplay::Sounds
