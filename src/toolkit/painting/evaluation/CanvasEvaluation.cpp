/*
 * Measures painting with a grid of checkpoints instead of reading pixels. One of the Generate
 * methods lays out the points, then TestHits and ReverseHits compare each reported stroke with
 * them and mark or clear the hits. Both keep _hitCount in step with the marks, and
 * UpdatePercentage derives progress and completion from it before telling the observers. The
 * colours are held per checkpoint, apart from the hits, and are summed up only when GetPointValues
 * is asked.
 */
#include "toolkit/painting/evaluation/CanvasEvaluation.h"

#include <cmath>

#include "engine/physics/BoxCollider.h"
#include "toolkit/painting/DrawingHelper.h"

namespace Vexly::Gameplay::Drawing::Evaluation {

using Engine::Value;
using Engine::Vector2;
using Engine::Vector3;

void CanvasEvaluation::Fields(Engine::FieldVisitor& f) {
    f("Interval", Interval);
    f("HitPixelStep", HitPixelStep);
    f("_completeRatio", _completeRatio);
    f("_canvas", _canvas);
    f("BrushWidthApproximation", BrushWidthApproximation);
    f("TextureRenderer", TextureRenderer);
    f("TextureName", TextureName);
    f("IsGeneratePointsAtStart", IsGeneratePointsAtStart);
    f("_forceTestHits", _forceTestHits);
}

void CanvasEvaluation::OnFirstFrame() {
    if (IsGeneratePointsAtStart) GenerateReadableTextureCheckpoints();
}

std::vector<Vector2> CanvasEvaluation::GetGrid(const Engine::Bounds& bounds) const {
    std::vector<Vector2> grid;
    // An interval of zero would never get past the first column. Written this way, the test also
    // refuses NaN.
    if (!(Interval > 0)) return grid;
    // Both borders belong to the grid: from 0 to 25 with an interval of 10, the places are 0, 10
    // and 20.
    for (float x = bounds.min.x; x <= bounds.max.x; x += Interval) {
        for (float y = bounds.min.y; y <= bounds.max.y; y += Interval) grid.push_back({x, y});
    }
    return grid;
}

void CanvasEvaluation::ForgetCheckpoints() {
    _checkpoints.clear();
    _hitCount = 0;
}

void CanvasEvaluation::AddCheckpoint(Vector2 worldPosition, Vector2 textureCoord) {
    _checkpoints.push_back(CreateCheckpoint(worldPosition, textureCoord));
    if (HasForcedPointID()) _checkpoints.back().SetHit(_forcedPointID);
}

void CanvasEvaluation::GenerateReadableTextureCheckpoints(const Engine::Renderer* objectRenderer,
                                                          const std::string& textureName, bool ignoreTiling,
                                                          bool deleteOldPoints) {
    // When old points stay, the first ones are moved to the new places in order. With 5 old points
    // and 7 new places, 5 move and 2 are added; with 3 new places, the last 2 old points are
    // dropped at the end.
    if (deleteOldPoints) ForgetCheckpoints();
    std::size_t used = 0;
    auto material = objectRenderer ? objectRenderer->GetSharedMaterial() : nullptr;
    if (auto texture = material ? material->GetTexture(textureName) : nullptr) {
        Vector2 size{static_cast<float>(texture->GetWidth()), static_cast<float>(texture->GetHeight())};
        Vector2 scale = ignoreTiling ? Vector2{1, 1} : material->GetTextureScale(textureName);
        for (Vector2 place : GetGrid(objectRenderer->GetBounds())) {
            bool isInside = true;
            Vector2 texel =
                DrawingHelper::WorldPositionToTexturePosition(place, isInside, size, scale, *objectRenderer);
            auto pixel = texture->GetPixel(static_cast<int>(texel.x), static_cast<int>(texel.y));
            if (!IsValidTexturePixel(pixel)) continue;
            if (used < _checkpoints.size())
                _checkpoints[used].Position = place;
            else
                AddCheckpoint(place, texel);
            ++used;
        }
    }
    // Without a renderer, material or texture, `used` is still 0 and no checkpoint remains.
    _checkpoints.resize(used);
}

void CanvasEvaluation::GenerateCheckpoints() {
    ForgetCheckpoints();
    for (const auto* box : GetObject().GetAllBelow<Engine::BoxCollider>()) {
        for (Vector2 place : GetGrid(box->GetWorldBounds())) AddCheckpoint(place);
    }
}

void CanvasEvaluation::GenerateDynamicCheckpoints(const Engine::SceneObject& source, int layer) {
    constexpr float minDistanceBetweenCheckpoints = 6;
    ForgetCheckpoints();
    // Compares with every point accepted so far, also those of the same renderer. With an interval
    // of 5, the first column keeps y = 0, refuses 5 and keeps 10. The cost grows with the square
    // of the number of points.
    auto isTaken = [this](Vector2 place) {
        return std::ranges::any_of(_checkpoints, [&](const CanvasEvaluationCheckpoint& other) {
            return (other.Position - place).SquaredLength() <=
                   minDistanceBetweenCheckpoints * minDistanceBetweenCheckpoints;
        });
    };
    for (const auto* renderer : source.GetAllBelow<Engine::Renderer>()) {
        if (layer != -1 && renderer->GetObject().GetLayer() != layer) continue;
        for (Vector2 place : GetGrid(renderer->GetBounds())) {
            if (!isTaken(place)) AddCheckpoint(place);
        }
    }
}

float CanvasEvaluation::CalculateBrushWidth() const {
    if (!_canvas || !_canvas->GetCanvasTexture() || !_canvas->Renderer) return 0;
    const auto& material = _canvas->Renderer->GetSharedMaterial();
    float tiling = material ? material->GetTextureScale(_canvas->TexturePropertyName).x : 1;
    // Converts texels to world units. A brush of 20 on a texture 512 wide, shown 256 wide in the
    // world, is 20 * 256 / 512 = 10 wide; with a tiling of 2 it is 5.
    return _canvas->GetBrushWidth() * _canvas->Renderer->GetBounds().Size().x /
           (tiling * static_cast<float>(_canvas->GetCanvasTexture()->GetWidth()));
}

std::function<bool(Vector2)> CanvasEvaluation::GetReach(Vector3 start, Vector3 end) const {
    float radius = CalculateBrushWidth() / 2 * BrushWidthApproximation;
    Vector2 way = (end - start).XY();
    // At least one sample, so a stroke without length still hits around its start.
    float count = std::max(std::ceil(way.Length() / std::max(HitPixelStep, 1.0f)), 1.0f);
    // The dot product with this vector gives a place's position along the stroke, counted in
    // samples. The lower limit avoids a division by zero when start and end coincide.
    Vector2 perSample = way / std::max(way.SquaredLength(), 1e-6f) * count;
    // Captures copies, since the function outlives these locals. A stroke of 25 with a step of 10
    // has 3 samples, at 0, 8.3 and 16.7. A place 15 along gives 15 / 25 * 3 + 0.5 = 2.3, so it is
    // compared with sample 2, at 16.7.
    return [=, from = start.XY()](Vector2 place) {
        // Only the nearest of the samples, which stand in a row.
        auto nearest =
            static_cast<int>(Engine::Clamp(Engine::Dot(place - from, perSample) + 0.5f, 0, count - 1));
        return (from + way * (static_cast<float>(nearest) / count) - place).SquaredLength() <=
               radius * radius;
    };
}

bool CanvasEvaluation::TestHits(Vector3 start, Vector3 end, const Value& pointID) {
    // A completed picture ignores the stroke altogether: no colour changes and no observer is
    // notified.
    if (_isCompleted && !_forceTestHits) return false;
    auto isReached = GetReach(start, end);
    bool isAnyHit = false;
    for (CanvasEvaluationCheckpoint& checkpoint : _checkpoints) {
        if (pointID.IsNone() && checkpoint.IsHit) continue;
        if (!IsCheckpointAValidHit(checkpoint)) continue;
        if (isReached(checkpoint.Position)) {
            // Must come before SetHit, which sets IsHit. Painting over a hit point changes its
            // colour, not the count.
            if (!checkpoint.IsHit) ++_hitCount;
            checkpoint.SetHit(pointID);
        }
        // Points hit by earlier strokes count too, even if this one misses them, except those
        // skipped above.
        isAnyHit |= checkpoint.IsHit;
    }
    UpdatePercentage();
    return isAnyHit;
}

bool CanvasEvaluation::ReverseHits(Vector3 start, Vector3 end, const Value& pointID) {
    auto isReached = GetReach(start, end);
    bool isAnyReached = false;
    for (CanvasEvaluationCheckpoint& checkpoint : _checkpoints) {
        // Without a colour, only points that are hit can be touched; with one, reaching an unhit
        // point also makes the result true.
        if (pointID.IsNone() && !checkpoint.IsHit) continue;
        if (!isReached(checkpoint.Position)) continue;
        isAnyReached = true;
        // Clears the hit and tells whether there was one, so the count falls once per hit and
        // unhit points keep their PointID.
        if (!std::exchange(checkpoint.IsHit, false)) continue;
        checkpoint.PointID = pointID;
        --_hitCount;
    }
    UpdatePercentage();
    return isAnyReached;
}

void CanvasEvaluation::SetHits(const Value& pointID) {
    for (CanvasEvaluationCheckpoint& checkpoint : _checkpoints) {
        if (!IsCheckpointAValidHit(checkpoint)) continue;
        if (!checkpoint.IsHit) ++_hitCount;
        checkpoint.SetHit(pointID);
    }
    UpdatePercentage();
}

void CanvasEvaluation::UpdatePercentage() {
    float share =
        _checkpoints.empty() ? 0 : static_cast<float>(_hitCount) / static_cast<float>(_checkpoints.size());
    // With 60 of 100 points hit and a ratio of 0.8, the percentage is 0.6 / 0.8 = 0.75. A ratio of
    // 0 gives 1 instead of a division by zero.
    _percentage = _completeRatio > 0 ? Engine::Clamp01(share / _completeRatio) : 1;
    // Only ever set here, so ReverseHits can lower the percentage but not undo completion. Without
    // checkpoints, nothing completes.
    if (!_checkpoints.empty() && share >= _completeRatio) _isCompleted = true;
    NotifyObservers({});
}

void CanvasEvaluation::Reset() {
    _isCompleted = false;
    _percentage = 0;
    _hitCount = 0;
    // PointID stays, so GetPointValues still reports the old colours. Observers aren't notified.
    for (CanvasEvaluationCheckpoint& checkpoint : _checkpoints) checkpoint.IsHit = false;
}

bool CanvasEvaluation::HasForcedPointID() const {
    return _forcedPointID != Value("");
}

void CanvasEvaluation::SetForcedEvaluationCheckpointPointID(Value pointID) {
    _forcedPointID = pointID.IsNone() ? Value("") : std::move(pointID);
    // Taking the forced colour away leaves the points that already have it unchanged.
    if (!HasForcedPointID()) return;
    for (CanvasEvaluationCheckpoint& checkpoint : _checkpoints) checkpoint.SetHit(_forcedPointID);
}

std::vector<CanvasEvaluation::PointValue> CanvasEvaluation::GetPointValues() const {
    // Without points, the forced colour stands for the whole picture.
    if (_checkpoints.empty()) return {{_forcedPointID, 1}};
    std::vector<PointValue> values;
    for (const CanvasEvaluationCheckpoint& checkpoint : _checkpoints) {
        if (checkpoint.PointID.IsNone()) continue;
        auto value = std::ranges::find(values, checkpoint.PointID, &PointValue::PointID);
        if (value == values.end()) value = values.insert(value, {checkpoint.PointID, 0});
        ++value->Share;
    }
    // Divided by all points, also those without a colour: with 4 red and 3 blue of 10, the shares
    // are 0.4 and 0.3 and don't add up to 1.
    for (PointValue& value : values) value.Share /= static_cast<float>(_checkpoints.size());
    return values;
}

CanvasEvaluation::PointValue CanvasEvaluation::GetHighest() const {
    PointValue highest{{}, 0};
    for (const PointValue& value : GetPointValues()) {
        // On a tie, the colour found first among the checkpoints wins. If no point has a colour,
        // the result stays none with a share of 0.
        if (value.Share > highest.Share) highest = value;
    }
    return highest;
}

}  // namespace Vexly::Gameplay::Drawing::Evaluation
