/*
 * Keeps the ordered list of items for a scroller and finds, moves, shows and highlights them.
 * Initialization fills the list from the hierarchy if AutoFeedComponentList is set, drops
 * destroyed entries and hides what the others display. The highlight is kept as an id rather than
 * an item, so that SetComponentVisible can apply it to items that are shown later.
 */
#include "touch_ui/scrolling/ScrollData.h"

#include <algorithm>

namespace Vexly::UI::Scrollers {

void ScrollData::Fields(Engine::FieldVisitor& f) {
    f("ComponentList", ComponentList);
    f("AutoFeedComponentList", AutoFeedComponentList);
    f("ShouldSortComponentList", ShouldSortComponentList);
}

void ScrollData::Initialization(bool forceInitialized) {
    if (_isInitialized && !forceInitialized) return;
    if (AutoFeedComponentList) FeedComponentList();
    // Has to come before the loop, which dereferences the entries.
    ForgetDestroyedItems();
    for (const auto& item : ComponentList) SetComponentVisible(*item, false);
    _isInitialized = true;
}

void ScrollData::FeedComponentList() {
    RefreshComponentList();
    if (!ShouldSortComponentList) return;
    // The sort is stable, so items with equal names keep the order in which they were collected.
    std::ranges::stable_sort(ComponentList,
                             [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
}

void ScrollData::RefreshComponentList() {
    ComponentList.clear();
    for (ScrollDataItem* item : GetObject().GetAllBelow<ScrollDataItem>(Engine::Inactive::Included))
        ComponentList.emplace_back(item);
}

int ScrollData::GetIndex(const std::string& itemId) const {
    auto hasId = [&](const auto& item) { return item && item->GetItemID() == itemId; };
    auto place = std::ranges::find_if(ComponentList, hasId);
    return place == ComponentList.end() ? -1 : static_cast<int>(place - ComponentList.begin());
}

ScrollDataItem* ScrollData::GetScrollDataItemItemByItemID(const std::string& itemId) const {
    int index = GetIndex(itemId);
    return index < 0 ? nullptr : ComponentList[index].Get();
}

void ScrollData::InsertBefore(ScrollDataItem& toInsert, const ScrollDataItem* nextItem) {
    // Taken out first, so that the item isn't listed twice and the neighbour's index already
    // allows for the gap. Putting A before C in A, B, C leaves B, C, finds C at 1 and gives B, A,
    // C.
    std::erase(ComponentList, &toInsert);
    int next = nextItem ? GetIndex(nextItem->GetItemID()) : -1;
    ComponentList.insert(next < 0 ? ComponentList.end() : ComponentList.begin() + next, toInsert);
}

void ScrollData::InsertAfter(ScrollDataItem& toInsert, const ScrollDataItem* prevItem) {
    std::erase(ComponentList, &toInsert);
    int previous = prevItem ? GetIndex(prevItem->GetItemID()) : -1;
    // Without a neighbour, -1 + 1 puts the item at the front.
    ComponentList.insert(ComponentList.begin() + previous + 1, toInsert);
}

void ScrollData::HighlightItem(const std::string& itemId) {
    if (itemId == _highlightedItemId || itemId.empty()) return;
    _highlightedItemId = itemId;
    // Goes over the shown items and not just the new one, so that the one highlighted before is
    // switched off.
    for (const auto& item : ComponentList) {
        if (item->ToBeDisplayed && item->ToBeDisplayed->IsActiveInScene()) RefreshHighlight(*item);
    }
}

void ScrollData::UnHighlightItem() {
    for (const auto& item : ComponentList) {
        bool isShown = item->ToBeDisplayed && item->ToBeDisplayed->IsActiveInScene();
        if (isShown && item->GetItemID() == _highlightedItemId) UnhighlightData(*item);
    }
    // Cleared only now, because the loop still compares with it.
    _highlightedItemId.clear();
}

void ScrollData::SetComponentVisible(ScrollDataItem& item, bool visible) {
    if (!item.ToBeDisplayed) return;
    item.ToBeDisplayed->SetActive(visible);
    RefreshHighlight(item);
}

void ScrollData::RefreshHighlight(ScrollDataItem& item) {
    // The check for an empty id keeps items without an id dark while nothing is highlighted.
    bool isHighlighted = !_highlightedItemId.empty() && item.GetItemID() == _highlightedItemId;
    isHighlighted ? HighlightData(item) : UnhighlightData(item);
}

}  // namespace Vexly::UI::Scrollers
