/*
 * Answers the callbacks of scrolling lists in two ways. A paint tray logs them, colours a splash
 * from the tapped item and turns a dropped item into an object of its own, whose looks come from a
 * template found by the item's id. The other list manager puts the same kind of news on text
 * labels, or in the log where a label isn't set.
 */
#include "samples/ScrollSample.h"

#include "core/debugging/Devevid.h"
#include "engine/frame/Tween.h"
#include "touch_ui/dragging/DroppedItem.h"

namespace ScrollSample {

using namespace Engine;
using Vexly::Debugging::Devevid;
using Vexly::UI::Scrollers::ScrollItemController;
using Vexly::UI::Scrollers::Draggable::DroppedItem;

void PaintTray::Fields(FieldVisitor& f) {
    ItemManager::Fields(f);
    f("splash", _splash);
}

void PaintTray::Tell(const std::string& what, const std::string& item) const {
    Devevid::Log(GetName() + " " + what + (item.empty() ? "" : " " + item));
}

void PaintTray::OnItemTouchTap(ItemContainer& container) {
    const std::string id = container.GetItemID();
    Tell("gives", id);
    GetScrollData()->HighlightItem(id);
    _splash->SetColor(Ref(container.GetItem()->Get<SpriteRenderer>())->GetColor());
    // Ends the bounce of an earlier tap and starts again from 1.6, so quick taps all grow to 2.4
    // from the same size.
    Tweens::Kill(_splash->GetObject());
    _splash->GetTransform().SetLocalScale({1.6f, 1.6f, 1});
    Tweens::Scale(_splash->GetObject(), {2.4f, 2.4f, 1}, 0.7f).SetEase(Ease::OutElastic);
    Ref(GetObject().Get<ScrollItemController>())->ScrollTo(600, id, true, false);
}

void PaintTray::OnItemTouchDrop(ItemContainer& container) {
    Tell("loses", container.GetItemID());
    auto& drop = SceneObject::Create(container.GetItemID()).Add<DroppedItem>();
    // The new object takes the place of the container before its looks are loaded, so it appears
    // where the item was let go.
    drop.GetTransform().SetPosition(container.GetTransform().GetPosition());
    drop.LoadDropItem(container.GetItemID());
}

void PaintPots::Fields(FieldVisitor& f) {
    ScrollItemAssetManager::Fields(f);
    f("paints", _paints);
}

// Looks for a child by path, such as "Red/Dab" for the item "Red", and hands out a copy so that
// the template stays as it is. An id without a dab gives null.
SceneObject* PaintPots::OnLoadDropItem(const std::string& itemId) {
    const SceneObject* dab = _paints->FindChild(itemId + "/Dab");
    return dab ? &Instantiate(*dab) : nullptr;
}

void DraggableScrollItemControllerModuleExample::Fields(FieldVisitor& f) {
    ItemManager::Fields(f);
    f("SelectedItemId", _selectedItemId);
    f("SelectedButtonId", _selectedButtonId);
}

// The label, when there is one, replaces the log: the two texts are never both used.
void DraggableScrollItemControllerModuleExample::TellItem(const std::string& label, const std::string& line) {
    if (_selectedItemId) return _selectedItemId->SetText(label);
    Devevid::Log("****** DraggableScrollItemControllerModuleExample, " + line);
}

void DraggableScrollItemControllerModuleExample::TellButton(const std::string& label, const std::string& hook,
                                                            const UIButton& button) {
    // The id tells apart buttons that share a name: "Buy" with id 3 becomes "Buy(3)".
    std::string who = button.GetName() + "(" + std::to_string(button.UIButtonID) + ")";
    if (_selectedButtonId) return _selectedButtonId->SetText(label + who);
    Devevid::Log("****** ScrollItemControllerModuleExample, " + hook + ": " + who);
}

void DraggableScrollItemControllerModuleExample::OnItemTouchBegin(ItemContainer& container) {
    // A new touch makes the next scroll movement count as the first again.
    _isScrolling = false;
    TellItem("Tap Begin: " + container.GetItemID(), "OnItemTouchBegin: " + container.GetItemID());
}

void DraggableScrollItemControllerModuleExample::OnItemTouchTap(ItemContainer& container) {
    TellItem("Tap End: " + container.GetItemID(), "OnItemTouchTap: " + container.GetItemID());
}

void DraggableScrollItemControllerModuleExample::OnItemTouchDrop(ItemContainer& container) {
    TellItem("Drop: " + container.GetItemID(), "OnItemTouchDrop: " + container.GetItemID());
}

void DraggableScrollItemControllerModuleExample::OnScrollTouchMove(
    Vexly::UI::Scrollers::ScrollTouchController&) {
    // Movement can be reported many times during one touch. The exchange lets the first through
    // and silences the rest until an item is touched anew.
    if (!std::exchange(_isScrolling, true)) TellItem("Tap Cancelled.", "OnScrollTouchMove.");
}

void Register() {
    Types::Register<PaintTray, PaintPots, DraggableScrollItemControllerModuleExample>();
}

}  // namespace ScrollSample
