/*
 * Measures how far a picture has been painted by counting the checkpoints that strokes have hit.
 * CreateEvaluation sets up a canvas to paint on, a second one whose renderer shows the picture,
 * and the evaluation that lays its checkpoints over that picture. The tests then feed lines
 * straight into the evaluation, mostly through PaintRow, so no brush or finger takes part. The
 * last two tests turn to the helper that reports progress and fills a canvas by itself.
 */
#include "engine/physics/BoxCollider.h"
#include "toolkit/painting/PaintingFixture.h"
#include "toolkit/painting/evaluation/CanvasProgressionHelper.h"
#include "toolkit/painting/evaluation/ZoneCanvasEvaluation.h"

namespace Vexly::Gameplay::Drawing::Evaluation {
namespace {

using Engine::Color;
using Engine::Value;

/// A picture of 200 x 200 units, opaque in its lower half, with a checkpoint every 20 units: 11 x 6 of them.
class CanvasEvaluationTest : public PaintingTest {
protected:
    // The lower two texels are opaque and differ in green, which makes them two zones side by
    // side; the upper two are transparent and get no checkpoints.
    CanvasEvaluationTest() {
        _picture->SetPixels(
            std::vector<Engine::Color32>{{0, 80, 0}, {0, 120, 0}, {0, 0, 0, 0}, {0, 0, 0, 0}});
    }

    template <class T = CanvasEvaluation, class Canvas = Drawing::Canvas>
    T& CreateEvaluation() {
        auto& canvas = CreateCanvas<Canvas>(200);
        auto& drawing = CreateCanvas<Drawing::Canvas>(200);
        drawing.SetCanvasTexture(nullptr);
        drawing.Renderer->GetMaterial()->SetMainTexture(_picture);
        Engine::SceneObject& object = Engine::SceneObject::Create("Evaluation");
        // The object stays inactive until canvas, renderer and interval are set, so that the
        // evaluation does not start without them.
        object.SetActive(false);
        auto& evaluation = object.Add<T>();
        evaluation.Interval = 20;
        evaluation.SetCanvas(&canvas);
        evaluation.TextureRenderer = drawing.Renderer;
        object.SetActive(true);
        Play(1);
        return evaluation;
    }
    /// Over a whole row of checkpoints, counted from the bottom.
    static void PaintRow(CanvasEvaluation& evaluation, int row, const Value& color) {
        // Row 0 lies on the lower border at y = -100 and row 4 at y = -20. The line runs 10 units
        // beyond the last checkpoint at x = 100, so that this one is hit as well.
        auto y = static_cast<float>(20 * row - 100);
        evaluation.TestHits({-100, y}, {110, y}, color);
    }

private:
    std::shared_ptr<Engine::Texture> _picture = std::make_shared<Engine::Texture>(2, 2);
};

TEST_F(CanvasEvaluationTest, CheckpointsStandWhereThereIsSomethingToPaint) {
    auto& evaluation = CreateEvaluation();
    // Eleven columns from x = -100 to 100, and five rows from y = -100 to -20.
    EXPECT_EQ(evaluation.GetCheckPointCount(), 11 * 5);
    // Without an interval there are no checkpoints, and the percentage has to be 0 rather than the
    // result of a division by zero.
    evaluation.Interval = 0;
    evaluation.GenerateReadableTextureCheckpoints();
    EXPECT_EQ(evaluation.GetCheckPointCount(), 0);
    evaluation.SetHits("red");
    EXPECT_EQ(evaluation.GetPercentage(), 0);
}

TEST_F(CanvasEvaluationTest, ProgressGrowsToTheCompleteRatioAndErasingLeavesItComplete) {
    auto& evaluation = CreateEvaluation();
    for (int row = 0; row < 2; ++row) PaintRow(evaluation, row, "red");
    EXPECT_EQ(evaluation.GetHitCount(), 22);
    // The percentage is measured against what completes the picture, not against all checkpoints:
    // 22 of 55 are 0.4, and with completion at 44 of 55, or 0.8, that is half the way.
    EXPECT_FLOAT_EQ(evaluation.GetPercentage(), 0.5f);
    EXPECT_FALSE(evaluation.IsCompleted());
    for (int row = 2; row < 4; ++row) PaintRow(evaluation, row, "red");
    EXPECT_TRUE(evaluation.IsCompleted());
    // Once complete, the evaluation takes no more hits. Had this fifth row counted, erasing one
    // row would leave 44 hits and not the 33 of 44 that make 0.75 below.
    EXPECT_FALSE(evaluation.TestHits({-100, -20}, {110, -20}, "blue"));
    evaluation.ReverseHits({-100, -100}, {110, -100}, {});
    EXPECT_FLOAT_EQ(evaluation.GetPercentage(), 0.75f);
    EXPECT_TRUE(evaluation.IsCompleted());
}

TEST_F(CanvasEvaluationTest, ThePlaceBelongsToTheLastColor) {
    auto& evaluation = CreateEvaluation();
    for (int row = 0; row < 3; ++row) PaintRow(evaluation, row, "red");
    EXPECT_EQ(evaluation.GetHighestPointValue(), Value("red"));
    for (int row = 0; row < 2; ++row) PaintRow(evaluation, row, "blue");
    // Blue takes over the 22 checkpoints of the two lower rows and red keeps 11, so the sum stays
    // 33. The share of the leading color refers to all checkpoints: 22 / 55 = 0.4.
    EXPECT_EQ(evaluation.GetHitCount(), 33);
    EXPECT_EQ(evaluation.GetHighestPointValue(), Value("blue"));
    EXPECT_FLOAT_EQ(evaluation.GetHighestPointValuePercent(), 0.4f);
    evaluation.Reset();
    EXPECT_EQ(evaluation.GetHitCount(), 0);
    // Reset clears the hits but keeps the last leading color.
    EXPECT_EQ(evaluation.GetHighestPointValue(), Value("blue"));
}

TEST_F(CanvasEvaluationTest, OnlyTheCurrentZoneIsHit) {
    auto& evaluation = CreateEvaluation<ZoneCanvasEvaluation, ZoneCanvas>();
    ASSERT_EQ(evaluation.GetAllZoneGreenValues().size(), 2u);
    evaluation.GetZoneCanvas()->SetCurrentZoneGreenValue(evaluation.GetAllZoneGreenValues()[0]);
    PaintRow(evaluation, 0, "red");
    // The zone covers the five columns from x = -100 to -20; the column at x = 0 already belongs
    // to its neighbour.
    EXPECT_EQ(evaluation.GetHitCount(), 5);
}

TEST_F(CanvasEvaluationTest, APictureWithoutZonesIsHitEverywhere) {
    auto& evaluation = CreateEvaluation<ZoneCanvasEvaluation, ZoneCanvas>();
    evaluation.TextureRenderer = nullptr;
    // With no renderer the checkpoints come from the collider: -50 to 50 in steps of 20 makes six
    // each way.
    evaluation.GetObject().Add<Engine::BoxCollider>().SetSize({100, 100, 1});
    evaluation.GenerateCheckpoints();
    evaluation.GetZoneCanvas()->SetCurrentZoneGreenValue(0.4f);
    evaluation.SetHits("red");
    EXPECT_EQ(evaluation.GetHitCount(), 6 * 6);
    EXPECT_TRUE(evaluation.GetAllZoneGreenValues().empty());
}

TEST_F(CanvasEvaluationTest, AHelperThatStandsAloneIsAnErrorOfItsCaller) {
    auto& helper = Engine::SceneObject::Create("Alone").Add<CanvasProgressionHelper>();
    helper.Initialize(Color::Clear, true);
    EXPECT_THROW(helper.GetPercentage(), Engine::ObjectDestroyedError);
}

TEST_F(CanvasEvaluationTest, AutofillPaintsEveryTexelAndFadesIn) {
    auto& evaluation = CreateEvaluation();
    auto& filled = CreateCanvas<Drawing::Canvas>();
    auto& helper = evaluation.GetObject().Add<CanvasProgressionHelper>();
    helper.SetAutofillCanvas(&filled);
    helper.Initialize(Color::Clear, false);
    EXPECT_EQ(CountPainted(filled), 0);
    helper.InitiateCanvasAutofill();
    // The canvas was created with 256 texels a side, yet 200 x 200 are painted: it has taken the
    // size of the evaluated canvas.
    EXPECT_EQ(CountPainted(filled), 200 * 200);
    const auto& material = filled.Renderer->GetMaterial();
    // All the paint is there at once; only the alpha of the material grows over the following
    // frames.
    EXPECT_EQ(material->GetColor().a, 0);
    Play(4);
    EXPECT_NEAR(material->GetColor().a, 0.5f, 0.1f);
    Play(10);
    EXPECT_EQ(material->GetColor().a, 1);
}

}  // namespace
}  // namespace Vexly::Gameplay::Drawing::Evaluation
