#pragma once

#include <optional>

#include "engine/canvas/Layout.h"
#include "engine/objects/Fields.h"

namespace Engine {

/// Gives its rectangle preferred sizes that count before all others.
class LayoutElement : public Component, public LayoutSource {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override { MarkForLayout(); }
    void OnDisabled() override { MarkForLayout(); }

    /// NoPreference leaves it to the others.
    void SetPreferredWidth(float width);
    float GetPreferredHeight() const { return _preferred.y; }
    void SetPreferredHeight(float height);

    /// Stands where its anchors hold it, whatever group is around it.
    bool IgnoresLayout() const { return _ignoresLayout; }
    /// Gives way when a row or column has too little room.
    bool Shrinks() const { return _shrinks; }

    float GetPreferredSize(Axis axis) const override { return Along(_preferred, axis); }
    int GetLayoutPriority() const override { return 1; }

private:
    void MarkForLayout() const;

    Vector2 _preferred{NoPreference, NoPreference};
    bool _ignoresLayout = false;
    bool _shrinks = false;
};

/// Makes its rectangle as high as it would like to be, but no higher than the parent lets it.
class ContentSizeFitter : public Component, public LayoutController {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;

    void SetLayout(Axis axis) override;
    bool SetsOwnSize() const override { return true; }

private:
    /// Kept free of the parent's height; without it the rectangle may be higher than the parent.
    std::optional<float> _margin;
};

enum class AspectMode { WidthControlsHeight, HeightControlsWidth, FitInParent };
constexpr auto EnumNames(AspectMode) {
    using enum AspectMode;
    return std::to_array<EnumName<AspectMode>>({{WidthControlsHeight, "WidthControlsHeight"},
                                                {HeightControlsWidth, "HeightControlsWidth"},
                                                {FitInParent, "FitInParent"}});
}

/// Keeps its rectangle in proportion.
class AspectRatioFitter : public Component, public LayoutController {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;

    void SetLayout(Axis axis) override;
    bool SetsOwnSize() const override { return true; }

private:
    AspectMode _mode = AspectMode::WidthControlsHeight;
    /// Width by height.
    float _aspectRatio = 1;
};

/// Content may carry it; a canvas follows its camera by itself.
class CanvasScaler : public Component {};

}  // namespace Engine
