#pragma once

namespace Vexly::Core {

/// Makes the framework core's components and settings assets known to content.
void RegisterCoreTypes();

}  // namespace Vexly::Core
