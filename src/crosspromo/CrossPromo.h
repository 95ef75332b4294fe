#pragma once

namespace Vexly::VexlyNetwork {

void RegisterCrossPromoTypes();

}  // namespace Vexly::VexlyNetwork
