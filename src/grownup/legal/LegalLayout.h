#pragma once

#include "engine/canvas/Rectangle.h"
#include "engine/drawing/LineRenderer.h"
#include "flow_ui/effects/VUIButtonEffect.h"
#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::Legal::UI {

/// On an upright screen its rectangle fills the width and grows by the screen's proportions.
class AspectRatioHeightScaler : public Engine::Component {
public:
    void OnCreated() override;
    /// Whether the screen is upright.
    static bool IsEqualToScreenOrientation();
};

/// Keeps its rectangle's height at a share of the container's.
class RelativeHeightScaler : public Engine::Component, public Engine::RectangleListener {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnSizeChanged() override { Scale(); }

    /// Takes the share that holds now.
    void CacheCurrentValues();
    void Scale();

private:
    Engine::Ref<Engine::Rectangle> _containerRect;
    float _percentOfContainer = 0;
};

/// Makes its rectangle as high as the parent.
class UIScaleToParent : public Engine::Component, public Engine::RectangleListener {
public:
    void OnSizeChanged() override { FitToParent(); }
    void FitToParent();
};

/// A line below a text, a little wider than what is written.
class UnderlineResizer : public Engine::Component, public Engine::RectangleListener {
public:
    void Fields(Engine::FieldVisitor& f) override;
    /// What opens over the text covers its line, too.
    void OnFrame() override;
    void OnSizeChanged() override { Resize(); }
    void Resize();

private:
    Engine::Ref<Vexly::UI::VUIText> _text;
    Engine::Ref<Engine::LineRenderer> _underlineRenderer;
};

/// Shows another picture while the button is pressed.
class PressedImageButtonEffect : public Vexly::UI::VUIButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnButtonPressed(IVUIButton& button) override;
    void OnButtonReleased(IVUIButton& button) override;
    void OnButtonDeselected(IVUIButton& button) override;

private:
    void Show(const std::shared_ptr<Engine::Sprite>& sprite) const;

    Engine::Ref<Vexly::UI::VUIImage> _image;
    std::shared_ptr<Engine::Texture> _pressedImage;
    std::shared_ptr<Engine::Sprite> _pressedSprite;
    std::shared_ptr<Engine::Sprite> _originalSprite;
};

}  // namespace Vexly::Legal::UI
