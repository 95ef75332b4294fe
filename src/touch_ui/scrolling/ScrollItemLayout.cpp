/*
 * Measures the containers and places them along the list. InitContainers is the way in: it gives
 * the containers their items, works out the gap, decides whether the list can scroll, puts the
 * containers in a row and then brings the start item to where it belongs. The order matters, as
 * the scroll check needs the gap and the last move starts from the places in the row. Positions go
 * through GetAxis, so that the same code serves vertical and horizontal lists.
 */
#include <algorithm>
#include <cmath>

#include "touch_ui/scrolling/ItemBox.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::UI::Scrollers {

using Engine::SceneObject;
using Engine::Transform;
using Engine::Vector3;

namespace {

std::vector<ItemContainer*> Choose(const std::vector<Engine::Ref<ItemContainer>>& containers,
                                   const auto& isWanted) {
    std::vector<ItemContainer*> chosen;
    for (const auto& container : containers) {
        if (isWanted(*container)) chosen.push_back(container.Get());
    }
    return chosen;
}

}  // namespace

float ScrollItemController::GetPlace(const ItemContainer& container) const {
    return GetAxis().Along(container.GetTransform().GetPosition());
}

void ScrollItemController::SetPlace(ItemContainer& container, float place) const {
    Transform& transform = container.GetTransform();
    transform.SetPosition(GetAxis().PlaceAlong(transform.GetPosition(), place));
}

ScrollSpan ScrollItemController::GetSpan(const ItemContainer& container) const {
    return GetAxis().SpanOf(container.GetCollider().GetWorldBounds());
}

float ScrollItemController::GetCenter() {
    return GetAxis().Along(GetCenterPoint().GetPosition());
}

Transform& ScrollItemController::GetCenterPoint() {
    // Made on first demand, halfway between the clipping points. While it exists it isn't placed
    // again here, even if those points move.
    if (!_centerPoint) {
        SceneObject& point = SceneObject::Create("CenterPoint", BeginClippingPoint->GetObject().GetParent());
        _centerPoint = point.GetTransform();
        _centerPoint->SetPosition((BeginClippingPoint->GetPosition() + EndClippingPoint->GetPosition()) / 2);
        _centerPoint->SetRotation({});
    }
    return *_centerPoint;
}

int ScrollItemController::GetTopIndex() const {
    // Goes by position, because the order in ItemContainers no longer matches the places once a
    // container has moved to the other end.
    auto isBefore = [this](const auto& a, const auto& b) { return GetPlace(*a) < GetPlace(*b); };
    return static_cast<int>(std::ranges::min_element(ItemContainers, isBefore) - ItemContainers.begin());
}

std::vector<ItemContainer*> ScrollItemController::GetItemContainersBefore(Vector3 position) const {
    const float place = GetAxis().Along(position);
    // A container exactly at the place counts as neither before nor after it.
    return Choose(ItemContainers, [&](const auto& container) { return GetPlace(container) < place; });
}

std::vector<ItemContainer*> ScrollItemController::GetItemContainersAfter(Vector3 position) const {
    const float place = GetAxis().Along(position);
    return Choose(ItemContainers, [&](const auto& container) { return GetPlace(container) > place; });
}

ItemContainer* ScrollItemController::FindNearest(const std::vector<ItemContainer*>& containers,
                                                 Vector3 position, const std::string& excludedId) const {
    ItemContainer* nearest = nullptr;
    auto getDistance = [&](const ItemContainer& container) {
        return std::abs(GetPlace(container) - GetAxis().Along(position));
    };
    for (ItemContainer* container : containers) {
        if (container->GetItemID() == excludedId) continue;
        if (!nearest || getDistance(*container) < getDistance(*nearest)) nearest = container;
    }
    return nearest;
}

void ScrollItemController::InitContainers(int startItemIndex, bool) {
    EnableItemContainers(true);
    if (ItemContainers.empty()) return;
    // Makes FindSelectedComponent treat the selection below as a first one.
    SelectedIndex = -1;
    UpdateAllContainerImages(startItemIndex);
    AssignPadding();
    DetectIsScrollable();
    // One part more than there are containers leaves a gap at both ends: three items of 200 in a
    // view of 1000 get (1000 - 600) / 4 = 100. A list without a behaviour counts as not
    // scrollable, too.
    if (!IsScrollable() && EvenlySpaceNonScrollable) _paddingPerItem = GetFreeSpace(GetContainerCount() + 1);
    AdjustItemContainerPosition();
    if (_behaviour) {
        _behaviour->ResetBounds();
        CenterItemContainers(startItemIndex);
        _behaviour->RebaseContainers();
    }
    FindSelectedComponent();
}

int ScrollItemController::GetVisibleCount() const {
    if (!GetScrollData()) return 0;
    return static_cast<int>(
        std::ranges::count_if(GetScrollData()->ComponentList, [](const auto& i) { return i->ShowInTray; }));
}

float ScrollItemController::GetTotalColliderSpace() const {
    float space = 0;
    for (const auto& container : ItemContainers) {
        const ScrollDataItem* item = container->GetScrollDataItem();
        if (item && item->ShowInTray) space += GetSpan(*container).Length();
    }
    return space;
}

float ScrollItemController::GetFreeSpace(int parts) const {
    // A list without visible items asks for 0 parts and gets no gap instead of a division by zero.
    return parts > 0 ? (GetView().Length() - GetTotalColliderSpace()) / static_cast<float>(parts) : 0;
}

void ScrollItemController::AssignPadding() {
    _paddingPerItem = UseFixedSpacing ? FixedPadding : GetFreeSpace(GetVisibleCount());
}

float ScrollItemController::CalculateScrollerDistance() const {
    if (ItemContainers.empty()) return 0;
    // Three spread items of 200 in a view of 1000 have gaps of 133.3. With two gaps counted they
    // come to 866.7, less than the view, so they don't scroll.
    if (!UseFixedSpacing)
        return GetTotalColliderSpace() + _paddingPerItem * static_cast<float>(GetVisibleCount() - 1);
    const Vector3 scale = ItemContainers.front()->GetTransform().GetWorldScale();
    float distance = 0;
    // Measured from the data, because a list can have more items than containers. Each item brings
    // one gap: 10 items of 100 with a gap of 20 make 1200.
    for (const auto& item : GetScrollData()->ComponentList) {
        const Vector3 size = Engine::Scale(MeasureItem(*item, FixedColliderSize).Size, scale);
        distance += _paddingPerItem + (IsVertical ? size.y : size.x);
    }
    return distance;
}

void ScrollItemController::DetectIsScrollable() {
    if (_behaviour) _behaviour->SetScrollable(CalculateScrollerDistance() > GetView().Length());
}

void ScrollItemController::AdjustItemContainerPosition() {
    float place = GetView().Begin;
    for (const auto& container : ItemContainers) {
        PlaceAfter(*container, place);
        place = GetSpan(*container).End;
        container->RestPlace = GetPlace(*container);
    }
}

void ScrollItemController::PlaceAfter(ItemContainer& container, float place) const {
    // Works from the collider's edge, not the container's origin. With a place of 300, a gap of 20
    // and a span from 50 to 150 the way is 270, and the item then reaches from 320 to 420.
    Shift(container, place + _paddingPerItem - GetSpan(container).Begin);
}

void ScrollItemController::PlaceBefore(ItemContainer& container, float place) const {
    Shift(container, place - _paddingPerItem - GetSpan(container).End);
}

void ScrollItemController::Shift(ItemContainer& container, float way) const {
    SetPlace(container, GetPlace(container) + way);
    Transform& transform = container.GetTransform();
    const Vector3 position = transform.GetPosition();
    const Vector3 fromCollider = position - container.GetCollider().GetWorldBounds().Center();
    const Vector3 line = container.GetObject().GetParent()->GetTransform().GetPosition();
    // Brings the collider's centre, not the origin, onto the parent's line: an origin at 5, a
    // collider centre at 8 and a line at 0 give 0 + 5 - 8 = -3. Starting from the parent keeps
    // repeated shifts from adding up.
    const float across = GetScrollItemContainerAdjustment(container) + GetAxis().Across(line + fromCollider);
    transform.SetPosition(GetAxis().PlaceAcross(position, across));
}

float ScrollItemController::GetScrollItemContainerAdjustment(const ItemContainer& container) const {
    const ScrollDataItem* item = container.GetScrollDataItem();
    if (!item || item->Alignment == ScrollDataItemAlignment::Center) return 0;
    float halfSize = GetAxis().Across(container.GetCollider().GetWorldBounds().Extents());
    // A padding of 10 and an item 80 wide across the list give 10 + 40 = 50, so its nearer edge
    // lies 10 from the line.
    float way = item->AlignmentPadding + halfSize;
    return item->Alignment == ScrollDataItemAlignment::LeftOrBottom ? way : -way;
}

/// Brings the first item to show to the beginning of the view or onto its centre.
void ScrollItemController::CenterItemContainers(int startingIndex) {
    // The start item needn't be in container 0, as UpdateAllContainerImages may have begun
    // earlier: for item 15 of 20 with 10 containers it is container 5.
    const ItemContainer& start = *ItemContainers[GetItemContainerIndex(startingIndex)];
    auto at = [this](float place) { return GetAxis().PlaceAlong({}, place); };
    if (!FirstItemAtBegin) {
        float way = GetCenter() - start.RestPlace;
        bool isUpwards = IsVertical ? way <= 0 : way < 0;
        isUpwards ? _behaviour->MoveUpwards(at(way)) : _behaviour->MoveDownwards(at(way));
    } else if (GetItemCount() - startingIndex < GetContainerCount()) {
        // The list ends here, so that other items stand before this one.
        _behaviour->MoveUpwards(at(GetView().Begin + _paddingPerItem - GetSpan(start).Begin));
    }
    // Clears whatever state these moves left in the behaviour, so that laying out the list doesn't
    // count as scrolling.
    _behaviour->ResetScrollState();
}

float ScrollItemController::GetSelectedItemSpace() const {
    const ItemContainer* selected = GetSelectedContainer();
    if (!selected) return 0;
    ScrollSpan span = GetSpan(*selected);
    return 2 * (span.Length() + GetAxis().Turn(GetPlace(*selected) - span.Middle())) + _paddingPerItem;
}

}  // namespace Vexly::UI::Scrollers
