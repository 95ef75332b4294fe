/*
 * Makes the grown-up part known to the engine, in two separate steps. The first registers the
 * types of the age gate, ratings, legal pages, achievements and settings; the second adds the
 * handlers for the loading of the first scene and connects telemetry. A new type of the gate or of
 * ratings belongs in the list of its helper.
 */
#include "grownup/Grownup.h"

#include "engine/content/FirstScene.h"
#include "engine/objects/Types.h"
#include "grownup/achievements/AchievementsInitializer.h"
#include "grownup/gate/AccessCodeAgeGate.h"
#include "grownup/gate/AgeGateConfiguration.h"
#include "grownup/gate/AgeGateView.h"
#include "grownup/gate/MixedAudienceAgeGate.h"
#include "grownup/gate/ui/AgeGateNavigation.h"
#include "grownup/gate/ui/GateButtonEffects.h"
#include "grownup/legal/Legal.h"
#include "grownup/rating/RateThisAppManager.h"
#include "grownup/rating/RateThisAppView.h"
#include "grownup/settings/Settings.h"

namespace Vexly::Grownup {

using Engine::Types::Register;

namespace {

void RegisterGate() {
    Register<AgeGates::AccessCodeAgeGate, AgeGates::AgeGate, AgeGates::AgeGateNavigationLayout,
             AgeGates::AgeGateView, AgeGates::Configurations::AgeGateConfiguration,
             AgeGates::Initialization::AgeGateEventSystemInitializer, AgeGates::MixedAudienceAgeGate>();
    Register<AgeGates::UI::AgeGateKeypad, AgeGates::UI::AgeGateKeypadButton, AgeGates::UI::AgeGateLabels,
             AgeGates::UI::AgeGateViewUi, AgeGates::UI::ChallengePromptDebugUI,
             AgeGates::UI::ExitGateShirtGraphic, AgeGates::UI::ExitGateTitleText,
             AgeGates::UI::PressedButtonEffect, AgeGates::UI::ShakeButtonEffect>();
}

void RegisterRating() {
    Register<Ratings::Configurations::RateThisAppConfiguration, Ratings::Initialization::RatingsInitializer,
             Ratings::RateThisAppManager, Ratings::RateThisAppPromptStars, Ratings::RateThisAppView>();
}

}  // namespace

// Legal and settings register their own types. Achievement and AchievementRequirement are not
// listed here, since the constructor of AchievementManager enters them in Kinds, where "classType"
// is looked up.
void RegisterGrownupTypes() {
    RegisterGate();
    RegisterRating();
    Legal::RegisterLegalTypes();
    Register<Achievements::Initialization::AchievementsInitializer,
             Achievements::Initialization::AchievementsSettings>();
    Settings::RegisterSettingsTypes();
}

// Call this before the first scene loads, or the two handlers are added too late for it. The
// gate's initializer is added ahead of its view.
void RegisterGrownupHooks() {
    Engine::FirstScene::Loading.Add(AgeGates::Initialization::AgeGateInitializer::OnApplicationLaunch);
    Engine::FirstScene::Loading.Add(AgeGates::AgeGateView::OnApplicationLaunch);
    Settings::ConnectTelemetry();
}

}  // namespace Vexly::Grownup
