#pragma once

namespace Vexly::Online {

void RegisterOnlineTypes();

}  // namespace Vexly::Online
