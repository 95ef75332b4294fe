#pragma once

#include <optional>

#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::UI::Components {

/// Shows the picture that the atlas has for the player's language: "Title_EN_US" or "Title_en-US" for the
/// base name "Title_". Later changes of the language don't reach it.
class LocalizedSprite : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    const std::string& GetSpriteBaseName() const { return _spriteBaseName; }
    /// A name given here is the new base name.
    void Localize(const std::optional<std::string>& spriteName = {});
    /// The base name alone while there is no language.
    static std::string GetLocalizedName(const std::string& spriteBaseName, bool useOldLocale);

private:
    std::string FindName() const;

    Engine::Ref<Sprites::VexlySprite> _sprite;
    std::string _spriteBaseName;
    /// Put behind the base name when the atlas has no picture for the language.
    std::string _fallbackLanguage;
};

}  // namespace Vexly::UI::Components
