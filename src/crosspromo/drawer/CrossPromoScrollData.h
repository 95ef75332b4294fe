#pragma once

#include "touch_ui/scrolling/ScrollData.h"

namespace Vexly::CrossPromo {

/// The drawer's entries whose apps the configuration still has.
class CrossPromoScrollData : public UI::Scrollers::ScrollData {
public:
    void RefreshComponentList() override;

protected:
    void UnhighlightData(UI::Scrollers::ScrollDataItem&) override {}
};

}  // namespace Vexly::CrossPromo
