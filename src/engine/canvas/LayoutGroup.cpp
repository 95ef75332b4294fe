/*
 * Measures the children of a group and places them in a row, a column or a grid, one axis at a
 * time. CalculateInput collects the children with their lengths along one axis and derives the
 * group's preferred size from MeasureContent. SetLayout then places the collected children through
 * PlaceAlong. Both share the same list, so SetLayout for an axis needs CalculateInput for that
 * axis to have come last. Setters only store a value and mark the rectangle for layout.
 */
#include "engine/canvas/LayoutGroup.h"

#include <algorithm>

#include "engine/canvas/LayoutElement.h"

namespace Engine {

namespace {

/// As it will be placed: what it prefers, else what it has.
float LengthOf(const Rectangle& rectangle, Axis axis) {
    float preferred = Layout::GetPreferredSize(rectangle, axis);
    // Zero counts as a preference; only a negative value falls back to the present size.
    return preferred >= 0 ? preferred : Along(rectangle.GetSize(), axis);
}

}  // namespace

void LayoutGroup::Fields(FieldVisitor& f) {
    f("padding", _padding);
    f("alignment", _alignment);
}

void LayoutGroup::MarkForLayout() const {
    GetObject().GetOrAdd<Rectangle>().MarkForLayout();
}

void LayoutGroup::SetPadding(Vector2 padding) {
    _padding = padding;
    MarkForLayout();
}

void LayoutGroup::SetAlignment(TextAnchor alignment) {
    _alignment = alignment;
    MarkForLayout();
}

void LayoutGroup::CalculateInput(Axis axis) {
    // Built anew for each axis, because an item holds its length along one axis only.
    _content.clear();
    for (const SceneObject* child : GetObject().GetChildren()) {
        Rectangle* rectangle = child->IsActive() ? child->Get<Rectangle>() : nullptr;
        const auto* element = rectangle ? child->Get<LayoutElement>() : nullptr;
        if (rectangle && !(element && element->IgnoresLayout()))
            _content.push_back({rectangle, LengthOf(*rectangle, axis), element && element->Shrinks()});
    }
    // MeasureContent reads the list, so this has to come after the loop. The padding counts twice,
    // once for each side.
    Along(_preferred, axis) = Along(MeasureContent(axis), axis) + 2 * Along(_padding, axis);
}

float LayoutGroup::GetRoom(Axis axis) const {
    return Along(GetObject().GetOrAdd<Rectangle>().GetSize(), axis) - 2 * Along(_padding, axis);
}

// Relies on the anchors being numbered row by row in threes: the remainder gives the column, the
// quotient the row, and half of either is the share of free room before the content. Value 5 is
// column 2 and row 1, so the shares are 1 and 0.5. With padding 10, room 200 and length 100 it
// starts at 110 horizontally. Content longer than the room makes the free part negative and,
// unless the share is 0, begins before the padding.
float LayoutGroup::GetStart(Axis axis, float length) const {
    int place = static_cast<int>(_alignment);
    auto share = static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
    return Along(_padding, axis) + (GetRoom(axis) - length) * share;
}

void LinearLayoutGroup::Fields(FieldVisitor& f) {
    LayoutGroup::Fields(f);
    f("spacing", _spacing);
    f("stretchesAcross", _stretchesAcross);
}

void LinearLayoutGroup::SetSpacing(float spacing) {
    _spacing = spacing;
    MarkForLayout();
}

// Adds up the lengths along the direction and takes the longest across it. Lengths 50 and 30 with
// spacing 10 give 90 along and 50 across.
Vector2 LinearLayoutGroup::MeasureContent(Axis axis) const {
    Vector2 size;
    float& length = Along(size, axis);
    for (const Item& item : GetContent())
        length = axis == _direction ? length + item.length : std::max(length, item.length);
    // Without the check for an empty list, the unsigned size minus one would wrap around to a huge
    // number.
    if (axis == _direction && !GetContent().empty())
        length += _spacing * static_cast<float>(GetContent().size() - 1);
    return size;
}

void LinearLayoutGroup::SetLayout(Axis axis) {
    axis == _direction ? SetAlong() : SetAcross(axis);
}

// Spreads what is missing over the shrinking items in proportion to their length. A shrinking item
// of 100 and a fixed one of 60 with spacing 10 need 170; in a room of 120 they miss 50, so the
// share is 0.5. Spare room gives 1, and a lack greater than all shrinking lengths gives 0.
float LinearLayoutGroup::FindShrunkShare() const {
    float shrinking = 0;
    for (const Item& item : GetContent()) shrinking += item.shrinks ? item.length : 0;
    float missing = Along(MeasureContent(_direction), _direction) - GetRoom(_direction);
    return shrinking > 0 ? Clamp01(1 - missing / shrinking) : 1;
}

void LinearLayoutGroup::SetAlong() {
    float share = FindShrunkShare();
    float length = Along(MeasureContent(_direction), _direction);
    // The alignment needs the length after shrinking: 170 less 50 is 120 in the example of
    // FindShrunkShare.
    for (const Item& item : GetContent()) length -= item.shrinks ? item.length * (1 - share) : 0;
    float start = GetStart(_direction, length);
    for (const Item& item : GetContent()) {
        float own = item.shrinks ? item.length * share : item.length;
        item.rectangle->PlaceAlong(_direction, start, own);
        start += own + _spacing;
    }
}

void LinearLayoutGroup::SetAcross(Axis axis) {
    float room = GetRoom(axis);
    for (const Item& item : GetContent()) {
        float length = _stretchesAcross ? room : std::min(room, item.length);
        // Each child is aligned by its own length, so children of different lengths may start at
        // different places.
        item.rectangle->PlaceAlong(axis, GetStart(axis, length), length);
    }
}

void GridLayoutGroup::Fields(FieldVisitor& f) {
    LayoutGroup::Fields(f);
    f("cellSize", _cellSize);
    f("spacing", _spacing);
    f("constraint", _constraint);
    f("constraintCount", _constraintCount);
}

void GridLayoutGroup::SetCellSize(Vector2 size) {
    if (size == _cellSize) return;
    _cellSize = size;
    MarkForLayout();
}

void GridLayoutGroup::SetSpacing(Vector2 spacing) {
    if (spacing == _spacing) return;
    _spacing = spacing;
    MarkForLayout();
}

void GridLayoutGroup::SetConstraint(GridConstraint constraint, int count) {
    _constraint = constraint;
    _constraintCount = count;
    MarkForLayout();
}

// A fixed row count divides rounding up: 7 items in 3 rows need 3 columns.
int GridLayoutGroup::CountColumns() const {
    auto count = static_cast<int>(GetContent().size());
    int fixed = std::max(1, _constraintCount);
    if (_constraint == GridConstraint::FixedColumnCount) return fixed;
    if (_constraint == GridConstraint::FixedRowCount) return (count + fixed - 1) / fixed;
    float cell = _cellSize.x + _spacing.x;
    // A row has one gap less than cells, so one more spacing is added to the room before dividing.
    // Cells of 100 with spacing 10 in a room of 320 give 330 / 110, so 3 columns.
    float room = GetRoom(Axis::Horizontal) + _spacing.x;
    // The small addition keeps a quotient just below a whole number from losing a column. The
    // inner maximum keeps the upper bound from falling below the lower one when there are no
    // items.
    return cell > 0 ? std::clamp(static_cast<int>(room / cell + 0.001f), 1, std::max(1, count)) : 1;
}

int GridLayoutGroup::CountCells(Axis axis) const {
    // With a fixed row count and no items CountColumns gives 0, which must not become a divisor
    // below.
    int columns = std::max(1, CountColumns());
    auto count = static_cast<int>(GetContent().size());
    return axis == Axis::Horizontal ? std::min(columns, count) : (count + columns - 1) / columns;
}

float GridLayoutGroup::GetLength(Axis axis, int cells) const {
    auto count = static_cast<float>(cells);
    // Three cells of 100 with spacing 10 take 320. No cells take 0, where the formula would give
    // minus one spacing.
    return cells > 0 ? count * Along(_cellSize, axis) + (count - 1) * Along(_spacing, axis) : 0;
}

Vector2 GridLayoutGroup::MeasureContent(Axis axis) const {
    Vector2 size;
    // With a free choice it would like a single row.
    bool isFree = axis == Axis::Horizontal && _constraint == GridConstraint::Flexible;
    // The number of rows depends on the columns that fit the present width, so the width has to be
    // settled before the vertical axis is measured.
    Along(size, axis) = GetLength(axis, isFree ? static_cast<int>(GetContent().size()) : CountCells(axis));
    return size;
}

void GridLayoutGroup::SetLayout(Axis axis) {
    int columns = std::max(1, CountColumns());
    float start = GetStart(axis, GetLength(axis, CountCells(axis)));
    float step = Along(_cellSize, axis) + Along(_spacing, axis);
    for (int i = 0; const Item& item : GetContent()) {
        // With 3 columns, item 4 goes to column 1 and row 1, both counted from 0. The measured
        // length of an item is not used here; the cell size decides.
        int cell = axis == Axis::Horizontal ? i % columns : i / columns;
        item.rectangle->PlaceAlong(axis, start + step * static_cast<float>(cell), Along(_cellSize, axis));
        ++i;
    }
}

}  // namespace Engine
