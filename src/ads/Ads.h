#pragma once

namespace Vexly::Advertising {

void RegisterAdsTypes();

}  // namespace Vexly::Advertising
