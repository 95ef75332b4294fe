#pragma once

#include <functional>

namespace Engine {

/// Work beside the game: `work` runs on another thread, `done` on the main thread in a later frame, in the
/// order in which the work was started.
namespace Workers {

void Run(std::function<void()> work, std::function<void()> done);
/// In a later frame, when all that was started before is done.
void InTurn(std::function<void()> done);

/// Each frame calls this once. It never waits, unless runs have to repeat exactly.
void Deliver();
/// Waits for all work, and nobody hears of it any more.
void Abandon();
/// From now on all work ends in the frame after its start, however long that frame then takes.
void SetRepeatable(bool isRepeatable);
bool IsRepeatable();

}  // namespace Workers

}  // namespace Engine
