/*
 * Opens and closes an expandable layout element over a number of frames and checks its height, its
 * content, the events it sends and what happens to the selection. The fixture builds one element
 * with a content box 40 high and writes down each opened and closed event. Later tests put that
 * element into a scrolling list or connect it with a toggle and a sign through a
 * VUIExpandableSection. Fields are set while the owning object is inactive, so components find
 * them filled when they first become active.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/CanvasText.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "flow_ui/FieldSetter.h"
#include "flow_ui/sections/VUIExpandableSection.h"

namespace Vexly::UI {

using Engine::Ref;
using Engine::SetField;

class ExpandableTest : public Engine::CanvasTest {
protected:
    void SetUp() override {
        CanvasTest::SetUp();
        Engine::SceneObject& object = AddBox(Root(), {}, {50, 10}).GetObject();
        object.Add<Engine::VerticalLayoutGroup>();
        Content = &AddBox(object, {}, {50, 40}).GetObject();
        // Inactive until the fields and listeners below are in place. Otherwise the element would
        // start without its content, and its first closed event would go unheard.
        object.SetActive(false);
        object.Add<Utilities::CanvasElementEvents>();
        Element = &object.Add<VUIExpandableLayoutElement>();
        SetField(*Element, "_matchContentHeight", true);
        SetField(*Element, "_toggleObjects", std::vector{Ref(*Content)});
        Element->Opened.Add([this] { Heard += "opened "; });
        Element->Closed.Add([this] { Heard += "closed "; });
        object.SetActive(true);
    }

    VUIExpandableLayoutElement* Element = nullptr;
    Engine::SceneObject* Content = nullptr;
    std::string Heard;
};

TEST_F(ExpandableTest, ItIsAsHighAsItsContentWhileItIsOpen) {
    Play(2);
    EXPECT_FALSE(Content->IsActive());
    Element->Open();
    EXPECT_TRUE(Content->IsActive());
    // Eight frames end in the middle of the movement, so the height has to be strictly between 0
    // and 40. Ten more bring it to exactly 40.
    Play(8);
    EXPECT_GT(Element->GetPreferredHeight(), 0);
    EXPECT_LT(Element->GetPreferredHeight(), 40);
    Play(10);
    EXPECT_TRUE(Element->IsOpen());
    EXPECT_EQ(Element->GetPreferredHeight(), 40);
    Element->Close();
    Play(20);
    EXPECT_TRUE(Element->IsClosed());
    EXPECT_FALSE(Content->IsActive());
    // The first "closed" comes from the start, before the test has called anything. The other two
    // answer Open and Close.
    EXPECT_EQ(Heard, "closed opened closed ");
}

TEST_F(ExpandableTest, WhatClosesTakesOnlyItsOwnSelectionAlong) {
    auto& inside = AddBox(*Content, {}, {10, 10}).GetObject().Add<VUIToggleButton>();
    auto& outside = AddBox(Root(), {}, {10, 10}).GetObject().Add<VUIToggleButton>();
    // The first round selects a button within the content, which goes inactive on closing, so
    // nothing stays selected. The second selects one outside, and that selection must survive the
    // same closing.
    for (auto* selected : {&inside, &outside}) {
        Element->Open();
        Play(20);
        Events->SetSelected(&selected->GetObject());
        Element->Close();
        Play(20);
        EXPECT_EQ(Events->GetSelected(), selected == &outside ? &outside.GetObject() : nullptr);
    }
}

TEST_F(ExpandableTest, ItIsRightTheFirstTimeAndTheListShowsIt) {
    Engine::Rectangle& window = AddBox(Root(), {}, {50, 40});
    auto& scroll = window.GetObject().Add<Engine::CanvasScrollView>();
    Engine::Rectangle& list = AddBox(window.GetObject(), {}, {50, 0});
    scroll.SetContent(&list);
    list.GetObject().Add<Engine::VerticalLayoutGroup>();
    list.GetObject().Add<Engine::ContentSizeFitter>();
    auto& toggle = AddBox(list.GetObject(), {}, {50, 30}).GetObject().Add<VUIToggleButton>();
    Element->GetObject().SetParent(&list.GetObject(), Engine::KeepPlace::Local);
    // The width grows from 0 to 50 along with the height. Text wraps differently at each width, so
    // a height measured while the element is still narrow would be wrong for the open state.
    SetField(*Element, "_closedWidth", 0.0f);
    SetField(*Element, "_openedWidth", 50.0f);
    auto& text = Content->Add<Engine::CanvasText>();
    text.SetText("A B C D E F");
    Engine::SceneObject& section = Engine::SceneObject::Create("Section", &list.GetObject());
    section.SetActive(false);
    auto& expanding = section.Add<VUIExpandableSection>();
    SetField(expanding, "_expandable", Ref(*Element));
    SetField(expanding, "_toggle", Ref(toggle));
    section.SetActive(true);
    Play(2);
    toggle.SetOn(true);
    Play(20);
    float height = Element->GetPreferredHeight();
    EXPECT_EQ(height, Engine::Layout::GetPreferredSize(text.GetRectangle(), Engine::Axis::Vertical));
    // The window is 40 high around the origin, so its upper edge is at y = 20. The toggle alone
    // takes 30, and with the opened text the section no longer fits, so the toggle's top has to
    // sit at that edge.
    EXPECT_NEAR(toggle.GetObject().Get<Engine::Rectangle>()->GetWorldBounds().max.y, 20, 0.1f)
        << "what is higher than the window is seen from its top";
}

TEST_F(ExpandableTest, AToggleOpensItAndTurnsTheSign) {
    Engine::SceneObject& object = Engine::SceneObject::Create("Section");
    object.SetActive(false);
    auto& toggle = AddBox(Root(), {}, {10, 10}).GetObject().Add<VUIToggleButton>();
    auto& sign = AddImage(Root(), {}, {5, 5}, Engine::Red);
    auto& swapper = sign.GetObject().Add<Utilities::SpriteSwapper>();
    std::vector<std::shared_ptr<Engine::Sprite>> sprites;
    // Each sprite is an object of its own, so comparing pointers tells which of the three is
    // shown.
    for (int i = 0; i < 3; ++i)
        sprites.push_back(std::make_shared<Engine::Sprite>(std::make_shared<Engine::Texture>(2, 2)));
    SetField(swapper, "_image", Ref<Engine::CanvasImage>(sign));
    SetField(swapper, "_sprites", sprites);
    auto& section = object.Add<VUIExpandableSection>();
    SetField(section, "_expandable", Ref(*Element));
    SetField(section, "_toggle", Ref(toggle));
    SetField(section, "_stateIndicator", Ref(swapper));
    object.SetActive(true);
    toggle.SetOn(true);
    Play(20);
    EXPECT_TRUE(Element->IsOpen());
    toggle.SetOn(false);
    Play(20);
    EXPECT_TRUE(Element->IsClosed());
    EXPECT_EQ(sign.GetSprite(), sprites[2]);
    // The swapper goes round: Next leads from the last sprite to the first, and Previous from the
    // first back to the last.
    swapper.Next();
    EXPECT_EQ(sign.GetSprite(), sprites[0]);
    swapper.Previous();
    EXPECT_EQ(sign.GetSprite(), sprites[2]);
}

}  // namespace Vexly::UI
