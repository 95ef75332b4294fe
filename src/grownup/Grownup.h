/*
 * Declares the start-up calls that register the grown-up types and hooks.
 */
#pragma once

namespace Vexly::Grownup {

void RegisterGrownupTypes();
void RegisterGrownupHooks();

}  // namespace Vexly::Grownup
