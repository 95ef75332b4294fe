/*
 * Ties checkpoints to zones by a shade of green. CreateCheckpoint stores the shade that the zone
 * texture has at that point, and IsCheckpointAValidHit compares it with the zone that the canvas
 * is painting now. GetAllZoneGreenValues gathers the distinct shades, which
 * ZoneCanvasProgressionHelper paints one after the other.
 */
#include "toolkit/painting/evaluation/ZoneCanvasEvaluation.h"

#include <algorithm>
#include <cmath>

namespace Vexly::Gameplay::Drawing::Evaluation {

std::vector<float> ZoneCanvasEvaluation::GetAllZoneGreenValues() const {
    std::vector<float> zones;
    for (const CanvasEvaluationCheckpoint& checkpoint : GetCheckpoints()) {
        if (!checkpoint.ZoneGreenValue) continue;
        // An exact comparison is enough, because equal pixels give equal values in
        // CreateCheckpoint.
        if (std::ranges::find(zones, *checkpoint.ZoneGreenValue) == zones.end())
            zones.push_back(*checkpoint.ZoneGreenValue);
    }
    return zones;
}

CanvasEvaluationCheckpoint ZoneCanvasEvaluation::CreateCheckpoint(Engine::Vector2 worldPosition,
                                                                  Engine::Vector2 textureCoord) const {
    CanvasEvaluationCheckpoint checkpoint{worldPosition};
    auto material = TextureRenderer ? TextureRenderer->GetSharedMaterial() : nullptr;
    // Without a renderer, material or texture the checkpoint gets no zone, and then counts as a
    // hit in every zone.
    if (auto zones = material ? material->GetTexture(TextureName) : nullptr) {
        Engine::Color32 pixel =
            zones->GetPixel(static_cast<int>(textureCoord.x), static_cast<int>(textureCoord.y));
        checkpoint.ZoneGreenValue = static_cast<Engine::Color>(pixel).g;
    }
    return checkpoint;
}

bool ZoneCanvasEvaluation::IsCheckpointAValidHit(const CanvasEvaluationCheckpoint& checkpoint) const {
    // Just under the difference of two neighbouring shades of green.
    constexpr float zoneGreenValueEpsilon = 0.0038f;
    const Drawing::ZoneCanvas* canvas = GetZoneCanvas();
    // Shades 100 and 101 of 255 lie about 0.0039 apart and so stay separate.
    return !canvas || !checkpoint.ZoneGreenValue ||
           std::abs(*checkpoint.ZoneGreenValue - canvas->GetCurrentZoneGreenValue()) < zoneGreenValueEpsilon;
}

}  // namespace Vexly::Gameplay::Drawing::Evaluation
