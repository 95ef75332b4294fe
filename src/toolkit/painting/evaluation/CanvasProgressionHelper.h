#pragma once

#include "toolkit/painting/evaluation/CanvasEvaluation.h"

namespace Vexly::Gameplay::Drawing::Evaluation {

/// Stands beside an evaluation, and completes its picture on a second canvas: with the strokes of a brush
/// that goes to and fro over all of it.
class CanvasProgressionHelper : public Engine::Component {
public:
    /// The one on the same object, or none.
    Engine::Ref<CanvasEvaluation> GetEvaluation() const;
    // Forwarded to the evaluation, for scenes that know only this component.
    float GetPercentage() const { return GetEvaluation()->GetPercentage(); }
    int GetCheckpointHitCount() const { return GetEvaluation()->GetHitCount(); }
    Drawing::Canvas* GetEvaluationCanvas() const { return GetEvaluation()->GetCanvas(); }
    std::vector<CanvasEvaluation::PointValue> GetPointValues() const {
        return GetEvaluation()->GetPointValues();
    }
    bool TestHits(Engine::Vector3 start, Engine::Vector3 end, const Engine::Value& pointID) {
        return GetEvaluation()->TestHits(start, end, pointID);
    }
    bool ReverseHits(Engine::Vector3 start, Engine::Vector3 end, const Engine::Value& pointID) {
        return GetEvaluation()->ReverseHits(start, end, pointID);
    }
    void SetHits(const Engine::Value& pointID) { GetEvaluation()->SetHits(pointID); }

    Drawing::Canvas* GetAutofillCanvas() const { return _autofillCanvas.Get(); }
    void SetAutofillCanvas(Drawing::Canvas* canvas) { _autofillCanvas = canvas; }

    /// Makes the second canvas like the evaluated one, and fills it with a colour, usually a transparent one.
    void Initialize(Engine::Color defaultAutofillColor, float completionRatio, bool forceTestCheckpoints,
                    bool generateCheckpoints);
    void Initialize(Engine::Color defaultAutofillColor, bool generateCheckpoints);
    /// Fades in what it paints when the second canvas was transparent.
    void InitiateCanvasAutofill();

    void Fields(Engine::FieldVisitor& f) override { f("_autofillCanvas", _autofillCanvas); }

protected:
    virtual void SimulateDrawing() { FillCanvas(); }
    /// Paints the whole canvas once.
    virtual void FillCanvas();

private:
    Engine::Routine FadeIn();

    Engine::Ref<Drawing::Canvas> _autofillCanvas;
    float _defaultAutofillCanvasTransparency = 0;
};

/// Fills each zone for itself, so that brushes for zones paint them all.
class ZoneCanvasProgressionHelper : public CanvasProgressionHelper {
protected:
    void SimulateDrawing() override;
};

}  // namespace Vexly::Gameplay::Drawing::Evaluation
