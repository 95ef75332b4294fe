/*
 * Holds the greeting back until the localization service exists, then shows the texts and follows
 * both the service and the buttons. A choice in the toggle group goes to the service as a new
 * locale, and the service's update event brings it back to the log. The list of locale names links
 * the two sides, since a button's id is an index into it.
 */
#include "samples/LocalesSample.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/services/CoreServices.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/localisation/StoreLocalization.h"

namespace LocalesSample {

using namespace Engine;
using Vexly::Core::CoreServices;
using Vexly::Purchasing::Localization::StoreLocalization;
using Vexly::UI::Components::ToggleButtonGroup;
using Locale = ILocalizationService::Locale;
using Vexly::Debugging::Devevid;

void LanguageChoice::Fields(FieldVisitor& f) {
    Observer::Fields(f);
    f("texts", _texts);
    f("button", _button);
    f("panel", _panel);
    f("locales", _locales);
}

Routine LanguageChoice::WaitForLocale() {
    while (!CoreServices::Get<ILocalizationService>()) co_await NextFrame{};
    auto service = CoreServices::Get<ILocalizationService>();
    service->LocaleUpdated.Add(this, &LanguageChoice::Report);
    // The event tells of later changes, so the locale that is already set is reported by hand.
    Report(*service->GetLocale());
    _texts->SetActive(true);
    auto& group = *Ref(_panel->GetObject().Get<ToggleButtonGroup>());
    auto current = std::ranges::find(_locales, service->GetLocale()->GetID());
    group.SetActiveButton(static_cast<int>(current - _locales.begin()));
    // Registered after the current button is set, so a notification sent by that step doesn't
    // arrive here as a choice.
    group.RegisterObserver(*this);
    _button->RegisterObserver(*this);
}

// Both the button and the toggle group notify this method; an int among the arguments is taken as
// a choice of language, and an index outside the list makes at() throw.
void LanguageChoice::OnNotify(Vexly::Patterns::Observer::ISubject& subject, const Value& args) {
    if (_button->IsFired(subject, args)) _panel->Toggle(_panel->IsHidden());
    if (auto language = args.As<int>())
        CoreServices::Get<ILocalizationService>()->SetLocale(*Locale::Parse(_locales.at(*language)));
}

void LanguageChoice::Report(const Locale& locale) {
    std::string chain;
    for (const Locale& fallback : CoreServices::Get<ILocalizationService>()->GetFallbacks(locale))
        chain += " " + fallback.GetID();
    const auto& store = StoreLocalization::GetLocale();
    Devevid::Log("Texts from" + chain + ", store in " + store.GetCountryCode() + ", prices like " +
                 store.FormatCurrencyString(1234.5));
}

void Register() {
    Types::Register<LanguageChoice>();
}

}  // namespace LocalesSample
