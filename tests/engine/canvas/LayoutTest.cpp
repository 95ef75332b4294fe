/*
 * Checks where rectangles end up after a frame, both by their anchors and inside layout groups,
 * and how much work the canvas does to get there. Most tests change a size or setting, play a
 * frame, and compare the world bounds as a short text. The last two use a component that counts
 * the canvas's calls, so that needless or repeated passes show up.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"

namespace Engine {

namespace {

/// Counts what a canvas asks of it and tells it.
class Witness : public Component, public LayoutSource, public RectangleListener, public CanvasElement {
public:
    // Called once per axis, so one layout pass adds 2.
    void CalculateInput(Axis) override { ++Questions; }
    float GetPreferredSize(Axis) const override { return NoPreference; }
    void OnSizeChanged() override { Sizes.push_back(GetObject().Get<Rectangle>()->GetSize().x); }
    void Rebuild(CanvasStage) override { Heard += "r"; }
    void LayoutComplete() override { Heard += "c"; }

    int Questions = 0;
    std::vector<float> Sizes;
    std::string Heard;
};

// Gives the lower left corner and the size, as in "-5,-5 10x10". Rounding to whole units keeps
// small float errors out of the comparison.
std::string Describe(const Rectangle& rectangle) {
    Bounds b = rectangle.GetWorldBounds();
    return std::to_string(std::lround(b.min.x)) + "," + std::to_string(std::lround(b.min.y)) + " " +
           std::to_string(std::lround(b.Size().x)) + "x" + std::to_string(std::lround(b.Size().y));
}

}  // namespace

class CanvasLayoutTest : public CanvasTest {};

TEST_F(CanvasLayoutTest, AnchorsHoldARectangleWhenItsParentGrows) {
    struct Row {
        Vector2 min, max, pivot, offset, size;
        std::string before, after;
    };
    const Row rows[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {}, {10, 10}, "-5,-5 10x10", "-5,-5 10x10"},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {}, {-8, 0}, "-16,-20 32x40", "-36,-20 72x40"},
        {{1, 1}, {1, 1}, {1, 1}, {-2, -2}, {10, 10}, "8,8 10x10", "28,8 10x10"},
        {{0, 0}, {0.5f, 1}, {0, 0}, {}, {}, "-20,-20 20x40", "-40,-20 40x40"},
    };
    Rectangle& parent = AddBox(Root(), {}, {40, 40});
    for (const Row& row : rows) {
        parent.SetSize({40, 40});
        Rectangle& box = AddBox(parent.GetObject(), {}, {});
        box.SetPivot(row.pivot);
        box.SetAnchors(row.min, row.max);
        box.SetOffset(row.offset);
        // SetSize takes the full size, so the part spanned by the anchors is added to the row's
        // own size. In the second row that is 40 - 8 = 32 wide; once the parent is 80 wide, the
        // same -8 gives 72.
        box.SetSize(Vector2{40 * (row.max.x - row.min.x), 40 * (row.max.y - row.min.y)} + row.size);
        EXPECT_EQ(Describe(box), row.before);
        parent.SetWidth(80);
        Play(1);
        EXPECT_EQ(Describe(box), row.after);
    }
}

TEST_F(CanvasLayoutTest, WhatMovesTheTransformMovesTheRectangle) {
    Rectangle& parent = AddBox(Root(), {}, {40, 40});
    Rectangle& box = AddBox(parent.GetObject(), {}, {10, 10});
    box.SetAnchors({1, 0.5f}, {1, 0.5f});
    // The anchor is the parent's right edge, at 20, so x = 15 must be taken over as an offset of
    // -5. At a width of 60 the edge is at 30 and the box at 25. If the offset were not updated,
    // the box would jump back.
    box.GetTransform().SetPosition({15, 3, 0});
    parent.SetWidth(60);
    Play(1);
    EXPECT_EQ(box.GetTransform().GetPosition(), Vector3(25, 3, 0));
    EXPECT_EQ(box.GetOffset(), Vector2(-5, 3));
}

TEST_F(CanvasLayoutTest, GroupsArrangeWhatIsActive) {
    auto& group = AddBox(Root(), {}, {60, 60}).GetObject().Add<VerticalLayoutGroup>();
    group.SetSpacing(2);
    group.SetPadding({5, 5});
    Rectangle& first = AddBox(group.GetObject(), {}, {10, 10});
    Rectangle& hidden = AddBox(group.GetObject(), {}, {10, 30});
    Rectangle& last = AddBox(group.GetObject(), {}, {10, 10});
    hidden.GetObject().SetActive(false);
    last.GetObject().Add<LayoutElement>().SetPreferredHeight(20);
    Play(1);
    // The padding leaves a top edge of 30 - 5 = 25, so the first box starts at 15. A gap of 2 and
    // the preferred height of 20 put the last one at 13 - 20 = -7. The hidden box takes neither
    // room nor a gap, which gives 5 + 10 + 2 + 20 + 5 = 42.
    EXPECT_EQ(Describe(first), "-25,15 10x10");
    EXPECT_EQ(Describe(last), "-25,-7 10x20");
    EXPECT_EQ(Layout::GetPreferredSize(*group.GetObject().Get<Rectangle>(), Axis::Vertical), 42);

    // Now the first box comes last and sits on the lower padding at -25; the other stands 2 above
    // its top, at -13.
    first.GetObject().SetSiblingIndex(2);
    group.SetAlignment(TextAnchor::LowerRight);
    Play(1);
    EXPECT_EQ(Describe(last), "15,-13 10x20");
    EXPECT_EQ(Describe(first), "15,-25 10x10");
}

TEST_F(CanvasLayoutTest, GridsCountTheirCells) {
    struct Row {
        GridConstraint constraint;
        // The fifth cell shows the count. Three columns fit a width of 40, as 3 * 10 + 2 * 2 = 34
        // and a fourth would need 46, so it is second in the second row. With two columns it
        // starts the third row. A single row runs on past the grid's edge, to -20 + 4 * 12 = 28.
        int count;
        std::string last;
    };
    // Rows hang down from the top left corner at (-20, 30).
    const Row rows[] = {{GridConstraint::Flexible, 0, "-8,10 10x10"},
                        {GridConstraint::FixedColumnCount, 2, "-20,0 10x10"},
                        {GridConstraint::FixedRowCount, 1, "28,20 10x10"}};
    auto& grid = AddBox(Root(), {}, {40, 60}).GetObject().Add<GridLayoutGroup>();
    grid.SetCellSize({10, 10});
    grid.SetSpacing({2, 0});
    Rectangle* last = nullptr;
    for (int i = 0; i < 5; ++i) last = &AddBox(grid.GetObject(), {}, {1, 1});
    for (const Row& row : rows) {
        grid.SetConstraint(row.constraint, row.count);
        Play(1);
        EXPECT_EQ(Describe(*last), row.last);
    }
}

TEST_F(CanvasLayoutTest, ACalmCanvasAsksNothing) {
    Rectangle& box = AddBox(Root(), {}, {10, 10});
    auto& witness = box.GetObject().Add<Witness>();
    Play(2);
    EXPECT_EQ(witness.Sizes, std::vector<float>{10});
    witness.Questions = 0;
    Play(5);
    EXPECT_EQ(witness.Questions, 0);
    box.SetWidth(20);
    Play(2);
    // One pass, one question per axis, although two frames were played.
    EXPECT_EQ(witness.Questions, 2);
    EXPECT_EQ(witness.Sizes, (std::vector<float>{10, 20}));
}

TEST_F(CanvasLayoutTest, ARegistrationIsUsedUpByOnePass) {
    auto& witness = AddBox(Root(), {}, {10, 10}).GetObject().Add<Witness>();
    CanvasUpdates::Register(witness);
    CanvasUpdates::Register(witness);
    Play(3);
    // Registering twice still gives one pass: three calls of Rebuild, then LayoutComplete. The
    // later frames add nothing.
    EXPECT_EQ(witness.Heard, "rrrc");
    CanvasUpdates::Register(witness);
    CanvasUpdates::Unregister(witness);
    Play(1);
    EXPECT_EQ(witness.Heard, "rrrc");
}

}  // namespace Engine
