#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/text/TextMesh.h"
#include "touch_ui/scrolling/ItemManager.h"
#include "touch_ui/scrolling/ScrollItemAssetManager.h"

/// Four trays of paints, one for each way in which a list can run and end.
namespace ScrollSample {

/// A tapped paint comes to the middle of its tray and colours the splash.
class PaintTray : public Vexly::UI::Scrollers::ItemManager {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    using ItemContainer = Vexly::UI::Scrollers::ItemContainer;
    using ScrollDataItem = Vexly::UI::Scrollers::ScrollDataItem;
    using ScrollTouchController = Vexly::UI::Scrollers::ScrollTouchController;

    void OnItemTouchBegin(ItemContainer& container) override { Tell("touches", container.GetItemID()); }
    void OnItemTouchTap(ItemContainer& container) override;
    /// It becomes a dab on the desk.
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnItemTouchCancel(ItemContainer& container) override { Tell("leaves", container.GetItemID()); }
    void OnScrollTouchEnd(ScrollTouchController&) override { Tell("is let go"); }
    void OnScrollSelectItem(ScrollDataItem* item) override { Tell("selects", item->GetItemID()); }
    void OnItemSnap(ScrollDataItem* item) override { Tell("snaps to", item->GetItemID()); }
    void OnScrollStarted(ScrollDataItem* item) override { Tell("sets out from", item->GetItemID()); }
    void OnScrollFinished() override { Tell("stands still"); }

private:
    void Tell(const std::string& what, const std::string& item = "") const;

    Engine::Ref<Engine::SpriteRenderer> _splash;
};

/// Knows how a paint looks outside its tray.
class PaintPots : public Vexly::UI::Scrollers::ScrollItemAssetManager {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    Engine::SceneObject* OnLoadDropItem(const std::string& itemId) override;

private:
    Engine::Ref<Engine::SceneObject> _paints;
};

/// Tells what happens to the items of a draggable list and their buttons, on labels or in the log.
class DraggableScrollItemControllerModuleExample : public Vexly::UI::Scrollers::ItemManager {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    using ItemContainer = Vexly::UI::Scrollers::ItemContainer;
    using UIButton = Vexly::UI::Components::UIButton;

    void OnButtonDown(UIButton& button) override { TellButton("Button Down: ", "OnButtonDown", button); }
    void OnButtonUp(UIButton& button) override { TellButton("Button Up: ", "OnButtonUp", button); }
    void OnButtonFire(UIButton& button) override { TellButton("Button Tap: ", "OnButtonTap", button); }
    void OnScrollTouchMove(Vexly::UI::Scrollers::ScrollTouchController& touch) override;
    void OnItemTouchBegin(ItemContainer& container) override;
    void OnItemTouchTap(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;

private:
    void TellItem(const std::string& label, const std::string& line);
    void TellButton(const std::string& label, const std::string& hook, const UIButton& button);

    Engine::Ref<Engine::TextMesh> _selectedItemId;
    Engine::Ref<Engine::TextMesh> _selectedButtonId;
    bool _isScrolling = false;
};

void Register();

}  // namespace ScrollSample
