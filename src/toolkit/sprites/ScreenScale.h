#pragma once

namespace Vexly::Sprites::ScreenScale {

/// Screens of this many dots per inch show pictures at their plain size.
inline constexpr float DefaultDpi = 132;

/// Which resolution of the atlases suits the screen.
float Get();
/// Takes the place of what the screen's density says, for all sprites at once. Only values above 0 count.
void Set(float scale);

}  // namespace Vexly::Sprites::ScreenScale
