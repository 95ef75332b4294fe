#pragma once

#include "toolkit/painting/ZoneCanvas.h"
#include "toolkit/painting/evaluation/CanvasEvaluation.h"

namespace Vexly::Gameplay::Drawing::Evaluation {

/// For a zone canvas: strokes hit only what lies in its current zone.
class ZoneCanvasEvaluation : public CanvasEvaluation {
public:
    /// Each zone that has checkpoints, in their order.
    std::vector<float> GetAllZoneGreenValues() const;
    /// None when the canvas has no zones.
    Drawing::ZoneCanvas* GetZoneCanvas() const { return dynamic_cast<Drawing::ZoneCanvas*>(GetCanvas()); }

protected:
    bool IsValidTexturePixel(Engine::Color32 pixel) const override { return pixel.a > 0 && pixel.g > 0; }
    CanvasEvaluationCheckpoint CreateCheckpoint(Engine::Vector2 worldPosition,
                                                Engine::Vector2 textureCoord) const override;
    bool IsCheckpointAValidHit(const CanvasEvaluationCheckpoint& checkpoint) const override;
};

}  // namespace Vexly::Gameplay::Drawing::Evaluation
