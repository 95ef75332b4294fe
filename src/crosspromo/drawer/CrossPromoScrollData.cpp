/*
 * Collects the enabled scroll items below this object into ComponentList, which is emptied first
 * against duplicates.
 */
#include "crosspromo/drawer/CrossPromoScrollData.h"

namespace Vexly::CrossPromo {

void CrossPromoScrollData::RefreshComponentList() {
    ComponentList.clear();
    for (auto* item : GetObject().GetAllBelow<UI::Scrollers::ScrollDataItem>())
        if (item->IsEnabled()) ComponentList.emplace_back(item);
}

}  // namespace Vexly::CrossPromo
