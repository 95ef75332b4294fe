/*
 * Changes the control points of a path while keeping their pattern of anchor, handle, handle,
 * anchor: segments come and go by three points, as neighbours share an anchor. Edits that go
 * through measure the length anew but leave the calculated points as they were, so lookups by
 * ratio need PreCalculatePoints() afterwards.
 */
#include "core/debugging/Devevid.h"
#include "engine/objects/Transform.h"
#include "toolkit/geometry/BezierPath.h"

namespace Vexly::Curves {

using Debugging::Devevid;
using Engine::Vector3;

// Mixes neighbouring points until a single one is left, which lies on the curve and joins both
// halves. In one dimension, 0, 1, 2, 3 at 0.5 gives 0, 0.5, 1, 1.5, 2, 2.5, 3.
std::array<Vector3, 7> BezierPath::SplitBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) {
    t = Engine::Clamp01(t);
    Vector3 a = Mix(p0, p1, t);
    Vector3 b = Mix(p1, p2, t);
    Vector3 c = Mix(p2, p3, t);
    Vector3 d = Mix(a, b, t);
    Vector3 e = Mix(b, c, t);
    return {p0, a, d, Mix(d, e, t), e, c, p3};
}

void BezierPath::Add(Vector3 localPoint) {
    float ratio = 0;
    const int index = GetIndexBeforePoint(localPoint, ratio);
    if (index < 0) return;
    auto segment = _points.begin() + index;
    auto parts = SplitBezier(segment[0], segment[1], segment[2], segment[3], ratio);
    segment = _points.erase(segment, segment + 4);
    _points.insert(segment, parts.begin(), parts.end());
    UpdateLength();
}

void BezierPath::Extend() {
    if (_points.size() < MinPointCount) return;
    // Taken before the pushes, because each of them changes what back() is.
    Vector3 ahead = (_points.back() - _points[_points.size() - 2]).Normalized();
    Vector3 aside{ExtendOffset, 0};
    _points.push_back(_points.back() + ahead - aside);
    _points.push_back(_points.back() + ahead);
    _points.push_back(_points.back() + ahead - aside);
    UpdateLength();
}

void BezierPath::Extend(float ratio) {
    if (_points.size() < MinPointCount) return;
    // Throws if the path's points aren't calculated yet, before anything has changed.
    Vector3 anchor = GetPointOnPath(ratio, Space::Local);
    Vector3 aside{ExtendOffset, 0};
    // Goes in before the last handle and anchor: the old segment keeps its first handle, the new
    // one gets its second.
    _points.insert(_points.end() - 2, {anchor - aside, anchor, anchor + aside});
    UpdateLength();
}

void BezierPath::Reduce() {
    if (_points.size() < MinPointCount + 3) return;
    _points.resize(_points.size() - 3);
    UpdateLength();
}

void BezierPath::GenerateFourPointBezier(const std::vector<Vector3>& nodes, float apexHeight, Space space) {
    if (nodes.size() < 2) {
        Devevid::LogError(
            "BezierPath",
            "There are not enough nodes in the list to generate a bezier curve (minimum of 2 nodes "
            "required).");
        return;
    }
    if (nodes.size() > 3) {
        Devevid::LogWarning(
            "BezierPath",
            "The node list has a valid count for a bezier curve; no node generation is required.");
        return;
    }
    Vector3 start = nodes.front();
    Vector3 end = nodes.back();
    Vector3 apex = nodes[1];
    if (nodes.size() == 2) apex = {(start.x + end.x) / 2, start.y + apexHeight, (start.z + end.z) / 2};
    Vector3 origin = space == Space::World ? GetTransform().GetPosition() : Vector3{};
    // The curve that one handle at the apex would draw.
    constexpr float towardsApex = 2.0f / 3;
    // For nodes (0, 0) and (3, 0) and a height of 3, the apex is (1.5, 3) and the handles are (1,
    // 2) and (2, 2).
    _points = {start - origin, Mix(start, apex, towardsApex) - origin, Mix(end, apex, towardsApex) - origin,
               end - origin};
    UpdateLength();
}

}  // namespace Vexly::Curves
