#pragma once

#include "touch_ui/scrolling/ScrollDataItem.h"

namespace Vexly::UI::Scrollers {

/// The room that an item takes in its container, which is also where it is touched. The container's own scale
/// comes on top.
struct ItemBox {
    Engine::Vector3 Size;
    Engine::Vector3 Center;
};

/// Items without a collider are as large as the largest picture that they show; `before` tells the rest. A
/// hidden item takes no room. A fixed width or height replaces the measured one, unless 0.
ItemBox MeasureItem(const ScrollDataItem& item, Engine::Vector2 fixedSize, ItemBox before = {});

}  // namespace Vexly::UI::Scrollers
