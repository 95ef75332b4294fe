/*
 * Lays out small boxes with selectable controls on a test canvas and reads back where each one
 * leads and which one is marked. The dialog test hands a group and a close button to a
 * DialogNavigationLayout by field name, then changes which controls are active and lets a rebuild
 * and a frame pass before it looks at the links again. The mark test switches between keys,
 * pointer and code, because the kind of input decides whether a selection is shown.
 */
#include "engine/canvas/CanvasFixture.h"
#include "flow_ui/FieldSetter.h"
#include "flow_ui/navigation/NavigationLayout.h"
#include "flow_ui/navigation/SelectionMark.h"

namespace Vexly::UI::Navigation {

using Engine::NavigationMode;
using Engine::Selectable;

class NavigationTest : public Engine::CanvasTest {
protected:
    static Selectable& AddControl(Engine::SceneObject& parent, Engine::Vector2 offset) {
        return AddBox(parent, offset, {8, 8}).GetObject().Add<Selectable>();
    }
};

TEST_F(NavigationTest, DialogButtonsLeadToTheCloseButton) {
    Engine::SceneObject& box = AddBox(Root(), {}, {60, 20}).GetObject();
    Selectable& left = AddControl(box, {-20, 0});
    Selectable& middle = AddControl(box, {0, 0});
    Selectable& right = AddControl(box, {20, 0});
    Selectable& hidden = AddControl(box, {10, 0});
    // Stands at x = 10 between middle and right, so a layout that counted it would link both of
    // them to it.
    hidden.SetNavigation({NavigationMode::None, {}, {}, {}, {}});
    Selectable& close = AddControl(Root(), {24, 20});

    auto& object = Engine::SceneObject::Create("Layout");
    auto& layout = object.Add<DialogNavigationLayout>();
    Engine::SetField(layout, "_buttonNavigationGroup", Engine::Ref(box.Add<NavigationGroup>()));
    Engine::SetField(layout, "_closeButton", Engine::Ref(close));
    auto& events = box.Add<Utilities::CanvasElementEvents>();
    layout.Initialize(events);

    EXPECT_EQ(left.GetNavigation().Right, &middle);
    EXPECT_EQ(right.GetNavigation().Right, nullptr);
    EXPECT_EQ(middle.GetNavigation().Up, &close);
    EXPECT_EQ(hidden.GetNavigation().Mode, NavigationMode::None);
    // Close is at x = 24 and right at x = 20 is nearest to it. Once right is inactive the link
    // goes to middle at 0, past hidden at 10.
    EXPECT_EQ(close.GetNavigation().Down, &right);

    // The links follow the next layout.
    right.GetObject().SetActive(false);
    events.ForceRebuild();
    Play(1);
    EXPECT_EQ(middle.GetNavigation().Right, nullptr);
    EXPECT_EQ(close.GetNavigation().Down, &middle);

    // Without it the buttons lead to each other alone.
    close.GetObject().SetActive(false);
    events.ForceRebuild();
    Play(1);
    EXPECT_EQ(middle.GetNavigation().Up, nullptr);
}

TEST_F(NavigationTest, OnlyKeysLeaveAMark) {
    Selectable& left = AddControl(Root(), {-20, 0});
    Selectable& right = AddControl(Root(), {20, 0});
    Engine::SceneObject& ring = Engine::SceneObject::Create("Ring");
    Engine::SetField(Events->GetObject().Add<SelectionMark>(), "_markTemplate", Engine::Ref(ring));
    // Gives nullptr when there is no mark, otherwise the object that the cloned ring hangs on.
    auto findMarked = [] {
        const Engine::SceneObject* mark = Engine::FindObject("Ring(Clone)");
        return mark ? mark->GetParent() : nullptr;
    };
    Play(1);
    EXPECT_EQ(findMarked(), nullptr);
    PressKey(Engine::Key::Right);
    EXPECT_EQ(findMarked(), &left.GetObject());
    PressKey(Engine::Key::Right);
    EXPECT_EQ(findMarked(), &right.GetObject());
    // The origin lies between the two controls, so this press hits neither. It makes the pointer
    // the last input, and the selection made by code afterwards gets no mark.
    PressAt({});
    ReleaseAt({});
    Events->SetSelected(&left.GetObject());
    Play(2);
    EXPECT_EQ(findMarked(), nullptr);
}

}  // namespace Vexly::UI::Navigation
