/*
 * Shifts all containers by an offset and reuses those that leave the view at the other end, with
 * the next items. The offset is the total since RestPlace was noted, not a step, so a place is
 * always RestPlace plus offset. Move checks the limit, places the containers, switches them and
 * checks again. ItemContainers keeps its order; _topIndex and _bottomIndex mark which entries are
 * the ends, and ResetBounds must set them before the first Move.
 */
#include "touch_ui/scrolling/ScrollBehaviour.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::UI::Scrollers::Behaviours {

using Engine::Vector3;

// From here on SwitchItemContainer keeps both indices up to date by itself.
void ScrollBehaviour::ResetBounds() {
    _topIndex = _scroller.GetTopIndex();
    _bottomIndex = _scroller.GetBottomIndex();
}

// Makes the present places the result of this offset. A container at 120 with offset 20 gets
// RestPlace 100, so offset 50 later puts it at 150.
void ScrollBehaviour::RebaseContainers(Vector3 position) {
    for (const auto& container : _scroller.ItemContainers)
        container->RestPlace = _scroller.GetPlace(*container) - GetAxis().Along(position);
}

bool ScrollBehaviour::Move(Vector3 position, bool upwards) {
    if (_scroller.ItemContainers.empty()) return false;
    if (CanMove(position, upwards)) {
        IsScrollControllerMoved = true;
        for (const auto& container : _scroller.ItemContainers)
            _scroller.SetPlace(*container, container->RestPlace + GetAxis().Along(position));
        SwitchItemContainers(position, upwards);
        // The step may have overshot, or a switch may have brought in the last item, so the limit
        // is checked again and the list pulled back within the same call.
        if (CanMove(position, upwards)) return true;
    }
    // Whoever drags a list to its end doesn't mean the item under the finger.
    bool hasMoved = IsScrollControllerMoved;
    ResetScrollState();
    IsScrollControllerMoved = hasMoved;
    return false;
}

/// Brings back a list that has gone too far.
bool ScrollBehaviour::CanMove(Vector3 position, bool upwards) {
    if (_scroller.IsLoopable) return true;
    auto way = GetWayToLimit(upwards);
    // Upwards, with the view ending at 500 and a padding of 50, a last item ending at 480 gives
    // -30 and may go on. One ending at 430 gives 20, and the whole list moves back by 20.
    if (!way || (upwards ? *way < 0 : *way > 0)) return true;
    for (const auto& container : _scroller.ItemContainers)
        _scroller.SetPlace(*container, _scroller.GetPlace(*container) + *way);
    // Without this the next Move would start from the old rest places and undo the correction.
    RebaseContainers(position);
    return false;
}

// Null as long as the list's final item in that direction isn't in the outermost container, which
// means no limit is in sight yet.
const ItemContainer* ScrollBehaviour::FindLastContainer(bool upwards) const {
    const ItemContainer& last = *_scroller.ItemContainers[upwards ? _bottomIndex : _topIndex];
    return last.ReferenceIndex == (upwards ? _scroller.GetItemCount() - 1 : 0) ? &last : nullptr;
}

std::optional<float> ScrollBehaviour::GetWayToLimit(bool upwards) const {
    const ItemContainer* last = FindLastContainer(upwards);
    if (!last) return {};
    ScrollSpan span = _scroller.GetSpan(*last);
    ScrollSpan view = _scroller.GetView();
    return upwards ? view.End - _scroller.GetPaddingPerItem() - span.End
                   : view.Begin + _scroller.GetPaddingPerItem() - span.Begin;
}

void ScrollBehaviour::SwitchItemContainers(Vector3 position, bool upwards) {
    // A fast move can push out several containers at once. The count bounds the loop, so it ends
    // even if all of them are out of view.
    for (int i = 0; i < _scroller.GetContainerCount(); ++i) {
        if (!SwitchItemContainer(position, upwards)) return;
    }
}

/// Moves the container that has left the view behind the one at the other end, with the next item.
bool ScrollBehaviour::SwitchItemContainer(Vector3 position, bool upwards) {
    int leaving = upwards ? _topIndex : _bottomIndex;
    ItemContainer& container = *_scroller.ItemContainers[leaving];
    const ItemContainer& neighbour = *_scroller.ItemContainers[upwards ? _bottomIndex : _topIndex];
    ScrollSpan span = _scroller.GetSpan(container);
    ScrollSpan view = _scroller.GetView();
    // A container that just touches the edge still counts as visible.
    if (upwards ? span.End >= view.Begin : span.Begin <= view.End) return false;
    if (!_scroller.IsLoopable && FindLastContainer(upwards)) return false;

    container.ReferenceIndex = upwards ? _scroller.GetNextDataIndex(neighbour.ReferenceIndex)
                                       : _scroller.GetPreviousDataIndex(neighbour.ReferenceIndex);
    // The new item may change the container's size, so it is loaded before the container is placed
    // against its neighbour.
    _scroller.UpdateContainerImage(container);
    ScrollSpan end = _scroller.GetSpan(neighbour);
    upwards ? _scroller.PlaceAfter(container, end.End) : _scroller.PlaceBefore(container, end.Begin);
    // The offset goes on counting, so the rest place is worked out backwards from the new place.
    container.RestPlace = _scroller.GetPlace(container) - GetAxis().Along(position);
    // Upwards, the old top becomes the bottom and its successor the top: top 0 and bottom 4 become
    // GetNextIndex(0) and 0.
    _topIndex = upwards ? _scroller.GetNextIndex(leaving) : leaving;
    _bottomIndex = upwards ? leaving : _scroller.GetPreviousIndex(leaving);
    return true;
}

}  // namespace Vexly::UI::Scrollers::Behaviours
