#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/objects/Fields.h"

namespace Vexly::Curves {

enum class Space { World, Local };

/// For tools: whether the handles on both sides of an anchor move together.
enum class CurveType { Smooth, Broken };
constexpr auto EnumNames(CurveType) {
    return std::to_array<Engine::EnumName<CurveType>>(
        {{CurveType::Smooth, "Smooth"}, {CurveType::Broken, "Broken"}});
}

/// How the curve becomes a line of points.
enum class CurveDefinition {
    /// As many points on each segment, closer together where the curve bends.
    Legacy,
    /// As many equal steps over the whole path.
    Segment,
    /// Steps of one length.
    Distance,
};
constexpr auto EnumNames(CurveDefinition) {
    return std::to_array<Engine::EnumName<CurveDefinition>>({{CurveDefinition::Legacy, "Legacy"},
                                                             {CurveDefinition::Segment, "Segment"},
                                                             {CurveDefinition::Distance, "Distance"}});
}

/// A way for things to move along:
///     path.PreCalculatePoints();
///     bee.SetPosition(path.GetPointOnPath(0.5f, Space::World));
class BezierPath : public Engine::Component {
public:
    static constexpr std::size_t MinPointCount = 4;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// Raised at the end of an edit.
    Engine::Event<> OnBezierUpdated;
    /// Points on each segment or, for CurveDefinition::Segment, steps over the whole path.
    int SegmentCount = 50;
    /// The length of a step. CurveDefinition::Segment sets it.
    float PointDistance = 1;
    /// How far new handles lie beside their anchors.
    float ExtendOffset = 1;
    /// Samples of a segment by which lengths are measured.
    int Precision = 100;

    CurveDefinition GetCurveDefinition() const { return _curveDefinition; }
    void SetCurveDefinition(CurveDefinition definition) { _curveDefinition = definition; }
    /// In the object's own space: an anchor, two handles, the next anchor and so on.
    std::vector<Engine::Vector3>& GetPoints() { return _points; }
    const std::vector<Engine::Vector3>& GetPoints() const { return _points; }

    /// The line of points that stands for the curve, in the object's own space.
    void PreCalculatePoints();
    bool IsPreCalculated() const { return !_pathPoints.empty(); }
    const std::vector<Engine::Vector3>& GetPathPoints() const { return _pathPoints; }
    void SetPathPoints(std::vector<Engine::Vector3> points) { _pathPoints = std::move(points); }
    std::vector<Engine::Vector3> GetPathWorldPoints() const;

    /// In the object's own space, as it was last measured.
    float GetLength() const { return _length; }
    void SetLength(float length) { _length = length; }
    void UpdateLength();
    /// From one control point to another, over whole segments.
    float GetSegmentLength(int startIndex, int endIndex) const;

    // These need the path's points to be calculated, and increments above 0. A ratio is a share of the
    // length.

    Engine::Vector3 GetPointOnPath(float ratio, Space space) const;
    /// The ratio of the nearest point among those at every `ratioIncrement`.
    float GetNearestPoint(Engine::Vector3 point, float ratioIncrement, Space space) const;
    /// In the world, from the start to the ratio, for an increment of 0.01.
    float GetPointDistance(float ratio, float ratioIncrement) const;

    /// Gets a sample of the curve in the object's own space, the first control point of its segment, and its
    /// place within the segment, 0 to 1.
    using PointAction = std::function<void(Engine::Vector3 point, int index, float ratio)>;
    using CalculationMethod = void (BezierPath::*)(const PointAction& action);

    // From end to end, but without the two ends: by each CurveDefinition in turn.

    void LegacyForPointPerSegment(const PointAction& action);
    void ForPointPerSegment(const PointAction& action);
    void ForPointPerDistance(const PointAction& action);
    CalculationMethod GetCalculationMethod() const;
    /// Of the sample nearest to a point in the object's own space. -1 without samples.
    int GetIndexBeforePoint(Engine::Vector3 point, float& pointQuadRatio);

    /// The control points of two segments that together run like this one and meet at t.
    static std::array<Engine::Vector3, 7> SplitBezier(Engine::Vector3 p0, Engine::Vector3 p1,
                                                      Engine::Vector3 p2, Engine::Vector3 p3, float t);

    // Editing. The path's points follow with the next PreCalculatePoints().

    /// Puts an anchor on the curve, at its sample nearest to the point, and keeps the curve's shape.
    void Add(Engine::Vector3 localPoint);
    /// Adds a piece that continues straight from the path's end.
    void Extend();
    /// Leads the last segment through the point at this ratio.
    void Extend(float ratio);
    /// Drops the last segment, unless it is the only one.
    void Reduce();
    /// Becomes one arc: between two nodes, as high above the first one as `apexHeight`, or drawn towards the
    /// middle one of three.
    void GenerateFourPointBezier(const std::vector<Engine::Vector3>& nodes, float apexHeight, Space space);
    void OnBezierFinishedUpdatedInEditor() { OnBezierUpdated(); }

private:
    Engine::Vector3 GetLocalPointOnPath(float ratio) const;
    void ForEachPoint(const PointAction& action);
    /// Each segment in as many pieces as Precision says.
    std::vector<Engine::Vector3> GetFineLine() const;
    Engine::Vector3 GetPointOnSegment(std::size_t start, float ratio) const;

    CurveType _curveType = CurveType::Smooth;
    CurveDefinition _curveDefinition = CurveDefinition::Legacy;
    std::vector<Engine::Vector3> _points;
    std::vector<Engine::Vector3> _pathPoints;
    float _length = 0;
};

}  // namespace Vexly::Curves
