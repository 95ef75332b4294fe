#pragma once

#include <functional>

namespace Engine {

/// Work that other threads hand to the game: answers of the network, of plug-ins, of workers.
namespace MainThread {

/// Any thread may call this. The function runs early in the next frame.
void Post(std::function<void()> function);

/// Runs what was posted before this call; an error ends only the function that raised it.
void RunPosted();

}  // namespace MainThread

}  // namespace Engine
