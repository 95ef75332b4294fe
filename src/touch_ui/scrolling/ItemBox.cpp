/*
 * Measures an item in world units, from its collider or else its pictures, and divides by the
 * scale of its parent, so that the box fits a collider on that parent. MeasureItem then applies
 * fixed sizes and hiding.
 */
#include "touch_ui/scrolling/ItemBox.h"

#include <algorithm>

#include "engine/drawing/Renderer.h"

namespace Vexly::UI::Scrollers {

using Engine::Collider;
using Engine::Vector3;

namespace {

/// What carries the item gives it this scale.
Vector3 GetScaleAround(const Engine::SceneObject& item) {
    const Engine::SceneObject* carrier = item.GetParent();
    return carrier ? carrier->GetTransform().GetWorldScale() : Vector3{1, 1, 1};
}

Vector3 Unscale(Vector3 size, Vector3 scale) {
    // A scale of 0 gives length 0 instead of a division by zero; 300 at scale 2 gives 150.
    auto divide = [](float length, float factor) { return factor == 0 ? 0 : length / factor; };
    return {divide(size.x, scale.x), divide(size.y, scale.y), divide(size.z, scale.z)};
}

Vector3 GetLargestPicture(const Engine::SceneObject& object) {
    Vector3 largest;
    for (const Engine::Renderer* renderer : object.GetAllBelow<Engine::Renderer>()) {
        Vector3 size = renderer->GetBounds().Size();
        // Width and height are compared separately: pictures of 100 by 20 and 40 by 60 give 100 by
        // 60. Depth stays out.
        largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
    }
    return largest;
}

ItemBox Measure(const ScrollDataItem& item, ItemBox before) {
    const Engine::SceneObject* shown = item.ToBeDisplayed.Get();
    const Collider* collider = item.ItemCollider.Get();
    // The item's own collider wins over one on the shown object, and either wins over pictures.
    if (!collider && shown) collider = shown->Get<Collider>();
    if (!collider && !shown) return before;
    const Vector3 scale = GetScaleAround(shown ? *shown : collider->GetObject());
    if (!collider) return {Unscale(GetLargestPicture(*shown), scale), before.Center};
    const Engine::Bounds bounds = collider->GetWorldBounds();
    return {Unscale(bounds.Size(), scale),
            Unscale(bounds.Center() - collider->GetTransform().GetPosition(), scale)};
}

}  // namespace

ItemBox MeasureItem(const ScrollDataItem& item, Engine::Vector2 fixedSize, ItemBox before) {
    ItemBox box = Measure(item, before);
    if (fixedSize.x > 0) box.Size.x = fixedSize.x;
    if (fixedSize.y > 0) box.Size.y = fixedSize.y;
    // Hiding comes last, so it overrides fixed sizes too.
    return item.ShowInTray ? box : ItemBox{{}, box.Center};
}

}  // namespace Vexly::UI::Scrollers
