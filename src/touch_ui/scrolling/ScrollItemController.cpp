/*
 * Sets up a scrolling list and keeps track of the selected item. Initialize makes the behaviour
 * that does the moving before the base class initialises. ResetScrollController clears the state
 * and then lays the containers out through InitContainers, which ends in FindSelectedComponent.
 * SelectedIndex counts containers, whereas the data indexes count items in the list; a container's
 * ReferenceIndex leads from one to the other.
 */
#include "touch_ui/scrolling/ScrollItemController.h"

#include <algorithm>
#include <cmath>

#include "localisation_audio/audio/AudioManager.h"
#include "touch_ui/scrolling/MomentumScrollBehaviour.h"
#include "touch_ui/scrolling/OneSlideScrollBehaviour.h"

namespace Vexly::UI::Scrollers {

using Behaviours::MomentumScrollBehaviour;
using Behaviours::OneSlideScrollBehaviour;

ScrollItemController::ScrollItemController() = default;
ScrollItemController::~ScrollItemController() = default;

void ScrollItemController::Fields(Engine::FieldVisitor& f) {
    BaseItemController::Fields(f);
    f("MaxScrollableAngleInDegrees", MaxScrollableAngleInDegrees);
    f("CenterPoint", _centerPoint);
    f("IsLoopable", IsLoopable);
    f("SnapItems", SnapItems);
    f("ScrollBehaviourType", _behaviourType);
    f("ScrollVelocity", _scrollVelocity);
    f("SnapSpeed", _snapSpeed);
    f("Decceleration", _decceleration);
    f("IgnoreTapOnScrollingMomentum", _ignoreTapOnScrollingMomentum);
    f("AreLimitItemsCentered", AreLimitItemsCentered);
    f("VelocityThreshold", _velocityThreshold);
    f("ScrollThreshold", _scrollThreshold);
    f("UseFixedSpacing", UseFixedSpacing);
    f("EvenlySpaceNonScrollable", EvenlySpaceNonScrollable);
}

void ScrollItemController::OnFrame() {
    if (_behaviour) _behaviour->OnFrame();
}

void ScrollItemController::OnDestroyed() {
    BaseItemController::OnDestroyed();
    _behaviour = nullptr;
}

void ScrollItemController::Initialize(bool force) {
    if (IsInitialized() && !force) return;
    // 30 degrees give a ratio of about 0.577. Changing the angle later doesn't update the ratio by
    // itself; a forced Initialize does.
    _maxScrollableAngleRatio = std::tan(MaxScrollableAngleInDegrees * Engine::DegreesToRadians);
    InitBehaviour();
    BaseItemController::Initialize(force);
}

// Custom matches none of these cases, so a behaviour that was handed over survives a forced
// Initialize.
void ScrollItemController::InitBehaviour() {
    using enum ScrollItemBehaviour;
    if (_behaviourType == Standard) _behaviour = std::make_unique<Behaviour>(*this);
    if (_behaviourType == Momentum) _behaviour = std::make_unique<MomentumScrollBehaviour>(*this);
    if (_behaviourType == Oneslide) _behaviour = std::make_unique<OneSlideScrollBehaviour>(*this);
}

void ScrollItemController::SetCurrentScrollBehaviour(std::unique_ptr<Behaviour> behaviour) {
    _behaviourType = ScrollItemBehaviour::Custom;
    _behaviour = std::move(behaviour);
    // Without containers there is nothing to measure yet; InitContainers takes these steps once
    // they exist.
    if (!_behaviour || ItemContainers.empty()) return;
    _behaviour->ResetBounds();
    _behaviour->RebaseContainers();
    DetectIsScrollable();
}

void ScrollItemController::ClearScrollController() {
    if (_behaviour) _behaviour->ResetScrollState();
    BaseItemController::ClearScrollController();
}

void ScrollItemController::ResetScrollController() {
    Initialize(false);
    if (!GetScrollData()) return;
    ClearScrollController();
    AdjustNbItemContainer();
    // Starts again at item 0, so the former scroll position is lost.
    InitContainers(0, false);
}

void ScrollItemController::UpdateAllContainerImages(int startIndex) {
    // Keeps the last containers filled: with 20 items and 10 containers a start of 15 becomes 10,
    // and they show 10 to 19. A loop does start at 15 and goes on with 0 after 19.
    if (!IsLoopable) startIndex = std::min(startIndex, GetItemCount() - GetContainerCount());
    for (const auto& container : ItemContainers) {
        container->ReferenceIndex = startIndex;
        startIndex = GetNextDataIndex(startIndex);
        UpdateContainerImage(*container);
    }
}

ItemContainer* ScrollItemController::GetSelectedContainer() const {
    bool isThere = SelectedIndex >= 0 && SelectedIndex < GetContainerCount();
    return isThere ? ItemContainers[SelectedIndex].Get() : nullptr;
}

/// Among those that are as near, the one given stays.
int ScrollItemController::FindNearestContainer(int nearest) {
    auto getDistance = [&](int i) { return std::abs(GetPlace(*ItemContainers[i]) - GetCenter()); };
    for (int i = 0; i < GetContainerCount(); ++i) {
        if (getDistance(i) < getDistance(nearest)) nearest = i;
    }
    return nearest;
}

void ScrollItemController::FindSelectedComponent() {
    // InitContainers sets SelectedIndex to -1. The item indexes are then recorded even if
    // container 0 is the nearest, but in that case observers aren't told and no sound plays.
    bool isFirst = SelectedIndex < 0;
    int previous = std::max(SelectedIndex, 0);
    SelectedIndex = FindNearestContainer(previous);
    if (ItemContainers.empty() || (SelectedIndex == previous && !isFirst)) return;
    _currentDataItemIndex = ItemContainers[SelectedIndex]->ReferenceIndex;
    _previousDataItemIndex = ItemContainers[previous]->ReferenceIndex;
    if (SelectedIndex == previous) return;
    NotifyObservers(Engine::Value::Object(ScrollItemNotifyState::ItemSelected));
    if (auto* audio = SFXSelectionItems.empty() ? nullptr : Audio::AudioManager::GetInstance())
        audio->PlayRandomSFX(SFXSelectionItems);
}

int ScrollItemController::GetItemContainerIndex(int dataIndex) const {
    for (int i = 0; i < GetContainerCount(); ++i) {
        if (ItemContainers[i]->ReferenceIndex == dataIndex) return i;
    }
    return 0;
}

int ScrollItemController::GetItemIndexByItemId(const std::string& itemId) const {
    // An unknown id gives 0, just like the first item. Where the difference matters,
    // ScrollData::GetIndex tells them apart with -1.
    return GetScrollData() ? std::max(GetScrollData()->GetIndex(itemId), 0) : 0;
}

int ScrollItemController::GetItemIndexByScrollDataItem(const ScrollDataItem& item) const {
    for (int i = 0; i < GetItemCount(); ++i) {
        // Compares the objects themselves, so items that share an id are still told apart.
        if (GetScrollData()->ComponentList[i] == &item) return i;
    }
    return 0;
}

}  // namespace Vexly::UI::Scrollers
