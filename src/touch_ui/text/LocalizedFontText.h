#pragma once

#include "localisation_audio/localisation/ILocalizationService.h"
#include "touch_ui/text/BoundedText.h"

namespace Vexly::UI::Components {

/// Writes the text mesh beside it with the font that the player's language needs, and follows changes of the
/// language. A LocalizedText beside it gets its text anew.
class LocalizedFontText : public Engine::Component {
public:
    /// The object's scale from the first use on.
    Engine::Vector3 DefaultObjectScale{1, 1, 1};

    void Fields(Engine::FieldVisitor& f) override { f("DefaultObjectScale", DefaultObjectScale); }
    void OnCreated() override;

    /// Takes the text as it is as the one to replace. Happens before its first use.
    void Initialize();
    void UpdateFont();
    /// Looks the text up again.
    void Refresh();
    void ForceRefresh();
    /// As if the text had been made with this size; the language's font may scale it.
    void SetCharacterSize(float characterSize);

private:
    void OnLocaleUpdated(const Localization::Locales::Locale&) { ForceRefresh(); }
    const Localization::Assets::LocalizedFont* FindReplacement() const;
    void ApplySize(float scale);
    void ApplyOffset(Engine::Vector3 offset);

    bool _isInitialized = false;
    /// How far the font has moved the text.
    Engine::Vector3 _offset;
    std::shared_ptr<Engine::Font> _initialFont;
    float _characterSize = 1;
    float _characterSizeMin = 0;
    Engine::Ref<Engine::TextMesh> _textMesh;
    Engine::Ref<Text::BoundedText> _boundedText;
};

}  // namespace Vexly::UI::Components
