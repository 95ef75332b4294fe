#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Vexly::UI::Utilities {

/// Has the square cells of a grid with fixed columns fill the width of a rectangle. The spacing grows along.
class GridLayoutGroupScaler : public Engine::Component, public Engine::RectangleListener {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_parentRectTransform", _parentRectTransform); }
    void OnCreated() override { _layoutGroup = GetObject().Get<Engine::GridLayoutGroup>(); }
    void OnEnabled() override;
    /// Gives the grid back the settings that it had before this component changed them.
    void OnDisabled() override;
    void OnSizeChanged() override { UpdateCellSize(); }

private:
    void UpdateCellSize();

    Engine::Ref<Engine::Rectangle> _parentRectTransform;
    Engine::Ref<Engine::GridLayoutGroup> _layoutGroup;
    Engine::Vector2 _initialCellSize;
    Engine::Vector2 _initialSpacing;
};

/// Scales its object when it is created on a screen of one orientation.
class OrientationSpecificScaler : public Engine::Component {
public:
    enum class Orientation { Landscape, Portrait };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// A square screen has neither.
    static bool IsEqualToScreenOrientation(Orientation orientation);

private:
    Orientation _orientation = Orientation::Landscape;
    Engine::Vector3 _scale{1, 1, 1};
};
constexpr auto EnumNames(OrientationSpecificScaler::Orientation) {
    using enum OrientationSpecificScaler::Orientation;
    return std::to_array<Engine::EnumName<OrientationSpecificScaler::Orientation>>(
        {{Landscape, "Landscape"}, {Portrait, "Portrait"}});
}

/// Keeps its rectangle free of notches, by as much on both sides.
class SafeAreaPadding : public Engine::Component {
public:
    void OnCreated() override { ApplyPadding(GetObject().Get<Engine::Rectangle>()); }

    /// What they cover of the screen's width and height.
    static Engine::Vector2 GetSafePaddingRatio();
    static void ApplyPadding(Engine::Rectangle* rectangle);
};

}  // namespace Vexly::UI::Utilities
