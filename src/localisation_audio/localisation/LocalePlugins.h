#pragma once

namespace Vexly::Localization::Interop {

/// Makes the device answer for its language and its app store, as it was told to by the run's options.
void AddLocalePlugins();

}  // namespace Vexly::Localization::Interop
