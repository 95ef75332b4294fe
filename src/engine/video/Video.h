#pragma once

namespace Engine {

/// Makes films and what plays them known to content.
void RegisterVideoTypes();

}  // namespace Engine
