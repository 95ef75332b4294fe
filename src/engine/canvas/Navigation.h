#pragma once

#include <span>

#include "engine/objects/Fields.h"

namespace Engine {

class Selectable;

enum class SelectableDirection { Up, Down, Left, Right };

enum class NavigationMode { None, Horizontal, Vertical, Automatic, Explicit };
constexpr auto EnumNames(NavigationMode) {
    using enum NavigationMode;
    return std::to_array<EnumName<NavigationMode>>({{None, "None"},
                                                    {Horizontal, "Horizontal"},
                                                    {Vertical, "Vertical"},
                                                    {Automatic, "Automatic"},
                                                    {Explicit, "Explicit"}});
}

/// Where the selection goes from a control. Only the explicit mode uses the links.
struct Navigation {
    NavigationMode Mode = NavigationMode::Automatic;
    Ref<Selectable> Up;
    Ref<Selectable> Down;
    Ref<Selectable> Left;
    Ref<Selectable> Right;

    void Fields(FieldVisitor& f);
};

/// The search for the next control. None, inactive ones and those without navigation are never found.
namespace SelectableExtensions {

/// The places of a rectangle's corners in Rectangle::GetWorldCorners.
inline constexpr std::size_t BottomLeftCornerIndex = 0;
inline constexpr std::size_t TopLeftCornerIndex = 1;
inline constexpr std::size_t TopRightCornerIndex = 2;
inline constexpr std::size_t BottomRightCornerIndex = 3;

/// The edge where a search begins; left and right as seen when facing the direction.
struct QuadrantInfo {
    Vector3 LeftCorner;
    Vector3 RightCorner;
    Vector3 Direction;
};

using Selectables = std::span<Selectable* const>;

/// Of equally near ones the first.
Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others);
Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others,
                                  SelectableDirection direction);
/// Within the wedge that opens from the edge by 45 degrees to each side.
Selectable* FindNearestSelectableInQuadrant(const Selectable& selectable, Selectables others,
                                            const QuadrantInfo& quadrant);
/// In degrees, positive for clockwise turns.
float GetSignedAngle(Vector3 from, Vector3 to);

}  // namespace SelectableExtensions

}  // namespace Engine
