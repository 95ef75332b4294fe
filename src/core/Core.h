#pragma once

namespace Vexly::Core {

/// Makes the framework core's components and settings assets known to content.
void RegisterCoreTypes();

/// What the core has to do around the program's first scene. Once for each process.
void RegisterCoreHooks();

}  // namespace Vexly::Core
