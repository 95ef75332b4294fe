/*
 * Names the item's fields, switches its highlight and compares items for sorting.
 */
#include "touch_ui/scrolling/ScrollDataItem.h"

#include "engine/culture/Culture.h"

namespace Vexly::UI::Scrollers {

void ScrollDataItem::Fields(Engine::FieldVisitor& f) {
    f("ToBeDisplayed", ToBeDisplayed);
    f("ItemCollider", ItemCollider);
    f("SfxTouchBegin", SfxTouchBegin);
    f("SfxTouchEnded", SfxTouchEnded);
    f("SfxTap", SfxTap);
    f("Alignment", Alignment);
    f("AlignmentPadding", AlignmentPadding);
    f("ItemID", _itemID);
    f("HighlightItem", _highlightItem);
    f("ShowInTray", ShowInTray);
}

void ScrollDataItem::OnDestroyed() {
    // The displayed object may be with a container at this moment, so it is destroyed explicitly.
    if (ToBeDisplayed) Engine::Destroy(*ToBeDisplayed);
}

void ScrollDataItem::HighlightItem(bool enable) {
    // Kept even when there is no object to show it, so that IsHighlighted still answers.
    _isHighlighted = enable;
    if (_highlightItem) _highlightItem->SetActive(enable);
}

int ScrollDataItem::CompareTo(const ScrollDataItem& other) const {
    return Engine::Culture::GetCurrent().Compare(GetName(), other.GetName());
}

}  // namespace Vexly::UI::Scrollers
