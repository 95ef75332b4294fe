#pragma once

#include "flow_ui/widgets/CanvasElementEvents.h"
#include "flow_ui/widgets/VUIPools.h"

namespace Vexly::UI {

/// A long text in lines, each an object below this one. A line with a tag like <img src="Credits/Logo"/> is
/// that picture instead.
class VUITextContent : public Engine::Component {
public:
    /// The canvas has laid the lines out.
    Engine::Event<> LayoutCompleted;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void SetContent(const std::string& value);
    /// For lines that are made from now on. The alignment stays that of this text.
    void SetFontData(Engine::FontData fontData);
    void ResetFontAlignment() { _fontData.Alignment = _textAlignment; }

    /// The ending of the path doesn't count; none when the program has no such picture.
    static std::shared_ptr<Engine::Texture> LoadTexture(const std::string& filePath);
    static std::shared_ptr<Engine::Sprite> LoadSprite(const std::string& path);

private:
    using Pool = Patterns::Pooling::SceneNodePool;

    Engine::SceneObject* AddLine(Pool* pool);
    void AddChildImage(const std::shared_ptr<Engine::Sprite>& sprite);
    void AddChildText(std::string text);
    void ClearExistingContent();
    void OnLayoutCompleted() { LayoutCompleted(); }

    Engine::TextAnchor _textAlignment = Engine::TextAnchor::MiddleCenter;
    Engine::FontData _fontData;
    Engine::Ref<Utilities::Pooling::VUIImagePool> _imagePool;
    Engine::Ref<Utilities::Pooling::VUITextPool> _textPool;
    Engine::Ref<Utilities::CanvasElementEvents> _canvasElementEvents;
};

}  // namespace Vexly::UI
