#pragma once

#include "engine/objects/Component.h"
#include "engine/text/TextMesh.h"
#include "localisation_audio/localisation/ILocalizationService.h"

/// Friends that greet the player in any language.
namespace LocalesSample {

using Vexly::Localization::Services::ILocalizationService;

/// Does its work once the program knows the player's language, and again when that changes.
class LocalComponent : public Engine::Component {
public:
    void OnFirstFrame() override { Start(WaitForLocale()); }

protected:
    virtual void Show(const ILocalizationService& service, const ILocalizationService::Locale& locale) = 0;

private:
    Engine::Routine WaitForLocale();
    void OnLocaleUpdated(const ILocalizationService::Locale& locale);
};

/// Writes the text of its key on its object's text mesh.
class LocalText : public LocalComponent {
public:
    void Fields(Engine::FieldVisitor& f) override { f("key", _key); }
    void OnCreated() override;

protected:
    void Show(const ILocalizationService& service, const ILocalizationService::Locale& locale) override;

private:
    std::string _key;
    std::shared_ptr<Engine::Font> _font;
};

/// Logs where texts are looked for, and what a price looks like.
class LocaleReport : public LocalComponent {
protected:
    void Show(const ILocalizationService& service, const ILocalizationService::Locale& locale) override;
};

void Register();

}  // namespace LocalesSample
