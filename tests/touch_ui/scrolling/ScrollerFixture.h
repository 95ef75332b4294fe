/*
 * Builds a small list with its touch surface from JSON and offers the means to drive and measure
 * it. CreateTray reads the objects, sets both ends of the view, attaches them, hands over the
 * items and then registers a Diary, so Tray, Surface and Told can be used only after it has run.
 * Tests then touch or play frames, let Wait run until the list rests, and compare Take, PlaceOf or
 * GetItems with what they expect.
 */
#pragma once

#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "toolkit/touch/TouchFixture.h"
#include "touch_ui/TouchUi.h"
#include "touch_ui/scrolling/ItemManager.h"

namespace Vexly::UI::Scrollers {

/// Writes down what a scroller tells.
class Diary : public ItemManager {
public:
    // Empties the diary while reading it, so a call gives only what was noted since the one
    // before.
    std::string Take() { return std::exchange(_told, {}); }

protected:
    void OnItemTouchBegin(ItemContainer& c) override { Note("begin " + c.GetItemID()); }
    void OnItemTouchTap(ItemContainer& c) override { Note("tap " + c.GetItemID()); }
    void OnItemTouchDrag(ItemContainer& c) override { Note("drag " + c.GetItemID()); }
    void OnItemTouchDrop(ItemContainer& c) override { Note("drop " + c.GetItemID()); }
    void OnItemTouchCancel(ItemContainer& c) override { Note("cancel " + c.GetItemID()); }
    void OnButtonFire(Components::UIButton& b) override { Note("fire " + b.GetName()); }
    // The one notice that is also passed on to ItemManager; the other overrides put a note in
    // place of the base's answer.
    void OnScrollTouchMove(ScrollTouchController& touch) override {
        ItemManager::OnScrollTouchMove(touch);
        Note("move");
    }
    void OnScrollTouchEnd(ScrollTouchController&) override { Note("end"); }
    void OnScrollTouchCancel(ScrollTouchController&) override { Note("untouched"); }
    void OnScrollSelectItem(ScrollDataItem* item) override { Note("select " + item->GetItemID()); }
    void OnItemSnap(ScrollDataItem* item) override { Note("snap " + item->GetItemID()); }
    void OnScrollStarted(ScrollDataItem*) override { Note("start"); }
    void OnScrollFinished() override { Note("finish"); }

private:
    // Notes are joined by a comma and a space, so two of them read "start, finish".
    void Note(const std::string& what) { _told += (_told.empty() ? "" : ", ") + what; }

    std::string _told;
};

/// Lists through the middle of the screen. Places are along the list, with 0 in the middle. Items have the
/// ids "0", "1" and so on, are 100 long and wide, and stand 50 apart.
class ScrollerTest : public TouchInput::TouchWorldTest {
protected:
    ScrollerTest() { TouchUi::RegisterTouchUiTypes(); }

    /// `settings` are fields of the scroller in JSON, each with a comma behind it.
    template <class Item = ScrollDataItem>
    void CreateTray(int itemCount, float viewLength, const std::string& settings = "",
                    const std::string& type = "ScrollItemController") {
        // The text is put together around the arguments: settings stand inside the scroller's own
        // braces, Beside after them in the list of components. That is why the one ends with a
        // comma and the other begins with one.
        std::string document = R"({"name": "Tray", "components": [
            {"type": ")" + type +
                               R"(", )" + settings + R"(
             "BeginClippingPoint": "#Tray/Begin", "EndClippingPoint": "#Tray/End"})" +
                               Beside + R"(],
            "children": [
                {"name": "Begin"}, {"name": "End"}, {"name": "Pivot", "transform": {"position": [200, 0]}},
                {"name": "Manager", "components": [{"type": "DraggableItemContainerManager"}]},
                {"name": "Surface", "components": [
                    {"type": "BoxCollider", "size": [700, 700, 1]},
                    {"type": "ScrollTouchController", "ScrollItemController": "#Tray"}]}]})";
        Engine::SceneObject* tray = Engine::SceneReader::ReadObject(Engine::ParseJson(document), "Tray");
        // Has to be set before At is called below, which asks it whether the list is vertical.
        Tray = tray->Get<ScrollItemController>();
        Surface = tray->FindChild("Surface")->Get<ScrollTouchController>();
        Surface->AssignedCamera = Camera;
        Surface->GetTransform().SetLocalPosition({0, 0, -10});
        // With a view length of 300 the ends lie at -150 and 150. In a vertical list Begin is then
        // at y = 150, the upper end.
        tray->FindChild("Begin")->GetTransform().SetLocalPosition(At(-viewLength / 2));
        tray->FindChild("End")->GetTransform().SetLocalPosition(At(viewLength / 2));
        Engine::Lifecycle::Attach({tray}, Engine::Scenes::GetActive());
        Tray->SetScrollData(&CreateItems<Item>(itemCount));
        // Goes through the containers only after the data is set, and gives them the same camera
        // as the surface.
        for (const auto& container : Tray->ItemContainers) container->AssignedCamera = Camera;
        Told = &Engine::SceneObject::Create("Diary").Add<Diary>();
        // Registered after the data is set, so the diary misses what is told during SetScrollData
        // but can hold what is told in the frame played next.
        Tray->RegisterObserver(*Told);
        Play(1);
    }

    // Makes a parent with one child for each item, and below that child the object to be
    // displayed. The ScrollData joins the parent last, when the items are already there. A count
    // of 0 gives data without items.
    template <class Item = ScrollDataItem>
    static ScrollData& CreateItems(int count) {
        Engine::SceneObject& items = Engine::SceneObject::Create("Items");
        for (int i = 0; i < count; ++i) {
            // Item 0 is named "ItemA" and item 1 "ItemB", while the ids are the numbers
            // themselves.
            std::string name = std::string("Item") + static_cast<char>('A' + i);
            auto& item = Engine::SceneObject::Create(name, &items).Add<Item>();
            item.SetItemID(std::to_string(i));
            Engine::SceneObject& shown = Engine::SceneObject::Create("Shown", &item.GetObject());
            shown.Add<Engine::BoxCollider>().SetSize({100, 100, 1});
            item.ToBeDisplayed = shown;
        }
        return items.Add<ScrollData>();
    }

    // Places grow to the right, or downwards in a vertical list: 50 becomes {50, 0} or {0, -50}.
    Engine::Vector2 At(float place) const {
        return Tray->IsVertical ? Engine::Vector2{0, -place} : Engine::Vector2{place, 0};
    }
    /// Where the item's container stands.
    float PlaceOf(int item) const {
        const ItemContainer& container = *Tray->ItemContainers[Tray->GetItemContainerIndex(item)];
        // Doesn't stop the test: if the container shows another item, the failure is recorded and
        // the container's place is returned all the same.
        EXPECT_EQ(container.ReferenceIndex, item) << "No container shows the item";
        return Tray->GetPlace(container);
    }
    /// The items in the order of their containers.
    std::vector<int> GetItems() const {
        std::vector<int> items;
        for (const auto& container : Tray->ItemContainers) items.push_back(container->ReferenceIndex);
        return items;
    }
    /// Until the list stands still.
    void Wait() {
        // Plays at most 600 frames, so a list that doesn't come to rest fails the check below
        // instead of hanging the test.
        for (int i = 0; i < 600 && Tray->IsScrolling(); ++i) Play(1);
        EXPECT_FALSE(Tray->IsScrolling());
    }

    /// Further components of the tray in JSON, each with a comma before it.
    std::string Beside;
    Engine::Ref<ScrollItemController> Tray;
    Engine::Ref<ScrollTouchController> Surface;
    Engine::Ref<Diary> Told;
};

}  // namespace Vexly::UI::Scrollers
