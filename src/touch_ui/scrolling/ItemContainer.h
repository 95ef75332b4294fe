#pragma once

#include <memory>

#include "core/patterns/Observer.h"
#include "engine/drawing/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/scrolling/ScrollDataItem.h"

namespace Vexly::UI::Scrollers {

class BaseItemController;

enum class ItemContainerTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };
/// What the touch turned out to be.
enum class ItemContainerTouchSubStates { TouchFail, TouchTap, TouchDrag };

/// One of the places of a scroller, through which its items pass. It tells its observers of touches without
/// arguments, and of buttons inside the item with the button, as a Ref<UIButton>.
class ItemContainer : public Patterns::Observer::SubjectObserver, public TouchInput::ITouchable {
public:
    /// Which item of the list it holds.
    int ReferenceIndex = 0;
    /// Where it stands along the list while nothing has scrolled.
    float RestPlace = 0;
    /// Screen positions become places through it. The camera of the user interface unless set.
    Engine::Ref<Engine::Camera> AssignedCamera;
    /// Refuses every touch meanwhile.
    bool IsAnimating = false;
    /// How far a finger has to move before the container takes note, as a share of the screen. It never does
    /// with 0.
    float MoveThreshold = 0;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    BaseItemController* GetScrollController() const { return _scrollController.Get(); }
    void SetScrollController(BaseItemController* controller);
    Engine::BoxCollider& GetCollider() const { return *GetObject().Get<Engine::BoxCollider>(); }

    ScrollDataItem* GetScrollDataItem() const { return _scrollDataItem.Get(); }
    /// What the item shows stands here from then on, and its buttons are heard.
    void TakeItem(ScrollDataItem& item);
    /// Gives what is shown back to its item, hidden.
    void ReleaseItem();
    /// The copy of this container shows the item itself from then on, and this one what was copied of it.
    void HandOver(ItemContainer& copy);
    /// What the item shows, while it is here.
    Engine::SceneObject* GetItem() const { return _item.Get(); }
    /// Of the item; empty without one.
    std::string GetItemID() const { return _scrollDataItem ? _scrollDataItem->GetItemID() : ""; }

    void SetTouchPriority(TouchInput::TouchPriority priority);
    void SetHandleMultipleTouch(bool handleMultipleTouch) { _handleMultipleTouch = handleMultipleTouch; }
    /// Lets touches through to buttons inside the item.
    void SetDetectButtons(bool detectButtons);
    bool IsDetectingButtons() const { return _detectButtons; }

    ItemContainerTouchStates GetTouchState() const { return _touchState; }
    ItemContainerTouchSubStates GetTouchSubState() const { return _touchSubState; }
    /// Pressed, and still on the way to a tap.
    bool IsTapping() const;
    /// Under the finger.
    Engine::Vector3 GetCurrentTouchedPosition() const { return _currentTouchedPosition; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

protected:
    // Once the list has moved under a finger, that finger can't tap any more.

    bool CanTouchStart() const;
    bool CanTouchMove() const;
    bool CanTouchEnd() const;
    /// Notes a tap, if the finger that lifts is still on the container.
    void CheckEndTapAction(const TouchInput::TouchEvent& evt);
    void EndTouch(const TouchInput::TouchEvent& evt);
    void CancelTouches() const;
    Engine::Vector3 GetTouchedPlace(const TouchInput::TouchEvent& evt, float depth = 0) const;

    ItemContainerTouchStates _touchState = ItemContainerTouchStates::TouchEnd;
    ItemContainerTouchSubStates _touchSubState = ItemContainerTouchSubStates::TouchFail;
    /// From the finger to the container, when it came down.
    Engine::Vector3 _offSet;
    /// The container on the screen, when the finger came down.
    Engine::Vector3 _screenPoint;
    Engine::Vector3 _lastTouchedPosition;
    Engine::Vector3 _currentTouchedPosition;

private:
    void RegisterTouchComponent();
    const std::shared_ptr<TouchInput::TouchHandler>& GetTouchHandler() const;
    void Hold(Engine::SceneObject* item);
    void ForgetButtons();

    Engine::Ref<BaseItemController> _scrollController;
    Engine::Ref<ScrollDataItem> _scrollDataItem;
    Engine::Ref<Engine::SceneObject> _item;
    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;
    bool _handleMultipleTouch = true;
    bool _detectButtons = false;
    std::unique_ptr<TouchInput::Components::TouchableComponent> _touchableComponent;
    Engine::Vector2 _touchBegin;
};

}  // namespace Vexly::UI::Scrollers
