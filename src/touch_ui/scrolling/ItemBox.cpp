#include "touch_ui/scrolling/ItemBox.h"

#include <algorithm>

#include "engine/drawing/Renderer.h"

namespace Vexly::UI::Scrollers {

using Engine::Collider;
using Engine::Vector3;

namespace {

Vector3 GetLargestPicture(const Engine::SceneObject& object) {
    Vector3 largest;
    for (const Engine::Renderer* renderer : object.GetAllBelow<Engine::Renderer>()) {
        Vector3 size = renderer->GetBounds().Size();
        largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
    }
    return largest;
}

ItemBox Measure(const ScrollDataItem& item, ItemBox before) {
    const Engine::SceneObject* shown = item.ToBeDisplayed.Get();
    const Collider* collider = item.ItemCollider.Get();
    if (!collider && shown) collider = shown->Get<Collider>();
    if (!collider) return shown ? ItemBox{GetLargestPicture(*shown), before.Center} : before;
    Engine::Bounds bounds = collider->GetWorldBounds();
    return {bounds.Size(), bounds.Center() - collider->GetTransform().GetPosition()};
}

}  // namespace

ItemBox MeasureItem(const ScrollDataItem& item, Engine::Vector2 fixedSize, ItemBox before) {
    ItemBox box = Measure(item, before);
    if (fixedSize.x > 0) box.Size.x = fixedSize.x;
    if (fixedSize.y > 0) box.Size.y = fixedSize.y;
    return item.ShowInTray ? box : ItemBox{{}, box.Center};
}

}  // namespace Vexly::UI::Scrollers
