#pragma once

#include <functional>
#include <optional>

#include "toolkit/painting/Canvas.h"

namespace Vexly::Gameplay::Drawing::Evaluation {

/// A place of a picture that wants to be painted.
struct CanvasEvaluationCheckpoint {
    Engine::Vector2 Position;
    /// The green of its zone. None where the picture has no zones.
    std::optional<float> ZoneGreenValue{};
    bool IsHit = false;
    /// The colour that came here last, or what the rubber left instead.
    Engine::Value PointID{};

    void SetHit(const Engine::Value& pointID) {
        IsHit = true;
        PointID = pointID;
    }
};

/// Measures how much of a picture is painted, and in which colours. It doesn't look at the paint: whoever
/// paints reports the strokes, in the world, where only x and y count. Observers hear of every report.
class CanvasEvaluation : public Patterns::Observer::Subject {
public:
    /// In the world, from checkpoint to checkpoint. Without one there are none.
    float Interval = 10;
    /// In the world, between the places of a stroke that hit. At least 1.
    float HitPixelStep = 10;
    /// For brushes that paint less than their picture's width.
    float BrushWidthApproximation = 1;
    /// There is something to paint where its texture isn't transparent.
    Engine::Ref<Engine::Renderer> TextureRenderer;
    std::string TextureName = "_MainTex";
    bool IsGeneratePointsAtStart = true;

    /// The canvas whose strokes hit the checkpoints.
    Drawing::Canvas* GetCanvas() const { return _canvas.Get(); }
    void SetCanvas(Drawing::Canvas* canvas) { _canvas = canvas; }
    /// The share of checkpoints that completes the picture.
    float GetCompleteRatio() const { return _completeRatio; }
    void SetCompleteRatio(float ratio) { _completeRatio = ratio; }
    /// Whether a complete picture can still be painted over.
    bool IsForceTestHits() const { return _forceTestHits; }
    void SetForceTestHits(bool isForced) { _forceTestHits = isForced; }
    /// Unless it is an empty text, checkpoints have this colour from the beginning, which counts for nothing
    /// else.
    const Engine::Value& GetForcedEvaluationCheckpointPointID() const { return _forcedPointID; }
    void SetForcedEvaluationCheckpointPointID(Engine::Value pointID);

    /// From 0 to 1, where the picture is complete.
    float GetPercentage() const { return _percentage; }
    void SetPercentage(float percentage) { _percentage = percentage; }
    /// Stays true when paint is taken away.
    bool IsCompleted() const { return _isCompleted; }
    void SetCompleted(bool isCompleted) { _isCompleted = isCompleted; }
    int GetHitCount() const { return _hitCount; }
    void SetHitCount(int count) { _hitCount = count; }
    int GetCheckPointCount() const { return static_cast<int>(_checkpoints.size()); }
    const std::vector<CanvasEvaluationCheckpoint>& GetCheckpoints() const { return _checkpoints; }

    void GenerateReadableTextureCheckpoints() {
        GenerateReadableTextureCheckpoints(TextureRenderer.Get(), TextureName, false, true);
    }
    /// Old points that aren't deleted move to the new places, with their hits and colours.
    void GenerateReadableTextureCheckpoints(const Engine::Renderer* objectRenderer,
                                            const std::string& textureName, bool ignoreTiling,
                                            bool deleteOldPoints);
    /// All over the box colliders on this object and below it.
    void GenerateCheckpoints();
    /// All over the renderers of a tree, or those of one layer, but never two points at one place.
    void GenerateDynamicCheckpoints(const Engine::SceneObject& source, int layer = -1);
    /// Where nothing needs to be painted, by places in the world. Before the first stroke.
    void RemoveCheckpoints(const std::function<bool(Engine::Vector2)>& isUnwanted) {
        std::erase_if(_checkpoints, [&](const auto& checkpoint) { return isUnwanted(checkpoint.Position); });
    }

    /// Whether anything is hit by now. A stroke without a colour leaves alone what was hit before.
    bool TestHits(Engine::Vector3 start, Engine::Vector3 end, const Engine::Value& pointID);
    /// For a stroke that takes paint away. Whether it touched a checkpoint.
    bool ReverseHits(Engine::Vector3 start, Engine::Vector3 end, const Engine::Value& pointID);
    /// Marks all checkpoints that a stroke could hit now as hit with this colour.
    void SetHits(const Engine::Value& pointID);
    /// Takes all hits away, but no colours.
    void Reset();

    struct PointValue {
        Engine::Value PointID;
        /// How many of all checkpoints have this colour, from 0 to 1.
        float Share;
    };
    /// Each colour, in the order of the checkpoints.
    std::vector<PointValue> GetPointValues() const;
    /// The colour of the most checkpoints, or none.
    Engine::Value GetHighestPointValue() const { return GetHighest().PointID; }
    float GetHighestPointValuePercent() const { return GetHighest().Share; }

    /// In the world.
    float CalculateBrushWidth() const;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

protected:
    virtual bool IsValidTexturePixel(Engine::Color32 pixel) const { return pixel.a > 0; }
    virtual CanvasEvaluationCheckpoint CreateCheckpoint(Engine::Vector2 worldPosition,
                                                        Engine::Vector2 /*textureCoord*/) const {
        return {worldPosition};
    }
    /// Whether strokes that add paint can hit it now.
    virtual bool IsCheckpointAValidHit(const CanvasEvaluationCheckpoint&) const { return true; }

private:
    std::vector<Engine::Vector2> GetGrid(const Engine::Bounds& bounds) const;
    void AddCheckpoint(Engine::Vector2 worldPosition, Engine::Vector2 textureCoord = {});
    void ForgetCheckpoints();
    /// Tells whether the stroke comes as near to a place as its brush is wide.
    std::function<bool(Engine::Vector2)> GetReach(Engine::Vector3 start, Engine::Vector3 end) const;
    bool HasForcedPointID() const;
    void UpdatePercentage();
    PointValue GetHighest() const;

    float _completeRatio = 0.8f;
    Engine::Ref<Drawing::Canvas> _canvas;
    bool _forceTestHits = false;
    std::vector<CanvasEvaluationCheckpoint> _checkpoints;
    bool _isCompleted = false;
    float _percentage = 0;
    int _hitCount = 0;
    Engine::Value _forcedPointID = "";
};

}  // namespace Vexly::Gameplay::Drawing::Evaluation
