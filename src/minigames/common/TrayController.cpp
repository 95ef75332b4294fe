#include "minigames/common/TrayController.h"

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using Audio::AudioManager;
using Engine::Vector3;
using enum eTrayState;

void TrayController::Fields(Engine::FieldVisitor& f) {
    ItemManager::Fields(f);
    f("m_StartPosition", _startPosition);
    f("m_ShownPosition", _shownPosition);
    f("m_HiddenPosition", _hiddenPosition);
    f("m_TransitionDuration", _transitionDuration);
    f("m_ScrollItemController", _scroller);
    f("m_BackgroundScroller", _backgroundScroller);
    f("m_ShowTraySFX", _showTraySFX);
    f("m_HideTraySFX", _hideTraySFX);
    f("m_ScrollSFX", _scrollSFX);
}

void TrayController::OnCreated() {
    GetTransform().SetLocalPosition(_startPosition);
    if (!_scroller) _scroller = GetObject().GetBelow<Scroller>();
    SyncBackgroundScrollable();
}

void TrayController::Show(bool forceFromStartPosition, PostAnimationDelegate postAnimationDelegate) {
    BeginMove(_showTraySFX);
    if (_trayState == SHOWN) return;
    _postAnimationDelegate = std::move(postAnimationDelegate);
    if (forceFromStartPosition) GetTransform().SetLocalPosition(_startPosition);
    MoveTo(_shownPosition, SHOWING, SHOWN);
}

void TrayController::Hide() {
    BeginMove(_hideTraySFX);
    _postAnimationDelegate = {};
    MoveTo(_hiddenPosition, HIDING, HIDDEN);
}

/// A tray that turns back on its way does so silently.
void TrayController::BeginMove(const Clip& sound) {
    if (_currentAnimation)
        _currentAnimation->StopAnimation(false);
    else if (auto* audio = sound ? AudioManager::GetInstance() : nullptr)
        audio->PlaySFX(sound);
    _currentAnimation = nullptr;
}

void TrayController::MoveTo(Vector3 position, eTrayState onTheWay, eTrayState there) {
    if (_transitionDuration <= 0) {
        GetTransform().SetLocalPosition(position);
        return Arrive(there);
    }
    _trayState = onTheWay;
    _currentAnimation = Animation::InterpolateObject(
        GetObject(), position, GetTransform().GetLocalEuler(), GetTransform().GetLocalScale(),
        _transitionDuration, Animations::Interpolation::InterpolationEaseInOutType::Quad,
        [this, there](Engine::SceneObject&) {
            _currentAnimation = nullptr;
            Arrive(there);
        },
        true, false);
    _currentAnimation->StartAnimation();
}

void TrayController::Arrive(eTrayState state) {
    _trayState = state;
    TrayStateChange(state);
    if (auto delegate = std::exchange(_postAnimationDelegate, {})) delegate();
}

void TrayController::SetScrollData(ScrollData* scrollData) {
    if (!_scroller) return;
    _scroller->SetScrollData(scrollData ? scrollData : _scroller->InitialScrollData.Get());
    SyncBackgroundScrollable();
}

bool TrayController::HasScrollData() const {
    return _scroller && _scroller->GetScrollData() != _scroller->InitialScrollData.Get();
}

void TrayController::DestroyScrollData() {
    if (!HasScrollData()) return;
    if (ScrollData* list = _scroller->GetScrollData()) Engine::Destroy(list->GetObject());
    SetScrollData(nullptr);
}

void TrayController::SnapTo(int index, bool forceCenter) {
    if (!_scroller || index == GetCurrentSelectedIndex()) return;
    bool firstItemAtBegin =
        std::exchange(_scroller->FirstItemAtBegin, _scroller->FirstItemAtBegin && !forceCenter);
    _isSnapping = true;
    _scroller->SnapToItem(index);
    _isSnapping = false;
    _scroller->FirstItemAtBegin = firstItemAtBegin;
}

void TrayController::FakeTapItem(int scrollDataIndex) {
    if (!HasItem(scrollDataIndex)) return;
    SnapTo(scrollDataIndex, false);
    OnItemTouchTap(*_scroller->ItemContainers[_scroller->GetItemContainerIndex(scrollDataIndex)]);
}

void TrayController::FakeScrollSelectItem(int scrollDataIndex) {
    if (!HasItem(scrollDataIndex)) return;
    SnapTo(scrollDataIndex, false);
    OnScrollSelectItem(_scroller->GetScrollData()->ComponentList[scrollDataIndex].Get());
}

void TrayController::SyncBackgroundScrollable() {
    if (!_scroller || !_scroller->GetCurrentScrollBehaviour()) return;
    if (auto* behind = _backgroundScroller ? _backgroundScroller->GetCurrentScrollBehaviour() : nullptr)
        behind->SetScrollable(_scroller->IsScrollable());
}

void TrayController::OnItemTouchDrag(ItemContainer& container) {
    if (auto* behind = _backgroundScroller ? _backgroundScroller->GetCurrentScrollBehaviour() : nullptr)
        behind->SetScrollable(false);
    ItemTouchDragged(container);
}

void TrayController::OnItemTouchDrop(ItemContainer& container) {
    ItemTouchDropped(container);
    SyncBackgroundScrollable();
}

void TrayController::OnScrollTouchMove(UI::Scrollers::ScrollTouchController& touch) {
    ItemManager::OnScrollTouchMove(touch);
    if (!std::exchange(_canPlayScrollSFX, false) || _scrollSFX.empty()) return;
    if (AudioManager* audio = AudioManager::GetInstance()) audio->PlayRandomSFX(_scrollSFX);
}

}  // namespace Vexly::Gameplay
