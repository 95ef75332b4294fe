#pragma once

struct AVIOContext;

namespace Engine {

/// Whether an mp4 or webm goes on for as long as it says itself, and wasn't cut off on its way here.
bool IsWholeFilm(AVIOContext& file);

}  // namespace Engine
