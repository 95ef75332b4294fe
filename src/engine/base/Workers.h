#pragma once

#include <functional>

namespace Engine {

/// Work beside the game: `work` runs on another thread, `done` on the main thread in a later frame.
namespace Workers {

/// Holds up nothing else, however long it takes.
void Run(std::function<void()> work, std::function<void()> done);

/// What scenes are made of: these are done in the order in which they were started.
void InTurn(std::function<void()> work, std::function<void()> done);
/// When all that was started in turn before is done.
void InTurn(std::function<void()> done);

/// Each frame calls this once. It never waits, unless runs have to repeat exactly.
void Deliver();
/// Waits for all work, and nobody hears of it any more.
void Abandon();
/// Long work asks this, on its thread, and then ends early.
bool IsAbandoned();
/// From now on all work ends in the frame after its start, however long that frame then takes.
void SetRepeatable(bool isRepeatable);
bool IsRepeatable();

}  // namespace Workers

}  // namespace Engine
