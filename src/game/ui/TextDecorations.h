#pragma once

#include "engine/drawing/MeshRenderer.h"
#include "touch_ui/text/BoundedText.h"

namespace Vexly::Gameplay {

/// Throws a shadow: a copy of the text in another colour that follows every change of the text.
class LocalizedTextShadow : public UI::Components::Text::LocalizedText {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

private:
    void MakeShadow();

    bool _enableShadow = false;
    /// In the world.
    Engine::Vector3 _shadowOffset;
    Engine::Color _shadowColor = Engine::Color::Black;
    Engine::Ref<LocalizedTextShadow> _shadow;
};

/// Draws a line below the text mesh beside it.
class UnderlineText : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void SetLine();

private:
    Engine::Color _lineColor = Engine::Color::White;
    float _spaceBetweenLineAndText = 0;
    float _lineWidth = 1;
    Engine::Ref<Engine::TextMesh> _text;
    std::string _currentText;
    Engine::Ref<Engine::MeshRenderer> _line;
};

}  // namespace Vexly::Gameplay
