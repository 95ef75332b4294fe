/*
 * Holds one borrowed item and turns touches on it, and on the buttons inside it, into
 * notifications. TakeItem hangs the item beneath the container and listens to its buttons;
 * ReleaseItem undoes both and has to come before the next TakeItem. A touch runs from OnTouchBegan
 * to OnTouchEnded, and observers read its state from the container while they are being notified.
 * The CanTouch checks hold input back while the container is animating or the list has moved.
 */
#include "touch_ui/scrolling/ItemContainer.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"
#include "touch_ui/buttons/UIButton.h"
#include "touch_ui/scrolling/BaseItemController.h"

namespace Vexly::UI::Scrollers {

using Components::UIButton;
namespace Screen = Engine::Screen;
using Engine::Value;
using Engine::Vector2;
using Engine::Vector3;
using TouchInput::TouchEvent;
using TouchInput::TouchManager;
using TouchInput::Components::ButtonComponentState;
using States = ItemContainerTouchStates;
using SubStates = ItemContainerTouchSubStates;

void ItemContainer::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("AssignedCamera", AssignedCamera);
    f("MoveThreshold", MoveThreshold);
    // These travel to a copy, which HandOver counts on. The controller and the touch component
    // don't, so a copy needs SetScrollController and registers its own touches on its first frame.
    f.CopyOnly("ReferenceIndex", ReferenceIndex);
    f.CopyOnly("RestPlace", RestPlace);
    f.CopyOnly("ScrollDataItem", _scrollDataItem);
    f.CopyOnly("Item", _item);
    f.CopyOnly("TouchPriority", _touchPriority);
    f.CopyOnly("HandleMultipleTouch", _handleMultipleTouch);
    f.CopyOnly("DetectButtons", _detectButtons);
}

void ItemContainer::OnFirstFrame() {
    SubjectObserver::OnFirstFrame();
    if (!AssignedCamera) AssignedCamera = Cameras::CameraManager::FindGUICamera();
    RegisterTouchComponent();
}

void ItemContainer::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    _touchableComponent = nullptr;
}

void ItemContainer::RegisterTouchComponent() {
    // When buttons are detected the touch isn't swallowed, so that it reaches them as well.
    _touchableComponent =
        std::make_unique<TouchInput::Components::TouchableComponent>(*this, !_detectButtons);
    _touchableComponent->RegisterTouchComponent(_touchPriority);
    GetTouchHandler()->HandleMultipleTouch = _handleMultipleTouch;
}

// Needs RegisterTouchComponent to have run, so callers outside it check _touchableComponent first.
const std::shared_ptr<TouchInput::TouchHandler>& ItemContainer::GetTouchHandler() const {
    return _touchableComponent->GetTouchHandler();
}

void ItemContainer::CancelTouches() const {
    // Nobody can touch it before its first frame.
    if (_touchableComponent) GetTouchHandler()->CancelAllTouches();
}

// Before the first frame the value is only stored, and RegisterTouchComponent uses it later.
void ItemContainer::SetTouchPriority(TouchInput::TouchPriority priority) {
    _touchPriority = priority;
    if (_touchableComponent) GetTouchHandler()->Priority = priority;
}

void ItemContainer::SetDetectButtons(bool detectButtons) {
    _detectButtons = detectButtons;
    if (_touchableComponent) GetTouchHandler()->SwallowsTouches = !detectButtons;
}

void ItemContainer::SetScrollController(BaseItemController* controller) {
    // The old controller would otherwise go on hearing this container.
    if (_scrollController) UnregisterObserver(*_scrollController);
    _scrollController = controller;
    if (controller) RegisterObserver(*controller);
}

void ItemContainer::TakeItem(ScrollDataItem& item) {
    _scrollDataItem = item;
    Hold(item.ToBeDisplayed.Get());
    if (!_item) return;
    // Inactive buttons are included, so one that is shown later is heard too.
    for (UIButton* button : _item->GetAllBelow<UIButton>(Engine::Inactive::Included))
        SubjectsList.emplace_back(button);
    RegisterSubjectsList();
}

// Null only empties the place. The item keeps its local scale and rotation but moves to the
// container's origin.
void ItemContainer::Hold(Engine::SceneObject* item) {
    _item = item;
    if (!item) return;
    item->SetParent(&GetObject(), Engine::KeepPlace::Local);
    item->GetTransform().SetLocalPosition({});
}

// Does no harm on an empty container, so callers needn't check.
void ItemContainer::ReleaseItem() {
    // Comes first, while the item's buttons are still listed.
    ForgetButtons();
    if (_item && _scrollDataItem) {
        _item->SetParent(&_scrollDataItem->GetObject(), Engine::KeepPlace::Local);
        _item->SetActive(false);
    }
    _item = nullptr;
    _scrollDataItem = nullptr;
}

void ItemContainer::ForgetButtons() {
    for (const auto& button : SubjectsList) {
        // A button may have been destroyed in the meantime, which leaves its reference empty.
        if (button) button->UnregisterObserver(*this);
    }
    SubjectsList.clear();
}

// Needs an item here. Afterwards this container shows the copied object without listening to its
// buttons, because Hold registers none.
void ItemContainer::HandOver(ItemContainer& copy) {
    // Read first, because TakeItem replaces what the copy holds.
    Engine::SceneObject* copiedItem = copy.GetItem();
    ForgetButtons();
    copy.ForgetButtons();
    copy.TakeItem(*_scrollDataItem);
    Hold(copiedItem);
}

// While a finger is down, TouchFail only means that nothing has been decided yet. A noted tap or a
// move ends this.
bool ItemContainer::IsTapping() const {
    return _touchState == States::TouchStart && _touchSubState == SubStates::TouchFail;
}

bool ItemContainer::CanTouchStart() const {
    return _touchState != States::TouchMove && CanTouchMove();
}

bool ItemContainer::CanTouchMove() const {
    // If CanTouchEnd fails without an animation, a controller has reported movement, so the
    // pointer is set when it is used here. AllowInputOnControllerMove permits starting and moving,
    // but not a tap at the end.
    return CanTouchEnd() || (!IsAnimating && _scrollController->AllowInputOnControllerMove);
}

bool ItemContainer::CanTouchEnd() const {
    return !IsAnimating && !(_scrollController && _scrollController->IsItemControllerMoved());
}

Vector3 ItemContainer::GetTouchedPlace(const TouchEvent& evt, float depth) const {
    return AssignedCamera->ScreenToWorld({evt.Position, depth});
}

bool ItemContainer::OnTouchBegan(const TouchEvent& evt) {
    // A second finger is refused while the first is down.
    if (!AssignedCamera || _touchState == States::TouchStart || !CanTouchStart()) return false;
    _touchState = States::TouchStart;
    Vector3 position = GetTransform().GetPosition();
    _screenPoint = AssignedCamera->WorldToScreen(position);
    // Uses the container's own depth, so that the offset compares two points at the same distance
    // from the camera.
    _offSet = position - GetTouchedPlace(evt, _screenPoint.z);
    _lastTouchedPosition = _currentTouchedPosition = GetTouchedPlace(evt);
    _touchBegin = evt.Position;
    // Sent last, when everything that observers may read has been set.
    NotifyObservers({});
    return true;
}

void ItemContainer::OnTouchMoved(const TouchEvent& evt) {
    if (MoveThreshold <= 0 || !CanTouchMove()) return;
    Vector2 way = evt.Position - _touchBegin;
    Vector2 share{way.x / static_cast<float>(Screen::Width), way.y / static_cast<float>(Screen::Height)};
    // The mean of both shares counts. On a screen of 1000 by 2000, a way of 100 by 100 gives (0.1
    // + 0.05) / 2 = 0.075, while 100 straight across gives only 0.05.
    if ((std::abs(share.x) + std::abs(share.y)) / 2 <= MoveThreshold) return;
    _touchState = States::TouchMove;
    _currentTouchedPosition = GetTouchedPlace(evt);
}

void ItemContainer::OnTouchEnded(const TouchEvent& evt) {
    _currentTouchedPosition = GetTouchedPlace(evt);
    // Has to precede EndTouch, which overwrites the TouchStart state that a tap needs.
    if (CanTouchEnd()) CheckEndTapAction(evt);
    EndTouch(evt);
}

void ItemContainer::EndTouch(const TouchEvent& evt) {
    _touchState = States::TouchEnd;
    // A cancelled touch is never a tap, even if one was just noted.
    if (evt.Phase == TouchInput::TouchPhase::Cancelled) _touchSubState = SubStates::TouchFail;
    NotifyObservers({});
    // The result can be read only during the notification; afterwards both states are reset for
    // the next touch.
    _touchSubState = SubStates::TouchFail;
    _touchState = States::TouchFail;
}

void ItemContainer::CheckEndTapAction(const TouchEvent& evt) {
    auto isHere = [this](const TouchInput::TouchHit& hit) { return hit.IsOn(&GetObject()); };
    if (!IsTapping()) return;
    if (std::ranges::none_of(TouchManager::GetInstance().GetRaycastHitsList(evt.FingerId), isHere)) return;
    if (_scrollDataItem) Audio::AudioManager::PlayEffect(_scrollDataItem->SfxTap);
    _touchSubState = SubStates::TouchTap;
}

void ItemContainer::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    auto* button = dynamic_cast<UIButton*>(&subject);
    auto state = args.As<ButtonComponentState>();
    // Idle needs no answer, and without button detection the item's buttons are ignored.
    if (!_detectButtons || !button || !state || *state == ButtonComponentState::ButtonIdle) return;
    // Each step of a press follows the rule for the same step of a touch, so a button can't fire
    // once the list has moved.
    bool isAllowed = *state == ButtonComponentState::ButtonDown   ? CanTouchStart()
                     : *state == ButtonComponentState::ButtonUp   ? CanTouchMove()
                     : *state == ButtonComponentState::ButtonFire ? CanTouchEnd()
                                                                  : true;
    // Observers get the button instead of its state and ask it themselves. A refused press is
    // cancelled, so that the button doesn't stay pressed.
    isAllowed ? NotifyObservers(Value::Object(Engine::Ref<UIButton>(button))) : button->CancelButton();
}

}  // namespace Vexly::UI::Scrollers
