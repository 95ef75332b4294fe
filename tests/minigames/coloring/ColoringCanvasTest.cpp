/*
 * Draws strokes over an animal made of separate parts and checks which parts take ink and which
 * colour fills them in the end. Ink and fill are separate results: IsPainted asks about the
 * strokes, FillOf about the colour that a group gets from SetMostUsedColorPerGroup followed by
 * AutoFillGroupCanvas. Several tests rely on a part having the first without the second.
 */
#include "minigames/coloring/ColoringFixture.h"

namespace Vexly::Gameplay {
namespace {

TEST_F(ColoringTest, InkStaysOnThePartsThatTheFingerCrosses) {
    CreateAnimal(3);
    Draw({{-20, 0}, {20, 0}});
    EXPECT_TRUE(IsPainted(0));
    EXPECT_FALSE(IsPainted(1));
    EXPECT_TRUE(Group(0).IsGroupCanvasTouched());
    EXPECT_FALSE(Group(1).IsGroupCanvasTouched());
    // A stroke that begins beside a part still paints it.
    Draw({{70, 45}, {70, 0}, {140, 0}});
    EXPECT_TRUE(IsPainted(1));
    EXPECT_TRUE(IsPainted(2));
}

TEST_F(ColoringTest, PartsThatNobodyCouldColourAreNamed) {
    // Each name is wrong in its own way: "Ear" is a real part but in no group, "Heda" is listed
    // twice but is no part, and "Head" is in a group but not among the targets.
    Write("Cat.json",
          R"({"name": "Cat", "children": [{"name": "Ear", "components": [{"type": "VexlySprite"}]}],
        "components": [{"type": "ColoringAnimal", "m_Type": "LION", "m_CanvasTargets": ["Ear", "Heda"],
            "m_CanvasGroups": [{"m_CanvasIds": ["Head", "Heda"]}]}]})");
    Engine::SceneObject::Create("Constructor")
        .Add<ColoringCanvasConstructor>()
        .Initialize(Instantiate(*Engine::Resources::Load<ColoringAnimal>("Cat")));
    // The problems are reported under the animal's type, LION, and not under the name Cat that it
    // was loaded by.
    const std::string file = "Prefabs/Minigames/Animals/Lion: ";
    EXPECT_TRUE(Logged.HasProblem(file + "\"Heda\" in m_CanvasTargets is no part of the animal"));
    EXPECT_TRUE(Logged.HasProblem(file + "\"Ear\" is missing in m_CanvasGroups"));
    EXPECT_TRUE(Logged.HasProblem(file + "\"Head\" is missing in m_CanvasTargets"));
}

TEST_F(ColoringTest, ADisabledGroupTakesNoInk) {
    CreateAnimal(1);
    Group(0).SetGroupEnabled(false);
    Draw({{-20, 0}, {20, 0}});
    EXPECT_FALSE(IsPainted(0));
    EXPECT_FALSE(Group(0).IsGroupCanvasTouched());
}

TEST_F(ColoringTest, WhatIsLeftWhiteTakesTheColourThatCoversMost) {
    CreateAnimal(2);
    TakeCrayon("RGBA(1, 0, 0, 1)");
    // Three long red lines against a short blue one, so red covers more and wins.
    Draw({{-25, -20}, {25, -20}, {25, 0}, {-25, 0}});
    TakeCrayon("RGBA(0, 0, 1, 1)");
    Draw({{20, 25}, {25, 25}});
    for (std::size_t i : {0, 1}) {
        Group(i).SetMostUsedColorPerGroup();
        Group(i).AutoFillGroupCanvas();
    }
    EXPECT_EQ(FillOf(0), (Engine::Color32{255, 0, 0, 255}));
    EXPECT_EQ(FillOf(1).a, 0) << "nobody has painted it";
}

TEST_F(ColoringTest, AGroupThatIsPaintedEnoughIsPaintedAllOver) {
    CreateAnimal(1);
    Draw({{-25, 0}, {25, 0}});
    EXPECT_GT(Group(0).GetFillRatio(), 0.1f);
    EXPECT_LT(Group(0).GetFillRatio(), 0.9f);
    ColoringAnimalCanvas& canvas = *Constructor->GetCanvases()[0];
    // The stroke runs along the middle, so the corner pixel can only get ink when the whole canvas
    // is filled.
    auto corner = [&] { return canvas.GetCanvasTexture()->GetPixel(0, 0).a; };
    Group(0).UpdateEvaluations();
    EXPECT_EQ(corner(), 0);
    // Lowers the goal to what has been reached already. The next evaluation then counts the group
    // as complete and paints it all over, without another stroke.
    canvas.GetEvaluation()->SetCompleteRatio(Group(0).GetAverageCompletionPercentage());
    Group(0).UpdateEvaluations();
    EXPECT_EQ(corner(), 255);
}

TEST_F(ColoringTest, ADabGivesItsPartTheColourAndASlipDoesNot) {
    CreateAnimal(2);
    TakeCrayon("RGBA(1, 0, 0, 1)");
    // This stroke starts near the edge of the first part and leaves it for the second. It leaves
    // ink on the first part but is too little to give it a colour, whereas a single dab in the
    // middle is enough.
    Draw({{25, 0}, {70, 0}});
    Group(0).SetMostUsedColorPerGroup();
    Group(0).AutoFillGroupCanvas();
    EXPECT_TRUE(IsPainted(0));
    EXPECT_EQ(FillOf(0).a, 0);
    Draw({{0, 0}});
    Group(0).SetMostUsedColorPerGroup();
    Group(0).AutoFillGroupCanvas();
    EXPECT_EQ(FillOf(0).a, 255);
}

TEST_F(ColoringTest, PaintBelowAnotherPartGivesNoColour) {
    // With a spacing of 30 the two parts overlap, and the stroke between x = 20 and 40 runs where
    // the second covers the first. Both take ink, but only the part on top gets the colour.
    CreateAnimal(2, 30);
    TakeCrayon("RGBA(1, 0, 0, 1)");
    Draw({{20, -25}, {20, 25}, {40, 25}, {40, -25}});
    EXPECT_TRUE(IsPainted(0));
    for (std::size_t i : {0, 1}) {
        Group(i).SetMostUsedColorPerGroup();
        Group(i).AutoFillGroupCanvas();
    }
    EXPECT_EQ(FillOf(0).a, 0);
    EXPECT_EQ(FillOf(1).a, 255);
}

}  // namespace
}  // namespace Vexly::Gameplay
