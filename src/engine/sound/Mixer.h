#pragma once

#include <cstdint>
#include <mutex>
#include <span>

#include "engine/files/Files.h"

namespace Engine {

class AudioFilter;
class SceneObject;
class Voice;

/// Joins everything that sounds into one stereo stream. Its only clock is the count of samples it has played.
namespace Mixer {

/// Samples a second.
constexpr int Rate = 48000;

/// Seconds played so far: the time by which sounds are scheduled.
double GetTime();

/// From 0 to 1, over everything.
float GetVolume();
void SetVolume(float volume);

/// Plays through the system's sound card. Without one it plays silently with the frames, until there is one
/// again.
void OpenDevice();
/// Meanwhile the sound card is silent and the clock stands still.
void SetPaused(bool isPaused);
/// Each frame plays its own length, so that the same frames always give the same sound.
void FollowFrames();
/// Also writes everything that is played from now on to a WAV file.
void RecordTo(const Path& file);
/// Ends all three.
void Close();

/// Plays the next stretch by hand: left and right beside each other.
void Render(std::span<float> stereo);

// For audio sources and filters.

/// Held while anything that sounds is changed.
[[nodiscard]] std::unique_lock<std::mutex> Lock();
/// The clock in samples. Under the lock.
std::int64_t GetClock();
/// Under the lock. The object tells which filters apply.
void Add(Voice& voice, const SceneObject& object);
void Remove(Voice& voice);
void Add(AudioFilter& filter);
void Remove(AudioFilter& filter);

}  // namespace Mixer

}  // namespace Engine
