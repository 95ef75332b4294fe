#pragma once

#include "engine/canvas/CanvasText.h"
#include "flow_ui/styles/VUIStyle.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::UI {

/// A text in the player's language. With a key it follows every change of the language.
class VUIText : public Engine::CanvasText, public Interfaces::IVUIElement {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAfterFrame() override;

    const std::string& GetLocalizationKey() const { return _localizationKey; }
    void SetLocalizationKey(std::string key);
    bool IsLocalized() const { return !_localizationKey.empty(); }
    const std::string& GetValue() const { return GetText(); }
    /// Zero-width spaces mark where a line may be broken. Languages without spaces drop them, all others show
    /// spaces.
    void SetValue(std::string value);
    /// The style in languages whose characters have several.
    Engine::FontStyle GetFontStyle() const { return GetFontData().FontStyle; }
    void SetStyle(Engine::FontStyle style);

    static std::string GetLocalizedText(std::string_view key, std::string defaultValue) {
        return Localization::Services::ILocalizationService::GetActiveText(key, std::move(defaultValue));
    }
    void UpdateLocalization();

private:
    using Locale = Localization::Locales::Locale;

    void OnLocaleUpdated(const Locale&) { UpdateLocalization(); }
    void FollowLocale(bool isFollowing);
    void ShowStyle(Engine::FontStyle style);
    void ReplaceFont(const Localization::Services::ILocalizationService& texts);

    std::string _localizationKey;
    Engine::FontStyle _fontStyle = Engine::FontStyle::Normal;
    /// The text that content has set.
    std::string _defaultValue;
    std::optional<std::shared_ptr<Engine::Font>> _previousFont;
    /// Its lines are to be broken again, once everything has its size.
    bool _requiresReformating = false;
};

}  // namespace Vexly::UI
