#pragma once

#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/scrolling/ScrollTouchController.h"

namespace Vexly::UI::Scrollers {

/// Makes hooks of what the scrollers in its SubjectsList tell. Trays and lists derive from it:
///     void Palette::OnItemTouchTap(ItemContainer& container) { Choose(container.GetItemID()); }
class ItemManager : public Patterns::Observer::SubjectObserver {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    ScrollData* GetScrollData() const { return _scrollData.Get(); }

protected:
    // A finger on an item.

    virtual void OnItemTouchBegin(ItemContainer&) {}
    virtual void OnItemTouchTap(ItemContainer&) {}
    /// The item follows the finger out of the list, and is dropped in the end.
    virtual void OnItemTouchDrag(ItemContainer&) {}
    virtual void OnItemTouchDrop(ItemContainer&) {}
    /// The touch became a scroll, or was taken away.
    virtual void OnItemTouchCancel(ItemContainer&) {}

    // A button within an item. A held one is cancelled when the list scrolls; overrides call these, too.

    virtual void OnButtonDown(Components::UIButton& button) { _downButton = button; }
    virtual void OnButtonUp(Components::UIButton&) { _downButton = nullptr; }
    virtual void OnButtonFire(Components::UIButton&) {}

    // A finger on the list.

    virtual void OnScrollTouchBegin(ScrollTouchController&) {}
    virtual void OnScrollTouchMove(ScrollTouchController& touch);
    virtual void OnScrollTouchEnd(ScrollTouchController&) {}
    /// It neither scrolled nor tapped an item.
    virtual void OnScrollTouchCancel(ScrollTouchController&) {}

    // The list, whoever moves it, with its selected item.

    virtual void OnScrollSelectItem(ScrollDataItem*) {}
    virtual void OnItemSnap(ScrollDataItem*) {}
    virtual void OnScrollStarted(ScrollDataItem*) {}
    virtual void OnScrollFinished() {}

private:
    void HearTouch(ScrollTouchController& touch);
    void HearItem(ItemContainer& container);
    void HearButton(Components::UIButton& button);
    void HearScroll(BaseItemController& scroller, ScrollItemNotifyState state);

    Engine::Ref<ScrollData> _scrollData;
    Engine::Ref<Components::UIButton> _downButton;
    /// What the latest touch on an item was, within the present touch on the list.
    ItemContainerTouchSubStates _lastItemTouch = ItemContainerTouchSubStates::TouchFail;
};

}  // namespace Vexly::UI::Scrollers
