/*
 * Turns the notifications of scrollers into calls of virtual hooks. OnNotify unpacks the payload
 * and passes it to a Hear method, which reads the state of the touch, item, button or list and
 * picks the hook. Two fields carry over between notifications: the kind of the latest item touch,
 * which helps decide whether a list touch ends as cancelled, and the held button, which a scroll
 * cancels.
 */
#include "touch_ui/scrolling/ItemManager.h"

namespace Vexly::UI::Scrollers {

using Components::UIButton;
using Engine::Ref;

void ItemManager::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("ScrollData", _scrollData);
}

void ItemManager::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    auto* scroller = dynamic_cast<BaseItemController*>(&subject);
    if (!scroller) return;
    if (auto touch = args.As<Ref<ScrollTouchController>>()) HearTouch(**touch);
    if (auto container = args.As<Ref<ItemContainer>>()) HearItem(**container);
    if (auto button = args.As<Ref<UIButton>>()) HearButton(**button);
    if (auto state = args.As<ScrollItemNotifyState>()) HearScroll(*scroller, *state);
}

void ItemManager::HearTouch(ScrollTouchController& touch) {
    using enum ScrollTouchStates;
    bool isScroll = touch.GetTouchSubState() == ScrollTouchSubStates::TouchScroll;
    if (touch.GetTouchState() == TouchStart) {
        // Forgets the item touch of the gesture before. Otherwise an old tap would keep a touch
        // that meets no item from ending in OnScrollTouchCancel.
        _lastItemTouch = ItemContainerTouchSubStates::TouchFail;
        OnScrollTouchBegin(touch);
    } else if (touch.GetTouchState() == TouchMove && isScroll) {
        OnScrollTouchMove(touch);
    } else if (touch.GetTouchState() == TouchEnd && isScroll) {
        OnScrollTouchEnd(touch);
    } else if (touch.GetTouchState() == TouchEnd &&
               _lastItemTouch == ItemContainerTouchSubStates::TouchFail) {
        // Reached when the touch did not scroll and no item has reported a tap or drag since it
        // began.
        OnScrollTouchCancel(touch);
    }
}

void ItemManager::HearItem(ItemContainer& container) {
    using enum ItemContainerTouchStates;
    _lastItemTouch = container.GetTouchSubState();
    bool isDrag = _lastItemTouch == ItemContainerTouchSubStates::TouchDrag;
    bool isTap = _lastItemTouch == ItemContainerTouchSubStates::TouchTap;
    switch (container.GetTouchState()) {
        case TouchStart:
            return OnItemTouchBegin(container);
        case TouchMove:
            return isDrag ? OnItemTouchDrag(container) : void();
        case TouchEnd:
            return isDrag  ? OnItemTouchDrop(container)
                   : isTap ? OnItemTouchTap(container)
                           : OnItemTouchCancel(container);
        default:
            return;
    }
}

void ItemManager::HearButton(UIButton& button) {
    using enum TouchInput::Components::ButtonComponentState;
    switch (button.GetButtonComponentState()) {
        case ButtonDown:
            return OnButtonDown(button);
        case ButtonUp:
        case ButtonCancel:
            return OnButtonUp(button);
        case ButtonFire:
            // Cleared here and not in the hook, so that a scroll after the firing cancels nothing,
            // even if an override leaves out the base method.
            _downButton = nullptr;
            return OnButtonFire(button);
        case ButtonIdle:
            return;
    }
}

void ItemManager::HearScroll(BaseItemController& scroller, ScrollItemNotifyState state) {
    using enum ScrollItemNotifyState;
    switch (state) {
        case ItemSelected:
            return OnScrollSelectItem(scroller.GetSelectedComponent());
        case ItemSnapped:
            return OnItemSnap(scroller.GetSelectedComponent());
        case ScrollStarted:
            return OnScrollStarted(scroller.GetSelectedComponent());
        case ScrollFinished:
            return OnScrollFinished();
    }
}

void ItemManager::OnScrollTouchMove(ScrollTouchController&) {
    // The field is emptied before CancelButton runs, so that further moves, or a move heard during
    // the cancelling, do not cancel the same button twice.
    if (auto button = std::exchange(_downButton, nullptr)) button->CancelButton();
}

}  // namespace Vexly::UI::Scrollers
