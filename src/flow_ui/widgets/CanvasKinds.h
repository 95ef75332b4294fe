#pragma once

#include "engine/canvas/CanvasMask.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/LayoutElement.h"
#include "flow_ui/widgets/VUIImage.h"

/// Kinds of the canvas's own components that screens tell apart.
namespace Vexly::UI {

class VUISliderHandle : public VUIImage {};

/// Shows a picture in shades of grey in the colours of the style.
class VUIGrayscaleImage : public VUIImage, public Interfaces::IVUIStylable {
public:
    /// A style without a shader for it leaves the picture as it is.
    void SetStyle(Styles::VUIStyleResource* style) override {
        if (style && style->GetGrayscaleMaterial()) SetSharedMaterial(style->GetGrayscaleMaterial());
    }
};

class VUIMask : public Engine::CanvasMask, public Interfaces::IVUIElement {};
class VUIRectMask2D : public Engine::CanvasRectMask, public Interfaces::IVUIElement {};
class VUIScrollRect : public Engine::CanvasScrollView, public Interfaces::IVUIElement {};
class VUILayoutElement : public Engine::LayoutElement, public Interfaces::IVUIElement {};

namespace tvOS {

class tvOSHighlightedColor : public Engine::Component {};
class tvOSScrollBar : public Engine::CanvasScrollbar {};

}  // namespace tvOS

}  // namespace Vexly::UI
