#pragma once

#include "engine/drawing/Shader.h"
#include "engine/physics/BoxCollider.h"
#include "engine/text/TextMesh.h"
#include "touch_ui/text/TextFlow.h"

namespace Vexly::UI::Components::Text {

/// A longer text whose words flow from line to line, with objects among them; see ParseFlow for its marks.
/// The box collider beside it grows with the text, so that a ScrollableView can scroll it.
class TextArea : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void SetText(const std::string& newText);
    float GetFlowTextHeight() const { return _lineHeight * static_cast<float>(_lineCount + 1); }

protected:
    /// For subclasses that put something into their texts.
    virtual std::string ParseAndReplaceText(std::string text) { return text; }
    virtual std::string LoadDefaultText() { return _defaultText; }
    virtual float GetLineBreakIndentation() { return 0; }

    const std::string& GetDefaultText() const { return _defaultText; }

private:
    void Build(const std::string& text);
    void Clear();
    Engine::SceneObject& NewLine(int lineIndex);
    FlowStyle GetFlowStyle();
    void PlaceWord(const PlacedItem& placed, Engine::SceneObject& line);
    void PlaceObject(const PlacedItem& placed, Engine::SceneObject& line);
    void Clip(Engine::Renderer& renderer, const Engine::Shader* shader) const;
    void FitCollider();

    Engine::TextMesh& GetTemplate(const FlowItem& item) const;
    /// In the area's own units, as all that follow.
    float GetWidth(const FlowItem& item) const;
    float GetTextWidth(const Engine::TextMesh& mesh, std::string_view text) const;
    float GetWidth(const Engine::Bounds& box) const;

    std::string _defaultText;
    float _characterSize = 1;
    Engine::Color _letterColor = Engine::Color::Black;
    float _lineHeight = 50;
    Engine::Vector3 _boldTextOffset;
    std::vector<Engine::Ref<Engine::SceneObject>> _textObjects;
    bool _shouldAlignCenter = false;
    float _textObjectOffsetY = 0;
    const Engine::Shader* _textShader = nullptr;
    const Engine::Shader* _imageShader = nullptr;
    Engine::Ref<Engine::Transform> _clipTop;
    Engine::Ref<Engine::Transform> _clipBottom;
    Engine::Ref<Engine::TextMesh> _normalTemplate;
    Engine::Ref<Engine::TextMesh> _boldTemplate;
    /// As wide as the lines may be.
    Engine::Ref<Engine::BoxCollider> _textBounds;

    std::vector<Engine::Ref<Engine::SceneObject>> _lines;
    int _lineCount = 0;
};

/// Takes its text from the texts of the player's language.
class LocalizedTextArea : public TextArea {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    std::string LoadDefaultText() override;

private:
    std::string _localizedKey;
};

}  // namespace Vexly::UI::Components::Text
