#pragma once

#include <functional>
#include <span>

namespace Engine {

/// The system's sound card.
namespace SoundDevice {

/// Asks for stereo sound on a thread of its own, until it is closed. Without a card it is an Error.
void Open(int rate, std::function<void(std::span<float> stereo)> render);
void Close();

}  // namespace SoundDevice

}  // namespace Engine
