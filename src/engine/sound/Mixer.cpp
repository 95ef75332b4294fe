/*
 * Adds up all voices block by block into a stereo stream, and smooths, scales and limits the sum.
 * Render is driven either by the sound card, on its own thread, or by PlayFrame, which renders
 * each frame's length and throws the result away so that clock, voices and recording move on.
 * OpenDevice and KeepDevice switch between the two. The mutex guards what Render uses. Voices and
 * filters are kept as plain pointers, so they have to be removed before they are destroyed.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/frame/FrameLoop.h"
#include "engine/sound/AudioFilter.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/SoundFiles.h"
#include "engine/sound/Voice.h"

namespace Engine::Mixer {

namespace {

struct PlacedVoice {
    Voice* voice;
    const SceneObject* object;
};

struct State {
    std::mutex mutex;
    std::int64_t clock = 0;
    std::vector<PlacedVoice> voices;
    std::vector<AudioFilter*> filters;
    EdgeSmoother edges;
    float volume = 1;
    Ramp ramp;
    Limiter limiter;
    std::optional<WavWriter> recording;

    // From here on: what the frame step needs to choose between sound card and frames.
    bool wantsDevice = false;
    double nextSearch = 0;
    bool followsFrames = false;
    std::int64_t framesPlayed = 0;
    std::int64_t firstClock = 0;
};

/// Never destroyed: the audio thread may outlive everything static.
State& GetState() {
    static State* state = new State;
    return *state;
}

// Also the longest block that a filter sees.
constexpr std::size_t BlockSize = 1024;

void MixVoice(State& state, const PlacedVoice& placed, std::span<float> mix) {
    // A voice that has stopped but is not at rest yet still has to go through Finish.
    if (!placed.voice->IsPlaying() && placed.voice->IsAtRest()) return;
    std::array<float, 2 * BlockSize> samples;
    auto stereo = std::span(samples).first(mix.size());
    std::ranges::fill(stereo, 0.0f);
    bool isSounding = placed.voice->AddSound(stereo, state.clock);
    if (!isSounding && placed.voice->IsAtRest()) return;
    for (AudioFilter* filter : state.filters) {
        // Filters run in the order in which they were added, on this voice's own sound, before it
        // joins the mix.
        if (isSounding && &filter->GetObject() == placed.object) filter->Filter(stereo, 2);
    }
    state.edges.Add(placed.voice->Finish(stereo));
    for (std::size_t i = 0; i < mix.size(); ++i) mix[i] += stereo[i];
}

/// A full disk ends the recording, not the sound.
void Record(State& state, std::span<const float> mix) {
    try {
        if (state.recording) state.recording->Add(mix);
    } catch (const IoError& error) {
        state.recording.reset();
        Log::Exception("The recording ends", error);
    }
}

void RenderBlock(State& state, std::span<float> mix) {
    std::ranges::fill(mix, 0.0f);
    for (const PlacedVoice& placed : state.voices) MixVoice(state, placed, mix);
    // After the voices, because their Finish adds edges that belong to this very block.
    state.edges.Apply(mix);
    state.ramp.Glide(state.volume, Rate / 60);
    state.ramp.Apply(mix);
    state.limiter.Apply(mix);
    // Moved on only now, since the voices took the clock as the start of this block.
    state.clock += static_cast<std::int64_t>(mix.size() / 2);
    Record(state, mix);
}

/// Another card may take the place of one that was pulled out.
void KeepDevice() {
    constexpr double interval = 3;
    State& state = GetState();
    if (!state.wantsDevice || SoundDevice::IsWorking() || Time::UnscaledNow() < state.nextSearch) return;
    // Set before trying, so a failed attempt also waits three seconds.
    state.nextSearch = Time::UnscaledNow() + interval;
    // Trying in vain makes some systems complain each time.
    if (!state.followsFrames || SoundDevice::IsAnyThere()) OpenDevice();
}

/// Long frames count as several of a sixtieth, so that rounding never adds up.
void PlayFrame() {
    State& state = GetState();
    if (!state.followsFrames) return;
    state.framesPlayed += std::llround(Time::UnscaledDelta() * 60);
    // Computed from the total since firstClock. A frame of 0.05 seconds counts as 3 sixtieths and
    // moves the end by 2400 samples, rendered in three pieces of 800.
    std::int64_t end = state.firstClock + state.framesPlayed * Rate / 60;
    std::array<float, 2 * Rate / 60> samples;
    while (state.clock < end) {
        auto count = std::min<std::size_t>(samples.size(), 2 * static_cast<std::size_t>(end - state.clock));
        Render(std::span(samples).first(count));
    }
}

void FollowFramesFromNow() {
    // Closed first, so that the sound card no longer moves the clock when firstClock is taken from
    // it.
    SoundDevice::Close();
    State& state = GetState();
    state.followsFrames = true;
    state.framesPlayed = 0;
    state.firstClock = state.clock;
}

void AddFrameStep() {
    static bool isAdded = false;
    if (std::exchange(isAdded, true)) return;
    FrameLoop::Add(FramePhase::LastDestruction, [] {
        // Before PlayFrame: a card that was just found takes over at once, and one that was just
        // lost is replaced in this same frame.
        KeepDevice();
        PlayFrame();
    });
}

}  // namespace

std::unique_lock<std::mutex> Lock() {
    return std::unique_lock(GetState().mutex);
}

std::int64_t GetClock() {
    return GetState().clock;
}

double GetTime() {
    // GetTime takes the lock itself, so it must not be called by whoever holds it, such as a
    // filter at work. GetClock is for them.
    auto lock = Lock();
    return static_cast<double>(GetClock()) / Rate;
}

float GetVolume() {
    return GetState().volume;
}

void SetVolume(float volume) {
    auto lock = Lock();
    GetState().volume = std::clamp(volume, 0.0f, 1.0f);
}

void Render(std::span<float> stereo) {
    auto lock = Lock();
    // 5000 floats become blocks of 2048, 2048 and 904. The lock is held for the whole stretch, so
    // other threads wait until it is done.
    for (std::size_t done = 0; done < stereo.size(); done += 2 * BlockSize) {
        RenderBlock(GetState(), stereo.subspan(done, std::min(2 * BlockSize, stereo.size() - done)));
    }
}

void OpenDevice() {
    AddFrameStep();
    State& state = GetState();
    bool isFirstSearch = !std::exchange(state.wantsDevice, true);
    try {
        SoundDevice::Open(Rate, Render);
        state.followsFrames = false;
    } catch (const Error& error) {
        // A repeated search in vain changes nothing: no second warning, and the count of frames
        // goes on.
        if (state.followsFrames && !isFirstSearch) return;
        Log::Warning(std::string("The game is silent: ") + error.what());
        FollowFramesFromNow();
    }
}

void SetPaused(bool isPaused) {
    SoundDevice::SetPaused(isPaused);
}

void FollowFrames() {
    AddFrameStep();
    // Otherwise KeepDevice would open a sound card again.
    GetState().wantsDevice = false;
    FollowFramesFromNow();
}

void RecordTo(const Path& file) {
    // Opened before locking, so the audio thread doesn't wait for the disk, and a file that can't
    // be opened leaves an earlier recording running.
    WavWriter recording(file, 2, Rate);
    auto lock = Lock();
    GetState().recording = std::move(recording);
}

void Close() {
    GetState().wantsDevice = false;
    // Without the lock: should closing wait for a Render under way, that Render could otherwise
    // never get the lock.
    SoundDevice::Close();
    auto lock = Lock();
    GetState().followsFrames = false;
    GetState().recording.reset();
}

void Add(Voice& voice, const SceneObject& object) {
    GetState().voices.push_back({&voice, &object});
}

void Remove(Voice& voice) {
    State& state = GetState();
    // The last output joins the edges and fades instead of breaking off. At a factor of 0.99 a
    // sample, a hundredth is left after about 460 samples, some 10 milliseconds.
    state.edges.Add(voice.GetLast());
    std::erase_if(state.voices, [&](const PlacedVoice& placed) { return placed.voice == &voice; });
}

void Add(AudioFilter& filter) {
    GetState().filters.push_back(&filter);
}

void Remove(AudioFilter& filter) {
    std::erase(GetState().filters, &filter);
}

}  // namespace Engine::Mixer
