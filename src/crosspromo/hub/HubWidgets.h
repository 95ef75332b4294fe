#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::VexlyNetwork::Hub {

/// The board of an upright popup. Views that need less of it make it lower.
class UIContentContainer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void AdjustPanelHeight(float offSetHeight) { Grow(_panel, offSetHeight); }
    void AdjustBlurbPosition(float offSetHeight) { Grow(_blurb, offSetHeight); }

private:
    static void Grow(const Engine::Ref<Engine::Rectangle>& part, float height);

    /// Where the views stand.
    Engine::Ref<Engine::Rectangle> _panel;
    /// What is seen behind them.
    Engine::Ref<Engine::Rectangle> _blurb;
};

/// Ends a list higher up when another view stands below it.
class UIResizeScrollRect : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_ScrollRect", _scrollRect); }
    void OnFirstFrame() override;

private:
    Engine::Ref<Engine::Rectangle> _scrollRect;
};

/// Icons in a window: as high as that at least, so that a few of them stand in its middle.
class UIIconGrid : public Engine::GridLayoutGroup {
public:
    float GetPreferredSize(Engine::Axis axis) const override;
};

/// Says that this is an advertisement, on a backing that grows with the text.
class UILocalizedAdText : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void UpdateAdText();

private:
    Engine::Ref<UI::VUIText> _text;
    Engine::Ref<UI::VUIImage> _backing;
    float _widthAtRest = 0;
};

/// Fades a picture in, fast at first.
class UIImageAlpha : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDisabled() override;
    void StartFadeIn();

private:
    Engine::Routine FadeIn();

    Engine::Ref<Engine::CanvasGraphic> _targetImage;
    float _startAlpha = 0;
    float _endAlpha = 1;
    /// The higher, the slower.
    float _speed = 3;
    Engine::Color _startColor;
};

/// Lets light run over a picture, again and again.
class UIShineEffect : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;

private:
    Engine::Routine Shine();

    Engine::Ref<Engine::Renderer> _renderer;
    /// In seconds.
    float _shiningTime = 0.5f;
    /// From 0 to 1 across the picture, as is the width.
    float _shineLocation = 0.2f;
    float _shineWidth = 0.2f;
};

/// Shows the headline in the player's language, once that has been downloaded.
class UIMoreVexlyHeader : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_HeaderImage", _headerImage); }
    void ToggleUI(bool isShown);
    void SetLocalizedHeader();

private:
    Engine::Ref<UI::VUIImage> _headerImage;
};

}  // namespace Vexly::VexlyNetwork::Hub
