/*
 * Picks a sprite name from a base name and the current locale and switches the sprite to it.
 * FindName tries the two spellings of the locale in turn and then the fallback language, asking
 * the atlas after each of the first two. It runs when the component is created and on each call of
 * Localize.
 */
#include "touch_ui/text/LocalizedSprite.h"

#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/ContentProvider.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::UI::Components {

void LocalizedSprite::Fields(Engine::FieldVisitor& f) {
    f("_spriteBaseName", _spriteBaseName);
    f("_fallbackLanguage", _fallbackLanguage);
}

void LocalizedSprite::OnCreated() {
    _sprite = GetObject().Get<Sprites::VexlySprite>();
    Localize();
}

void LocalizedSprite::Localize(const std::optional<std::string>& spriteName) {
    if (spriteName) _spriteBaseName = *spriteName;
    // FindName reads the atlas through _sprite, so the sprite is tested first. A name given before
    // that is kept for later.
    if (_sprite && !_spriteBaseName.empty()) _sprite->SwitchSprite(FindName());
}

std::string LocalizedSprite::FindName() const {
    const Sprites::VexlySpriteAtlasData* atlas = _sprite->GetAtlasData();
    // Without an atlas nothing counts as missing, and the first spelling is used unchecked.
    auto isMissing = [atlas](const std::string& name) { return atlas && atlas->FindSprite(name) < 0; };
    std::string name = GetLocalizedName(_spriteBaseName, true);
    if (isMissing(name)) name = GetLocalizedName(_spriteBaseName, false);
    // The fallback name isn't looked up. With no fallback language set, the second spelling is
    // returned even if the atlas lacks it.
    if (isMissing(name) && !_fallbackLanguage.empty()) name = _spriteBaseName + _fallbackLanguage;
    return name;
}

std::string LocalizedSprite::GetLocalizedName(const std::string& spriteBaseName, bool useOldLocale) {
    auto service = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
    if (!service || !service->GetLocale()) return spriteBaseName;
    const auto& locale = *service->GetLocale();
    return spriteBaseName +
           (useOldLocale ? Localization::IO::XmlContentProvider::GetVexlyLocaleID(locale) : locale.GetID());
}

}  // namespace Vexly::UI::Components
