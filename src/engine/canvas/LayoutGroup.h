#pragma once

#include "engine/canvas/Layout.h"
#include "engine/text/TextMesh.h"

namespace Engine {

/// Arranges the active rectangles directly below it. They get their preferred size, or keep their own where
/// they have none.
class LayoutGroup : public Component, public LayoutSource, public LayoutController {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override { MarkForLayout(); }
    void OnDisabled() override { MarkForLayout(); }

    /// Kept free at the left and right, and at the bottom and top.
    void SetPadding(Vector2 padding);
    /// Where the children stand together when there is room left.
    void SetAlignment(TextAnchor alignment);

    void CalculateInput(Axis axis) override;
    float GetPreferredSize(Axis axis) const override { return Along(_preferred, axis); }

protected:
    struct Item {
        Rectangle* rectangle;
        /// Along the axis that is being laid out.
        float length;
        bool shrinks = false;
    };
    const std::vector<Item>& GetContent() const { return _content; }
    virtual Vector2 MeasureContent(Axis axis) const = 0;
    float GetRoom(Axis axis) const;
    /// Where content of this length begins.
    float GetStart(Axis axis, float length) const;
    void MarkForLayout() const;

private:
    Vector2 _padding;
    TextAnchor _alignment = TextAnchor::UpperLeft;
    Vector2 _preferred{NoPreference, NoPreference};
    std::vector<Item> _content;
};

/// One beside or below the other.
class LinearLayoutGroup : public LayoutGroup {
public:
    void Fields(FieldVisitor& f) override;

    float GetSpacing() const { return _spacing; }
    void SetSpacing(float spacing);
    void SetLayout(Axis axis) override;

protected:
    explicit LinearLayoutGroup(Axis direction) : _direction(direction) {}
    Vector2 MeasureContent(Axis axis) const override;

private:
    /// How much of their length is left to those that may shrink.
    float FindShrunkShare() const;
    void SetAlong();
    void SetAcross(Axis axis);

    Axis _direction;
    float _spacing = 0;
    /// Makes all children as wide as a column or as high as a row.
    bool _stretchesAcross = false;
};

class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};

class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

enum class GridConstraint { Flexible, FixedColumnCount, FixedRowCount };
constexpr auto EnumNames(GridConstraint) {
    using enum GridConstraint;
    return std::to_array<EnumName<GridConstraint>>(
        {{Flexible, "Flexible"}, {FixedColumnCount, "FixedColumnCount"}, {FixedRowCount, "FixedRowCount"}});
}

/// In cells of one size, row by row.
class GridLayoutGroup : public LayoutGroup {
public:
    void Fields(FieldVisitor& f) override;

    Vector2 GetCellSize() const { return _cellSize; }
    void SetCellSize(Vector2 size);
    Vector2 GetSpacing() const { return _spacing; }
    void SetSpacing(Vector2 spacing);
    GridConstraint GetConstraint() const { return _constraint; }
    int GetConstraintCount() const { return _constraintCount; }
    void SetConstraint(GridConstraint constraint, int count);

    void SetLayout(Axis axis) override;

protected:
    Vector2 MeasureContent(Axis axis) const override;

private:
    int CountColumns() const;
    int CountCells(Axis axis) const;
    float GetLength(Axis axis, int cells) const;

    Vector2 _cellSize{100, 100};
    Vector2 _spacing;
    GridConstraint _constraint = GridConstraint::Flexible;
    int _constraintCount = 2;
};

}  // namespace Engine
