#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

/// The system's sound card.
namespace SoundDevice {

/// Asks for stereo sound on a thread of its own, until it is closed. Without a card it is an Error.
void Open(int rate, std::function<void(std::span<float> stereo)> render);
void Close();
/// False also once the card was pulled out.
bool IsWorking();
bool IsAnyThere();
/// A paused card asks for nothing, and hears nothing.
void SetPaused(bool isPaused);

std::vector<std::string> GetMicrophones();
/// Takes the place of an earlier one. One that can't be opened is an Error.
void OpenMicrophone(const std::string& name, int rate);
void CloseMicrophone();
/// What the open microphone has heard since the last call, in one channel.
std::vector<float> Hear();

}  // namespace SoundDevice

}  // namespace Engine
