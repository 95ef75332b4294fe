#pragma once

namespace Engine {

/// Makes the whole engine layer work: its components known to content, its steps part of every frame. Once
/// for each process, tests included.
void RegisterEngineModules();

}  // namespace Engine
