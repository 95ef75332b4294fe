/*
 * Fills a clip with what a sound card or a sound file delivers, one recording at a time. Start
 * makes the clip, opens the device unless a file is used, and adds RecordFrame to the input phase
 * once. From then on each frame fetches new samples and writes them under the mixer's lock, since
 * the clip may be playing. GetPosition and IsRecording look at the same Recording, and End empties
 * it while the caller keeps the clip.
 */
#include "engine/sound/Microphone.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/frame/FrameLoop.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/SoundFiles.h"

namespace Engine::Microphone {

namespace {

constexpr const char* FileMicrophone = "File";
/// The share of a second that playing stays behind: some frames and a buffer of the sound card.
constexpr int LeadDivisor = 20;

struct Recording {
    std::string name;
    std::shared_ptr<AudioClip> clip;
    bool isLooping = false;
    // Samples written since the start. It goes on counting through the rounds of a looping
    // recording; the place in the clip is the remainder by its length.
    std::int64_t heard = 0;

    std::int64_t GetLength() const { return clip->GetSampleCount(); }
    bool IsFull() const { return !isLooping && heard >= GetLength(); }
};

struct State {
    bool hasSoundCard = false;
    std::shared_ptr<AudioClip> file;
    /// In sixtieths of a second, so that every rate hears the file at the same places.
    std::int64_t fileFrames = 0;
    Recording recording;
};

State& GetState() {
    static State state;
    return state;
}

/// Whatever the file's own rate and channels.
std::vector<float> HearFile(State& state, int rate) {
    const AudioClip& file = *state.file;
    const auto channels = static_cast<std::size_t>(file.GetChannels());
    // Both ends are computed from the total of frames, so rounding doesn't add up. At rate 8000
    // the first three sixtieths give 133, 133 and 134 samples, together exactly 400.
    std::int64_t from = state.fileFrames * rate / 60;
    state.fileFrames += std::llround(Time::UnscaledDelta() * 60);
    std::vector<float> heard(static_cast<std::size_t>(state.fileFrames * rate / 60 - from));
    for (std::size_t i = 0; i < heard.size(); ++i) {
        // The nearest earlier sample of the file: at a file rate of 48000 and a recording rate of
        // 8000, every sixth is taken. Past the file's end the rest stays zero.
        const std::int64_t place = (from + static_cast<std::int64_t>(i)) * file.GetRate() / rate;
        if (place >= file.GetSampleCount()) break;
        // The average of all channels, since the recording has one.
        for (float sample : file.GetSamples().subspan(static_cast<std::size_t>(place) * channels, channels))
            heard[i] += sample / static_cast<float>(channels);
    }
    return heard;
}

void Write(Recording& recording, const std::vector<float>& heard) {
    // The mixer may be playing the clip.
    auto lock = Mixer::Lock();
    auto samples = recording.clip->GetSamples();
    for (float sample : heard) {
        // Asked before each sample, because a recording that doesn't loop may fill up in the
        // middle of a frame. What is left over is dropped.
        if (recording.IsFull()) return;
        samples[static_cast<std::size_t>(recording.heard++ % recording.GetLength())] = sample;
    }
}

void RecordFrame() {
    State& state = GetState();
    Recording& recording = state.recording;
    // Without a running recording the file doesn't move on either, so the next one continues where
    // this one stopped.
    if (!recording.clip || recording.IsFull()) return;
    Write(recording, state.file ? HearFile(state, recording.clip->GetRate()) : SoundDevice::Hear());
    // The device closes, but the recording stays, so GetPosition can still tell the full length.
    if (recording.IsFull()) SoundDevice::CloseMicrophone();
}

bool IsCurrent(const std::string& name) {
    const Recording& recording = GetState().recording;
    return recording.clip && recording.name == name;
}

}  // namespace

void UseSoundCard() {
    GetState().hasSoundCard = true;
}

void UseFile(const Path& sound) {
    GetState().file = ReadSoundFile(sound);
    GetState().fileFrames = 0;
}

std::vector<std::string> GetNames() {
    if (GetState().file) return {FileMicrophone};
    return GetState().hasSoundCard ? SoundDevice::GetMicrophones() : std::vector<std::string>();
}

Rates GetRates() {
    // The sound card's library converts.
    return {8000, 48000};
}

std::shared_ptr<AudioClip> Start(const std::string& name, bool isLooping, int seconds, int rate) {
    static bool isStepAdded = false;
    if (!std::exchange(isStepAdded, true)) FrameLoop::Add(FramePhase::Input, RecordFrame);
    // Checked before the earlier recording is touched, so a wrong length leaves that one running.
    if (seconds < 1) throw ArgumentError("A recording lasts a second or more");
    SoundDevice::CloseMicrophone();
    auto clip = std::make_shared<AudioClip>("Microphone", seconds * rate, 1, rate);
    GetState().recording = {name, clip, isLooping};
    try {
        if (!GetState().file) SoundDevice::OpenMicrophone(name, rate);
    } catch (const Error& error) {
        Log::Warning(std::string("The microphone hears nothing: ") + error.what());
    }
    return clip;
}

int GetPosition(const std::string& name) {
    const Recording& recording = GetState().recording;
    // At 44100 the lead is 2205 samples: after 2204 the answer is still 0. The total is compared,
    // so a looping recording doesn't fall back to waiting when it begins again.
    if (!IsCurrent(name) || recording.heard < recording.clip->GetRate() / LeadDivisor) return 0;
    return static_cast<int>(recording.isLooping ? recording.heard % recording.GetLength() : recording.heard);
}

bool IsRecording(const std::string& name) {
    return IsCurrent(name) && !GetState().recording.IsFull();
}

void End(const std::string& name) {
    if (!IsCurrent(name)) return;
    SoundDevice::CloseMicrophone();
    GetState().recording = {};
}

}  // namespace Engine::Microphone
