/*
 * Builds an object that fingers can move, scale and turn from the id of an item. LoadDropItem gets
 * the item's object from the ScrollItemAssetManager, copies its collider onto this object, takes
 * it in as a child and provides a TransformableController. Sounds and priority are handed over in
 * that last step, so they have to be set before loading.
 */
#include "touch_ui/dragging/DroppedItem.h"

#include "core/debugging/Devevid.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider2D.h"
#include "touch_ui/dragging/TransformableController.h"
#include "touch_ui/scrolling/ScrollItemAssetManager.h"

namespace Vexly::UI::Scrollers::Draggable {

using Debugging::Devevid;
using Engine::BoxCollider;
using Engine::BoxCollider2D;
using Engine::PolygonCollider2D;
using Engine::SceneObject;

void DroppedItem::Fields(Engine::FieldVisitor& f) {
    f("TouchPriority", Priority);
    f("SfxTouchBegin", SfxTouchBegin);
    f("SfxTouchEnd", SfxTouchEnd);
    f.CopyOnly("ItemId", _itemId);
}

bool DroppedItem::LoadDropItem(const std::string& itemId, const Parameters& parameters) {
    // LoadParameters runs only after a successful load, so an override finds the child and the
    // controller in place.
    if (!LoadDropItem(itemId)) return false;
    LoadParameters(parameters);
    return true;
}

bool DroppedItem::LoadDropItem(const std::string& itemId) {
    _itemId = itemId;
    ScrollItemAssetManager* assets = ScrollItemAssetManager::GetInstance();
    // This object survives a missing asset manager, unlike an unknown item below.
    if (!assets) {
        Devevid::LogError(
            "DroppedItem",
            "A ScrollItemAssetManager must exist in the scene to support the ScrollItemController");
        return false;
    }
    SceneObject* dropItem = assets->LoadDropItem(itemId);
    if (!dropItem) {
        Engine::Destroy(GetObject());
        return false;
    }
    // Measured before the item comes under this object, whose own scale would otherwise enter into
    // its world bounds.
    CopyCollider(*dropItem);
    dropItem->SetParent(&GetObject(), Engine::KeepPlace::Local);
    dropItem->GetTransform().SetLocalPosition({});
    AddController();
    return true;
}

void DroppedItem::CopyCollider(const SceneObject& dropItem) {
    Engine::Vector3 scale = dropItem.GetTransform().GetLocalScale();
    // The first match wins: a polygon, then other flat colliders, then solid ones.
    if (auto* polygon = dropItem.GetBelow<PolygonCollider2D>()) {
        auto& copy = GetObject().Add<PolygonCollider2D>();
        copy.SetPoints(polygon->GetPoints());
        copy.SetOffset(polygon->GetOffset());
    } else if (auto* flat = dropItem.GetBelow<Engine::Collider2D>()) {
        auto& copy = GetObject().Add<BoxCollider2D>();
        auto* box = dynamic_cast<BoxCollider2D*>(flat);
        // A box is measured in the item's own units, so the item's scale is multiplied in: 2 by 3
        // at a scale of 2 gives 4 by 6. Other shapes are replaced by a box as large as their world
        // bounds.
        copy.SetSize(box ? Engine::Scale(box->GetSize(), scale).XY() : flat->GetWorldBounds().Size().XY());
        if (box) copy.SetOffset(box->GetOffset());
    } else if (auto* solid = dropItem.GetBelow<Engine::Collider>()) {
        auto& copy = GetObject().Add<BoxCollider>();
        auto* box = dynamic_cast<BoxCollider*>(solid);
        copy.SetSize(box ? Engine::Scale(box->GetSize(), scale) : solid->GetWorldBounds().Size());
        if (box) copy.SetCenter(box->GetCenter());
    } else {
        // Loading goes on and still succeeds without a collider.
        Devevid::LogError("DroppedItem", "DroppedItem has no Collider !");
    }
}

void DroppedItem::AddController() {
    // Has to run after the item has become a child, so that a controller the item brings along is
    // found and no second one is added.
    auto* found = GetObject().GetBelow<TransformableController>();
    TransformableController& controller = found ? *found : GetObject().Add<TransformableController>();
    controller.SfxTouchBegin = SfxTouchBegin;
    controller.SfxTouchEnd = SfxTouchEnd;
    controller.Priority = Priority;
    // Passes the new priority on to a handler that exists already. Without one it does nothing,
    // and the controller reads its fields in its first frame.
    controller.UpdateTouchHandlerProperties();
}

}  // namespace Vexly::UI::Scrollers::Draggable
