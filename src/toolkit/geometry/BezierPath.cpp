/*
 * Turns a chain of cubic segments into a line of points and finds places along it. Neighbouring
 * segments share an anchor, so they start at control points 0, 3, 6 and so on. PreCalculatePoints
 * samples the curve in the way that the curve definition picks, and lookups by ratio then walk the
 * stored line, measured against _length. Neither the line nor the length follows when control
 * points are changed through GetPoints(), so both have to be renewed before the next lookup.
 */
#include "toolkit/geometry/BezierPath.h"

#include <limits>

#include "engine/base/Errors.h"
#include "engine/objects/Transform.h"
#include "toolkit/geometry/Bezier.h"

namespace Vexly::Curves {

using Engine::Vector3;

void BezierPath::Fields(Engine::FieldVisitor& f) {
    f("CurveType", _curveType);
    f("CurveDefinition", _curveDefinition);
    f("SegmentCount", SegmentCount);
    f("PointDistance", PointDistance);
    f("ExtendOffset", ExtendOffset);
    f("Precision", Precision);
    f("_points", _points);
    f("_pathPoints", _pathPoints);
    f("_length", _length);
    f.Accept("_isSegmentBased");
}

void BezierPath::OnCreated() {
    if (_points.empty()) _points = {{0, 0}, {0.25f, 1}, {0.75f, 1}, {1, 0}};
    // Paths that were drawn with the tool bring their length; those written by hand don't.
    if (_length == 0) UpdateLength();
}

// Needs at least one control point, as front() and back() are undefined on an empty list. The
// samples leave out both ends, so these are added around them.
void BezierPath::PreCalculatePoints() {
    _pathPoints = {_points.front()};
    ForEachPoint([this](Vector3 point, int, float) { _pathPoints.push_back(point); });
    _pathPoints.push_back(_points.back());
}

BezierPath::CalculationMethod BezierPath::GetCalculationMethod() const {
    switch (_curveDefinition) {
        case CurveDefinition::Legacy:
            return &BezierPath::LegacyForPointPerSegment;
        case CurveDefinition::Segment:
            return &BezierPath::ForPointPerSegment;
        case CurveDefinition::Distance:
            return &BezierPath::ForPointPerDistance;
    }
    return nullptr;
}

// Without a method, for a value outside the enum, no samples come: the path's points are then just
// its two ends.
void BezierPath::ForEachPoint(const PointAction& action) {
    if (CalculationMethod method = GetCalculationMethod()) (this->*method)(action);
}

// Samples the whole curve anew on each call, so it works before PreCalculatePoints. It can't be
// const, because sampling by CurveDefinition::Segment writes PointDistance. Of samples equally
// near, the first one wins.
int BezierPath::GetIndexBeforePoint(Vector3 point, float& pointQuadRatio) {
    int nearest = -1;
    float smallest = std::numeric_limits<float>::max();
    pointQuadRatio = 0;
    ForEachPoint([&](Vector3 sample, int index, float ratio) {
        const float distance = (sample - point).SquaredLength();
        if (distance >= smallest) return;
        smallest = distance;
        nearest = index;
        pointQuadRatio = ratio;
    });
    return nearest;
}

void BezierPath::LegacyForPointPerSegment(const PointAction& action) {
    for (std::size_t start = 0; start + 3 < _points.size(); start += 3) {
        // The ends of the segment are left out: a SegmentCount of 4 gives the ratios 0.25, 0.5 and
        // 0.75.
        for (int i = 1; i < SegmentCount; ++i) {
            float ratio = static_cast<float>(i) / static_cast<float>(SegmentCount);
            action(GetPointOnSegment(start, ratio), static_cast<int>(start), ratio);
        }
    }
}

void BezierPath::ForPointPerSegment(const PointAction& action) {
    // Overwrites the step that was set before: a length of 10 and a SegmentCount of 50 make it
    // 0.2. A SegmentCount of 0 makes it infinite or NaN, and no samples come.
    PointDistance =
        GetSegmentLength(0, static_cast<int>(_points.size()) - 1) / static_cast<float>(SegmentCount);
    ForPointPerDistance(action);
}

void BezierPath::ForPointPerDistance(const PointAction& action) {
    // A step of 0 or less would keep the inner loop from ending. Written this way round, the test
    // stops NaN as well.
    if (!(PointDistance > 0)) return;
    const std::vector<Vector3> line = GetFineLine();
    const auto precision = static_cast<std::size_t>(Precision);
    // The distance from the start of the current piece to the next sample. What is left over
    // carries on into the next piece: with steps of 1 and pieces of 0.4 it goes 1, 0.6, 0.2, so
    // the first sample lies halfway along the third piece. It stays above 0 from piece to piece,
    // so one without length is passed over and never divided by.
    float next = PointDistance;
    for (std::size_t piece = 0; piece + 1 < line.size(); ++piece) {
        const float length = Distance(line[piece], line[piece + 1]);
        // The path's end is a point of its own.
        const float end = piece + 2 < line.size() ? length : length - 1e-5f;
        for (; next <= end; next += PointDistance) {
            const float share = next / length;
            // The whole division has to come first, as it finds the segment: with a Precision of
            // 100, piece 250 belongs to segment 2, which starts at control point 6, and lies about
            // halfway along it.
            action(Mix(line[piece], line[piece + 1], share), static_cast<int>(piece / precision * 3),
                   (static_cast<float>(piece % precision) + share) / static_cast<float>(precision));
        }
        next -= length;
    }
}

std::vector<Vector3> BezierPath::GetFineLine() const {
    std::vector<Vector3> line;
    for (std::size_t start = 0; start + 3 < _points.size(); start += 3) {
        for (int i = 0; i < Precision; ++i)
            line.push_back(GetPointOnSegment(start, static_cast<float>(i) / static_cast<float>(Precision)));
    }
    line.push_back(_points.back());
    return line;
}

Vector3 BezierPath::GetPointOnSegment(std::size_t start, float ratio) const {
    return Mathematics::Bezier::Cubic(ratio, _points[start], _points[start + 1], _points[start + 2],
                                      _points[start + 3]);
}

std::vector<Vector3> BezierPath::GetPathWorldPoints() const {
    std::vector<Vector3> points;
    for (Vector3 point : _pathPoints) points.push_back(GetTransform().ToWorld(point));
    return points;
}

void BezierPath::UpdateLength() {
    _length = GetSegmentLength(0, static_cast<int>(_points.size()) - 1);
}

float BezierPath::GetSegmentLength(int startIndex, int endIndex) const {
    float length = 0;
    // Both indices are inclusive: 0 to 6 measures two segments. The start should be an anchor, or
    // handles would be taken for anchors.
    for (int start = startIndex; start + 3 <= endIndex; start += 3) {
        Vector3 previous = _points[static_cast<std::size_t>(start)];
        // Lengths that are stored with paths leave out the last step to the anchor, too.
        for (int i = 1; i < Precision; ++i) {
            Vector3 point = GetPointOnSegment(static_cast<std::size_t>(start),
                                              static_cast<float>(i) / static_cast<float>(Precision));
            length += Distance(previous, point);
            previous = point;
        }
    }
    return length;
}

Vector3 BezierPath::GetPointOnPath(float ratio, Space space) const {
    if (!IsPreCalculated())
        throw Engine::InvalidOperationError("The path \"" + GetName() + "\" has no calculated points");
    Vector3 point = GetLocalPointOnPath(ratio);
    return space == Space::World ? GetTransform().ToWorld(point) : point;
}

Vector3 BezierPath::GetLocalPointOnPath(float ratio) const {
    if (ratio <= 0) return _pathPoints.front();
    if (ratio >= 1) return _pathPoints.back();
    // The distance still to go. With points 3 and 2 apart, a length of 5 and a ratio of 0.8 it is
    // 4, then 1 after the first piece, which leads halfway along the second.
    float ahead = _length * ratio;
    for (std::size_t i = 1; i < _pathPoints.size(); ++i) {
        float length = Distance(_pathPoints[i - 1], _pathPoints[i]);
        if (length > 0 && length >= ahead) return Mix(_pathPoints[i - 1], _pathPoints[i], ahead / length);
        ahead -= length;
    }
    // Reached when _length is more than the line of points measures, since straight pieces cut the
    // curve's bends short.
    return _pathPoints.back();
}

float BezierPath::GetNearestPoint(Vector3 point, float ratioIncrement, Space space) const {
    float nearest = 0;
    float smallest = std::numeric_limits<float>::max();
    // Goes one step past 1 so that the end is tried even if the increment doesn't divide 1: 0.3
    // tries 0, 0.3, 0.6, 0.9 and 1.2, which stands for the end and is returned as 1.
    for (float ratio = 0; ratio < 1 + ratioIncrement; ratio += ratioIncrement) {
        float distance = (GetPointOnPath(ratio, space) - point).SquaredLength();
        if (distance >= smallest) continue;
        smallest = distance;
        nearest = std::min(ratio, 1.0f);
    }
    return nearest;
}

float BezierPath::GetPointDistance(float ratio, float ratioIncrement) const {
    constexpr float step = 0.01f;
    float distance = 0;
    for (float at = ratioIncrement; at <= ratio; at += ratioIncrement)
        distance += Distance(GetPointOnPath(at - step, Space::World), GetPointOnPath(at, Space::World));
    return distance;
}

}  // namespace Vexly::Curves
