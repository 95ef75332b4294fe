#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/files/Files.h"
#include "engine/sound/AudioClip.h"

namespace Engine {

/// Records what the device hears, one recording at a time:
///     auto clip = Microphone::Start(Microphone::GetNames().front(), false, 5, 44100);
/// Nothing of it leaves the program by itself.
namespace Microphone {

struct Rates {
    int Min;
    int Max;
};

// What it listens to. Without any of these there is no microphone.

void UseSoundCard();
/// Heard in step with the frames, as if somebody spoke. Each recording goes on where the last one ended, and
/// silence follows the end.
void UseFile(const Path& sound);

std::vector<std::string> GetNames();
/// Samples a second.
Rates GetRates();

/// The clip fills while it is recorded, and may be played meanwhile. A looping recording begins again at its
/// start when it is full. An earlier recording ends. A device that can't be opened leaves the clip silent.
std::shared_ptr<AudioClip> Start(const std::string& name, bool isLooping, int seconds, int rate);
/// Where the next sample goes. It stays 0 until there is enough that whoever plays the clip never overtakes
/// the recording.
int GetPosition(const std::string& name);
bool IsRecording(const std::string& name);
void End(const std::string& name);

}  // namespace Microphone

}  // namespace Engine
