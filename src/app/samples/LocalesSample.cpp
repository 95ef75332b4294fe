/*
 * Texts and a log message that follow the player's language. A coroutine waits until the
 * localisation service exists, subscribes to its locale changes and shows the current locale if
 * there is one, so the first locale and later ones both end in Show.
 */
#include "app/samples/LocalesSample.h"

#include "core/services/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/localisation/StoreLocalization.h"

namespace LocalesSample {

using namespace Engine;
using Vexly::Core::CoreServices;
using Vexly::Purchasing::Localization::StoreLocalization;
using Locale = ILocalizationService::Locale;

Routine LocalComponent::WaitForLocale() {
    while (!CoreServices::Get<ILocalizationService>()) co_await NextFrame{};
    auto service = CoreServices::Get<ILocalizationService>();
    service->LocaleUpdated.Add(this, &LocalComponent::OnLocaleUpdated);
    // Without a locale yet, nothing is shown here; the subscription made above brings the first
    // one.
    if (service->GetLocale()) Show(*service, *service->GetLocale());
}

void LocalComponent::OnLocaleUpdated(const Locale& locale) {
    Show(*CoreServices::Get<ILocalizationService>(), locale);
}

void LocalText::OnCreated() {
    // Kept before Show sets another font, so that a locale without a replacement font gets this
    // one back.
    _font = Ref(GetObject().Get<TextMesh>())->GetFont();
}

void LocalText::Show(const ILocalizationService& service, const Locale& locale) {
    auto& mesh = *Ref(GetObject().Get<TextMesh>());
    mesh.SetText(service.GetText(_key, _key));
    auto* replacement = service.GetFont(locale, _font);
    mesh.SetFont(replacement ? replacement->Font : _font);
}

void LocaleReport::Show(const ILocalizationService& service, const Locale& locale) {
    std::string chain;
    // Each ID brings its own leading space, so the chain follows "Texts from" directly.
    for (const Locale& fallback : service.GetFallbacks(locale)) chain += " " + fallback.GetID();
    const auto& store = StoreLocalization::GetLocale();
    Log::Message("Texts from" + chain + ", store in " + store.GetCountryCode() + ", prices like " +
                 store.FormatCurrencyString(1234.5));
}

void Register() {
    Types::Register<LocalText, LocaleReport>();
}

}  // namespace LocalesSample
