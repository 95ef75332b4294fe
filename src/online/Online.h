/*
 * Declares the start-up calls that register the online module's types and handlers.
 */
#pragma once

namespace Vexly::Online {

void RegisterOnlineTypes();
void RegisterOnlineHooks();

}  // namespace Vexly::Online
