#pragma once

namespace Engine {

/// Makes audio sources and clips known to content.
void RegisterSoundTypes();

}  // namespace Engine
