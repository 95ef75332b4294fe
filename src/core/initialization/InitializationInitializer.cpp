/*
 * Shows the start-up screen if the settings name one; without a screen the module succeeds just
 * the same.
 */
#include "core/initialization/InitializationInitializer.h"

#include "core/initialization/AppInitializer.h"

namespace Vexly::Initialization {

void InitializationInitializer::InitializeModule() {
    if (auto* screen = Settings->GetInitializationScreen()) AppInitializer::Show(*screen);
    OnSuccess();
}

}  // namespace Vexly::Initialization
