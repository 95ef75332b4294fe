#pragma once

#include "engine/canvas/CanvasImage.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"

namespace Vexly::UI::Layouts {

/// A picture at the left, as high as its proportions want it, and the rest of the row beside it. A side
/// without active contents leaves its room to the other.
class SplitLayoutGroup : public Engine::HorizontalLayoutGroup, public Engine::RectangleListener {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnSizeChanged() override { RecalculateContainerSize(); }
    void CalculateInput(Engine::Axis axis) override;
    void SetLayout(Engine::Axis axis) override;

    /// Height by width.
    static float GetNativeImageInverseAspectRatio(const Engine::CanvasImage* image, float defaultRatio);

private:
    using Rectangle = Engine::Ref<Engine::Rectangle>;

    static int GetActiveChildrenCount(const std::vector<Rectangle>& list);
    void RecalculateContainerSize();
    void UpdateTransformSizes();
    void ShareOut(int activeLeft, int activeRight);

    Engine::Ref<Engine::CanvasImage> _image;
    Rectangle _parentRectTransform;
    Rectangle _leftTransform;
    Rectangle _rightTransform;
    std::vector<Rectangle> _leftChildren;
    std::vector<Rectangle> _rightChildren;
    /// The picture's share of the row.
    float _widthRatio = 0.75f;
    float _defaultInverseRatio = 0;
    Engine::Ref<Engine::LayoutElement> _layoutElement;
    Engine::Vector2 _imageSize;
    Engine::Vector2 _remainderSize;
    float _imageAspectRatio = 0;
};

}  // namespace Vexly::UI::Layouts
