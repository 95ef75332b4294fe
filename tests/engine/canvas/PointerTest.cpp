/*
 * Plays fingers and keys against controls on a canvas and checks what the controls are told, which
 * one is selected, and how scroll views, toggles, buttons and sliders respond. Input is set
 * through the fixture's helpers, which also play the frames in which it is handled. Pointer tests
 * mostly read a diary of events, in order; key tests look at the event system's selection. New
 * controls usually get a frame before the first press.
 */
#include <gmock/gmock.h>

#include "engine/canvas/CanvasButton.h"
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasMask.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/CanvasSlider.h"
#include "engine/canvas/CanvasToggle.h"

namespace Engine {

namespace {

/// Writes down what it is told.
class Diary : public Selectable {
public:
    void OnPointerEnter(const PointerEvent&) override { Add("enter"); }
    void OnPointerExit(const PointerEvent&) override { Add("exit"); }
    void OnPointerDown(const PointerEvent&) override { Add("down"); }
    void OnPointerUp(const PointerEvent& event) override { Add(event.IsDragging ? "up-dragging" : "up"); }
    void OnPointerClick(const PointerEvent&) override { Add("click"); }
    void OnSelected() override { Add("selected"); }
    void OnDeselected() override { Add("deselected"); }
    void OnSubmit() override { Add("submit"); }

    // Empties the diary too, so a check sees only what came after the last one.
    std::string TakeText() { return std::exchange(_text, {}); }

private:
    void Add(const std::string& word) { _text += (_text.empty() ? "" : " ") + word; }
    std::string _text;
};

}  // namespace

class CanvasPointerTest : public CanvasTest {
protected:
    Diary& AddDiary(SceneObject& parent, Vector2 offset, Vector2 size = {10, 10}) {
        auto& diary = AddImage(parent, offset, size, Red).GetObject().Add<Diary>();
        Play(1);
        return diary;
    }
    // Plays no frame, unlike AddDiary.
    Selectable& AddControl(Vector2 offset) {
        return AddImage(Root(), offset, {10, 10}, Red).GetObject().Add<Selectable>();
    }
};

TEST_F(CanvasPointerTest, ATapIsAClickOnlyWhereItBegan) {
    Diary& diary = AddDiary(Root(), {});
    PressAt({});
    ReleaseAt({});
    // The exit belongs to the release: a lifted finger is over nothing any more.
    EXPECT_EQ(diary.TakeText(), "enter down up click exit");
    PressAt({});
    MoveTo({20, 0});
    ReleaseAt({20, 0});
    EXPECT_EQ(diary.TakeText(), "enter down exit up");
    PressAt({20, 0});
    MoveTo({});
    ReleaseAt({});
    // A finger that went down elsewhere does not even enter the control when it slides onto it.
    EXPECT_EQ(diary.TakeText(), "");
}

TEST_F(CanvasPointerTest, WhatScrollsAroundAControlTakesTheFingerOver) {
    Rectangle& window = AddBox(Root(), {}, {40, 40});
    auto& scroll = window.GetObject().Add<CanvasScrollView>();
    CanvasImage& content = AddImage(window.GetObject(), {}, {40, 100}, Green);
    scroll.SetContent(&content.GetRectangle());
    Diary& diary = AddDiary(content.GetObject(), {});
    // Position 1 shows the top of the content. Its middle, and the control with it, is then at 20
    // - 50 = -30, well below the finger.
    scroll.SetVerticalNormalizedPosition(1);
    PressAt({0, -5});
    MoveTo({0, -1});
    EXPECT_EQ(diary.TakeText(), "") << "the control has scrolled out of the finger's reach";
    ReleaseAt({0, -1});

    scroll.SetVerticalNormalizedPosition(0.5f);
    PressAt({0, -4});
    // The finger has moved 8 units, which is not yet a drag, so the control keeps it.
    MoveTo({0, 4});
    EXPECT_EQ(diary.TakeText(), "enter down");
    // At 11 units the scroll view takes over. The control gets its exit and up while the finger is
    // still down, and IsDragging tells it that this was no tap.
    MoveTo({0, 7});
    EXPECT_EQ(diary.TakeText(), "exit up-dragging");
    ReleaseAt({0, 7});
    EXPECT_EQ(diary.TakeText().find("click"), std::string::npos);
    // Pulling the content upwards shows what is further down, which lowers the position towards 0.
    EXPECT_LT(scroll.GetVerticalNormalizedPosition(), 0.5f);
}

TEST_F(CanvasPointerTest, OnlyWhatIsSeenAndReachableTakesFingers) {
    Rectangle& window = AddBox(Root(), {}, {20, 20});
    window.GetObject().Add<CanvasRectMask>();
    auto& group = window.GetObject().Add<CanvasGroup>();
    // The control reaches from 5 to 15, but the window ends at 10. So 12 is on the control and cut
    // off, while 8 is on both.
    Diary& diary = AddDiary(window.GetObject(), {10, 0});
    PressAt({12, 0});
    ReleaseAt({12, 0});
    EXPECT_EQ(diary.TakeText(), "") << "it is cut off there";
    PressAt({8, 0});
    EXPECT_EQ(diary.TakeText(), "enter down");
    ReleaseAt({8, 0});
    diary.TakeText();
    group.SetBlocksRaycasts(false);
    PressAt({8, 0});
    ReleaseAt({8, 0});
    EXPECT_EQ(diary.TakeText(), "");
}

TEST_F(CanvasPointerTest, AControlBelongsToItsFirstFinger) {
    Diary& diary = AddDiary(Root(), {});
    PressAt({});
    // A second finger on a held control adds neither a down nor an up, and lifting it does not end
    // the first finger's press.
    Input::Press(7, OnScreen({2, 0}));
    Play(1);
    Input::Release(7, OnScreen({2, 0}));
    Play(1);
    ReleaseAt({});
    EXPECT_EQ(diary.TakeText(), "enter down up click exit");
}

TEST_F(CanvasPointerTest, AScreenThatClosesUnderAFingerUsesNothing) {
    Diary& diary = AddDiary(Root(), {});
    PressAt({});
    // No frame is played before the check: switching the event system off must itself send the
    // exit and up, without a click. The control is not left pressed, and the later release finds
    // nobody to tell.
    Events->GetObject().SetActive(false);
    EXPECT_EQ(diary.TakeText(), "enter down exit up");
    EXPECT_EQ(EventSystem::GetCurrent(), nullptr);
    ReleaseAt({});
    EXPECT_EQ(diary.TakeText(), "");
}

/// Else a child's next tap would count for nothing.
TEST_F(CanvasPointerTest, WhatIsMadeReadyOutOfSightHasNotClosed) {
    Play(60);
    SceneObject& hidden = SceneObject::Create("Hidden");
    hidden.Add<EventSystem>();
    // This one is switched off before it has lived through a frame, so it does not count as
    // closed. The one that has been running does, and at once.
    hidden.SetActive(false);
    Play(1);
    EXPECT_FALSE(EventSystem::HasJustClosed());
    Events->GetObject().SetActive(false);
    EXPECT_TRUE(EventSystem::HasJustClosed());
}

TEST_F(CanvasPointerTest, AButtonInAForbiddenGroupDoesNothing) {
    int clicks = 0;
    auto& button = AddImage(Root(), {}, {10, 10}, Red).GetObject().Add<CanvasButton>();
    button.Clicked.Add([&] { ++clicks; });
    auto& group = Root().Add<CanvasGroup>();
    Play(1);
    for (bool isAllowed : {true, false}) {
        group.SetInteractable(isAllowed);
        PressAt({});
        ReleaseAt({});
        button.OnSubmit();
        // While allowed, the tap and the submit count one each, which makes 2. The second round
        // must leave it at 2, for a forbidden group stops both ways in.
        EXPECT_EQ(clicks, 2) << isAllowed;
    }
}

TEST_F(CanvasPointerTest, KeysGoToTheNearestControlThatWay) {
    Selectable& left = AddControl({-20, 0});
    Selectable& middle = AddControl({0, 5});
    Selectable& right = AddControl({20, 0});
    Selectable& corner = AddControl({0, -25});
    Events->SetSelected(&left.GetObject());
    struct Row {
        Key key;
        const Selectable* reached;
    };
    // Direction counts for more than distance. Down from the middle control goes to the corner, 30
    // below, although the left and right ones are nearer and 5 lower, because they lie mostly to
    // the side. With nothing further that way, the selection stays.
    for (auto [key, reached] : {Row{Key::Left, &left},
                                {Key::Right, &middle},
                                {Key::Right, &right},
                                {Key::Right, &right},
                                {Key::Left, &middle},
                                {Key::Down, &corner}}) {
        PressKey(key);
        EXPECT_EQ(Events->GetSelected(), &reached->GetObject());
    }
}

TEST_F(CanvasPointerTest, WhoeverComesBackWithKeysStandsWhereTheyLeft) {
    AddControl({-20, 0});
    Selectable& right = AddControl({20, 0});
    auto comeBack = [&] {
        Events->GetObject().SetActive(false);
        Events->GetObject().SetActive(true);
        return Events->GetSelected();
    };
    Play(1);
    // With nothing selected, a key first has to pick a control to start from; the second press
    // makes sure the right one is reached.
    PressKey(Key::Right);
    PressKey(Key::Right);
    EXPECT_EQ(comeBack(), &right.GetObject());
    PressAt({20, 0});
    ReleaseAt({20, 0});
    // A tap takes the selection away, and coming back after it does not restore one.
    EXPECT_EQ(Events->GetSelected(), nullptr);
    EXPECT_EQ(comeBack(), nullptr) << "fingers need no selection";
    // The first key after a tap only brings the selection back. Had it moved as well, the left
    // control would be selected.
    PressKey(Key::Left);
    EXPECT_EQ(Events->GetSelected(), &right.GetObject());
}

TEST_F(CanvasPointerTest, AHeldKeyRepeats) {
    for (float x : {-28.0f, -14.0f, 0.0f, 14.0f, 28.0f}) AddControl({x, 0});
    Events->GetObject().Add<InputModule>();
    Play(1);
    Input::PressKey(Key::Right);
    Play(25);
    const SceneObject* first = Events->GetSelected();
    EXPECT_EQ(first->GetTransform().GetPosition().x, -28) << "at first it waits";
    Play(35);
    Input::ReleaseKey(Key::Right);
    Play(10);
    // Only a lower bound: how many repeats fit into the frames is left open, but there must be at
    // least one.
    EXPECT_GE(Events->GetSelected()->GetTransform().GetPosition().x, -14);
}

TEST_F(CanvasPointerTest, TheSubmitKeyIsSeenAndLeavesNoTrace) {
    auto& button = AddImage(Root(), {}, {10, 10}, Red).GetObject().Add<CanvasButton>();
    button.SetTargetGraphic(button.GetObject().Get<CanvasGraphic>());
    auto tint = [&] { return button.GetTargetGraphic()->GetCrossFadeTint(); };
    Play(1);
    Events->SetSelected(&button.GetObject());
    Play(10);
    Input::PressKey(Key::Submit);
    Play(6);
    // The key is never released in this test. The button darkens for a moment and then returns to
    // its highlighted colour by itself.
    EXPECT_LT(tint().r, button.GetColors().Highlighted.r);
    Play(10);
    EXPECT_EQ(tint(), button.GetColors().Highlighted);
}

TEST_F(CanvasPointerTest, KeysReadATextToItsEnd) {
    Rectangle& window = AddBox(Root(), {}, {40, 30});
    auto& scroll = window.GetObject().Add<CanvasScrollView>();
    Rectangle& content = AddBox(window.GetObject(), {}, {40, 120});
    scroll.SetContent(&content);
    // From its top: a control, a long text, and another control.
    auto addControl = [&](float y) -> Selectable& {
        return AddImage(content.GetObject(), {0, y}, {40, 10}, Red).GetObject().Add<Selectable>();
    };
    Selectable& first = addControl(55);
    Selectable& last = addControl(-55);
    Play(1);
    scroll.SetVerticalNormalizedPosition(1);
    Events->SetSelected(&first.GetObject());
    int presses = 0;
    for (; Events->GetSelected() == &first.GetObject() && presses < 20; ++presses) {
        // The content is 120 high and the window 30, so the position covers 90 units. A step below
        // 0.3 is less than 27 units, which is less than the window shows, so two views in a row
        // overlap. The limit of 20 presses ends the loop if the selection never moves on.
        float position = scroll.GetVerticalNormalizedPosition();
        PressKey(Key::Down);
        Play(15);
        // The press that reaches the last control is not held to the scrolling checks.
        if (Events->GetSelected() != &first.GetObject()) continue;
        EXPECT_LT(scroll.GetVerticalNormalizedPosition(), position);
        EXPECT_GT(scroll.GetVerticalNormalizedPosition(), position - 0.3f) << "no line is left out";
    }
    EXPECT_EQ(Events->GetSelected(), &last.GetObject());
    EXPECT_GT(presses, 5);
    for (int i = 0; i < 5; ++i) {
        PressKey(Key::Down);
        Play(15);
    }
    EXPECT_EQ(scroll.GetVerticalNormalizedPosition(), 0) << "where no control follows, too";
}

TEST_F(CanvasPointerTest, OneToggleOfAGroupStaysOn) {
    auto& group = Root().Add<CanvasToggleGroup>();
    std::vector<CanvasToggle*> toggles;
    for (float x : {-20.0f, 0.0f, 20.0f}) {
        auto& toggle = AddImage(Root(), {x, 0}, {10, 10}, Red).GetObject().Add<CanvasToggle>();
        toggle.SetGroup(&group);
        toggles.push_back(&toggle);
    }
    Play(1);
    // The second tap on toggle 2 finds it already on and must not switch it off.
    for (std::size_t tapped : {0u, 2u, 2u, 1u}) {
        Vector2 place = toggles[tapped]->GetTransform().GetPosition().XY();
        PressAt(place);
        ReleaseAt(place);
        EXPECT_EQ(group.GetActiveToggles(), std::vector<CanvasToggle*>{toggles[tapped]});
    }
    Root().SetActive(false);
    // Toggle 1 is still on from the last tap. The group sits on the hidden root as well, yet must
    // switch it off without a frame being played.
    toggles[2]->SetOn(true);
    EXPECT_FALSE(toggles[1]->IsOn()) << "also while they are hidden";
    Root().SetActive(true);
    EXPECT_EQ(group.GetActiveToggles(), std::vector<CanvasToggle*>{toggles[2]});
    group.SetAllowsAllOff(true);
    toggles[2]->SetOn(false);
    EXPECT_TRUE(group.GetActiveToggles().empty());
}

TEST_F(CanvasPointerTest, ASliderFollowsFingerAndKeys) {
    auto& slider = AddImage(Root(), {}, {40, 10}, Red).GetObject().Add<CanvasSlider>();
    std::vector<float> values;
    slider.ValueChanged.Add([&](float value) { values.push_back(value); });
    Play(1);
    PressAt({-10, 0});
    MoveTo({9, 0});
    MoveTo({60, 0});
    ReleaseAt({60, 0});
    Events->SetSelected(&slider.GetObject());
    PressKey(Key::Left);
    // The slider spans -20 to 20, so -10 gives 10 / 40 = 0.25 and 9 gives 29 / 40 = 0.725. At 60
    // it stops at 1, and the release there reports no further value. The left key then takes off a
    // tenth instead of moving the selection.
    EXPECT_THAT(values, testing::Pointwise(testing::FloatEq(), {0.25f, 0.725f, 1.0f, 0.9f}));
}

}  // namespace Engine
