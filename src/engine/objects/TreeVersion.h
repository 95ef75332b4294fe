#pragma once

namespace Engine {

/// Grows whenever any scene object gets another parent or another place among its siblings.
inline unsigned TreeVersion = 0;

}  // namespace Engine
