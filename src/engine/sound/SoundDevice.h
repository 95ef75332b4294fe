#pragma once

#include <functional>
#include <span>

namespace Engine {

/// The system's sound card.
namespace SoundDevice {

/// Asks for stereo sound on a thread of its own, until it is closed. Without a card it is an Error.
void Open(int rate, std::function<void(std::span<float> stereo)> render);
void Close();
/// A paused card asks for nothing.
void SetPaused(bool isPaused);

}  // namespace SoundDevice

}  // namespace Engine
