/*
 * Drags a cup between two zones and checks the states it reports and where it comes to rest. The
 * cup starts at the origin, with its own zone on the right and a wrong one on the left. Touches
 * are sent directly to the item, and the time played afterwards lets it snap or fly back.
 */
#include "minigames/matching/MatchingFixture.h"

namespace Vexly::Gameplay {
namespace {

using State = DraggableItem::eState;

// The fixture registers itself as the observer of the cup, so every state the cup reports ends up
// in States.
class DraggableItemTest : public MatchingTest, public Patterns::Observer::IObserver, public Engine::Tracked {
protected:
    // Both zones are 100 wide, so the tray covers x from 150 to 250 and the bin from -250 to -150.
    // The anchor in the tray is turned by 30 degrees to show that a snapped item takes over the
    // rotation too.
    DraggableItemTest() {
        Write("Table.json", R"({"name": "Table", "children": [
            {"name": "Cup", "components": [{"type": "BoxCollider2D"}, {"type": "DraggableItem",
                "m_TargetZones": ["#Table/Tray"], "m_IncorrectTargetZone": ["#Table/Bin"]}]},
            {"name": "Tray", "transform": {"position": [200, 0, 0]}, "components": [
                {"type": "BoxCollider2D", "size": [100, 100]},
                {"type": "DraggableItemZone", "m_Anchor": "#Table/Tray/Middle"}],
             "children": [{"name": "Middle", "transform": {"rotation": [0, 0, 30]}}]},
            {"name": "Bin", "transform": {"position": [-200, 0, 0]}, "components": [
                {"type": "BoxCollider2D", "size": [100, 100]}, {"type": "DraggableItemZone"}]}]})");
        auto& table = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Table"));
        Cup = table.GetBelow<DraggableItem>();
        Cup->RegisterObserver(*this);
        Play(1);
    }
    void OnNotify(Patterns::Observer::ISubject&, const Engine::Value& args) override {
        const State state = args.Get<State>();
        // Only neighbouring repetitions are dropped. A state that returns after a different one is
        // recorded again.
        if (States.empty() || States.back() != state) States.push_back(state);
    }

    Engine::Ref<DraggableItem> Cup;
    /// Without repetitions.
    std::vector<State> States;
};

TEST_F(DraggableItemTest, SnapsIntoItsZone) {
    // One unit inside the right edge of the tray at 250, and off its centre, so the cup has to
    // travel to reach the anchor.
    Drag(*Cup, {249, 40, 0});
    PlaySeconds(0.5f);
    EXPECT_THAT(States, testing::ElementsAre(State::DRAG_START, State::DRAG_MOVED_INSIDE_ZONE,
                                             State::DRAG_ENDED_INSIDE_ZONE, State::SNAPPED_TO_ZONE_ANCHOR));
    EXPECT_LT(Engine::Distance(Cup->GetTransform().GetPosition(), {200, 0, 0}), 0.01f);
    EXPECT_NEAR(Cup->GetTransform().GetEuler().z, 30, 0.01f);
}

TEST_F(DraggableItemTest, ReturnsFromAnywhereElse) {
    // 251 is one unit beyond the edge of the tray. The cup flies back across the tray from there,
    // which explains the inside and outside states after BACK_TO_INITAL.
    const std::pair<Vector3, std::vector<State>> cases[] = {
        {{251, 0, 0},
         {State::DRAG_ENDED_OUTSIDE_ZONE, State::BACK_TO_INITAL, State::DRAG_MOVED_INSIDE_ZONE,
          State::DRAG_MOVED_OUTSIDE_ZONE}},
        {{-200, 0, 0},
         {State::DRAG_MOVED_INSIDE_OTHER_ZONE, State::DRAG_ENDED_INSIDE_OTHER_ZONE, State::BACK_TO_INITAL,
          State::DRAG_MOVED_OUTSIDE_ZONE}}};
    for (const auto& [place, states] : cases) {
        States.clear();
        Drag(*Cup, place);
        PlaySeconds(0.5f);
        // The first two states of a drag are left out of the comparison, so at least two must have
        // been recorded for this range to be valid.
        EXPECT_EQ(std::vector(States.begin() + 2, States.end()), states) << place.x;
        EXPECT_EQ(Cup->GetTransform().GetPosition(), Vector3());
    }
}

TEST_F(DraggableItemTest, StaysWhereItIsWhileNobodyMayDragIt) {
    Cup->SetAllowDragging(false);
    // The refused touch never starts a drag, so the move and the end that follow must neither move
    // the cup nor notify anyone.
    EXPECT_FALSE(Cup->OnTouchBegan(FingerAt({})));
    Drop(*Cup, {200, 0, 0});
    EXPECT_TRUE(States.empty());
    EXPECT_EQ(Cup->GetTransform().GetPosition(), Vector3());
}

}  // namespace
}  // namespace Vexly::Gameplay
