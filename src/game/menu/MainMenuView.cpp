/*
 * Decides what the globe does when its screen opens, by where the player comes from. The flow's
 * parameters settle the origin, loading prepares the globe for it, and opening starts music, an
 * advertisement or the payoff of a finished minigame. Changes of the globe's state from this view
 * go through SetGlobeState, which holds them back while something covers the screen, and
 * OnFocusGain delivers the one that was kept. A confirmed reset runs from the dialog through an
 * age gate to BeginAnew.
 */
#include "game/menu/MainMenuView.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/debugging/Devevid.h"
#include "core/utilities/DelayCall.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/GameConstants.h"
#include "game/globe/GlobeAnimalsState.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/menu/GenericFunctions.h"
#include "game/narrator/CustomVOController.h"
#include "game/sequence/GameplayController.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/settings/UserPreferences.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Advertising::Helpers::AdvertisementHelper;
using Audio::AudioManager;
using VexlyNetwork::Hub::Button::VexlyNetworkHubButtonManager;

namespace {

/// Empty for what is missing or no text.
std::string FindText(const TablePtr& parameters, std::string_view key) {
    const auto* text = parameters ? parameters->FindAs<std::string>(key) : nullptr;
    return text ? *text : "";
}

}  // namespace

void MainMenuView::Fields(FieldVisitor& f) {
    View::Fields(f);
    f("m_GlobeAnimalsContext", m_GlobeAnimalsContext);
    f("m_GlobeTouchComponent", m_GlobeTouchComponent);
    f("m_MarkerManager", m_MarkerManager);
    f.Operation("ToSettings", this, &MainMenuView::ToSettings);
}

// The manager may be gone before this view is, so it is asked for only while it exists.
void MainMenuView::OnDestroyed() {
    View::OnDestroyed();
    if (!AnimalDataManager::IsInstanceNull()) AnimalDataManager::GetInstance().UnloadAnimalData();
}

// Without a "FROM" text the earlier origin stands, which is LAUNCH for a new view. The same goes
// for an unknown origin that names no last game.
void MainMenuView::FindFromLocation(const TablePtr& parameters) {
    std::string from = FindText(parameters, "FROM");
    if (from.empty()) return;
    if (from == GameConstants::KEY_SETTINGS) {
        m_FromView = eFromView::SETTINGS;
    } else if (from == GameConstants::KEY_NATIVE_MOVIE_PLAYER) {
        m_FromView = eFromView::LAUNCH;
    } else if (!FindText(parameters, GameplayController::PARAMETER_KEY_LAST_GAME_ID).empty()) {
        // Only the success text counts as completed; a missing or different result is treated as
        // not completed.
        bool isSuccess = FindText(parameters, GameplayController::PARAMETER_KEY_GAME_RESULT) ==
                         GameplayController::PARAMETER_GAME_RESULT_SUCCESS;
        m_FromView = isSuccess ? eFromView::MINIGAME_COMPLETED : eFromView::MINIGAME_NOT_COMPLETED;
    }
}

// The origin has to be known before the switch. The globe's context is initialized first too,
// since some cases set its state right here.
void MainMenuView::OnViewLoaded(const TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    FindFromLocation(parameters);
    m_GlobeAnimalsContext->Initialize();
    GenericFunctions::ProgressionReset.AddOnce(this, &MainMenuView::BeginAnew);
    switch (m_FromView) {
        // Only the camera is placed now; the globe's state follows in OnViewOpened.
        case eFromView::LAUNCH:
            GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(
                GlobeCameraManager::eZoomLevel::ZOOMED_OUT, true, eAnimal::NONE);
            break;
        case eFromView::MINIGAME_COMPLETED:
            // Kept for Adcallback, as the payoff must wait until the view is open and the
            // advertisement is over. No globe state is set until then.
            m_ViewParameters = parameters;
            AdvertisementHelper::PreloadAdvertisement("MainMenu");
            break;
        case eFromView::SETTINGS:
        case eFromView::MINIGAME_NOT_COMPLETED:
            SetGlobeState(eGlobeAnimalsStateId::INITIAL_STATE);
            break;
    }
    m_GlobeTouchComponent->RegisterTouchComponent();
}

// Reads the origin again before the base class opens the view, because OnViewOpened branches on
// it.
void MainMenuView::OpenView(const TablePtr& parameters) {
    FindFromLocation(parameters);
    View::OpenView(parameters);
}

void MainMenuView::OnViewOpened() {
    View::OnViewOpened();
    switch (m_FromView) {
        case eFromView::LAUNCH:
            PlayMainMenuMusic();
            SetGlobeState(eGlobeAnimalsStateId::LAUNCH_INITIAL_STATE);
            break;
        case eFromView::SETTINGS:
            PlayMainMenuMusic();
            break;
        case eFromView::MINIGAME_COMPLETED:
            // The child has waited for this animal's colours. What is still on its way comes another time.
            if (!AdvertisementHelper::IsPrepared("MainMenu")) {
                Adcallback();
                break;
            }
            // Subscribed before the advertisement is shown, so that a result raised during that
            // call isn't missed.
            AdvertisementHelper::OnAdResult.AddOnce(this, &MainMenuView::Adcallback);
            AdvertisementHelper::ShowAdvertisement("MainMenu");
            break;
        case eFromView::MINIGAME_NOT_COMPLETED:
            PlayMainMenuMusic();
            // InGameHomeButton preloads under this same name when it is pressed.
            AdvertisementHelper::ShowAdvertisement("HomeButton");
            break;
    }
    ShowNarrator();
}

void MainMenuView::PlayMainMenuMusic() {
    auto* audio = AudioManager::GetInstance();
    if (!audio) return;
    audio->StopMusic();
    audio->PlayMusic(GameConstants::AUDIO_MAIN_MENU);
    audio->SetMusicAsLooping(true);
}

// Called on opening and at each regained focus, so a changed voiceover setting takes effect: the
// narrator's window is either created or destroyed at once.
void MainMenuView::ShowNarrator() {
    if (Settings::Configurations::UserPreferences::AreVoiceoversEnabled())
        VOController::GetInstance().CreateWindow(true);
    else if (auto* narrator = CustomVOController::FindInstance())
        narrator->DestroyVOAnimation();
}

/// Whatever covers the globe as soon as it opens comes first.
void MainMenuView::Adcallback() {
    auto goOn = [this] {
        // The exchange empties the member, so one success is celebrated once. If BeginAnew or
        // OnViewClosed has cleared it during the delay, nothing happens.
        if (TablePtr parameters = std::exchange(m_ViewParameters, {}))
            OnComingFromMiniGameCompleted(*parameters);
    };
    // After a frame, a screen that opened on top has taken the focus, and SetGlobeState then keeps
    // the payoff for later.
    Utilities::DelayCall::ByOneFrame(goOn, this);
}

// An absent or unknown id ends here without a payoff. The animal is set before the state, since
// the payoff is that of the current animal.
void MainMenuView::OnComingFromMiniGameCompleted(const Table& parameters) {
    const auto* id = parameters.FindAs<std::string>(GameplayController::PARAMETER_KEY_LAST_GAME_ID);
    eAnimal animal = id ? FindAnimal(*id) : eAnimal::NONE;
    if (animal == eAnimal::NONE) return;
    m_GlobeAnimalsContext->SetCurrentAnimal(animal);
    SetGlobeState(eGlobeAnimalsStateId::INITIAL_PAYOFF_STATE);
}

// While covered, only the latest request survives: a second one overwrites the first.
void MainMenuView::SetGlobeState(const std::string& stateId) {
    if (m_IsCovered)
        m_KeptState = stateId;
    else
        m_GlobeAnimalsContext->SetCurrentState(stateId);
}

void MainMenuView::OnFocusLost() {
    m_IsCovered = true;
    m_GlobeAnimalsContext->SetViewLostFocus(true);
    // Before somebody else lets the narrator speak.
    VOController::GetInstance().RemoveWindow(true, false);
    View::OnFocusLost();
}

// Undoes OnFocusLost, then catches up on what had to wait: the narrator, the hub button, the
// question for a grown-up and the kept state.
void MainMenuView::OnFocusGain() {
    View::OnFocusGain();
    // An answer about the microphone leads on into a game, or to a question for grown-ups.
    if (!HasFocus()) return;
    // Has to be cleared before the kept state is set below, or SetGlobeState would only store it
    // again.
    m_IsCovered = false;
    m_GlobeAnimalsContext->SetViewLostFocus(false);
    // A grown-up may have changed whether there is one.
    ShowNarrator();
    if (m_GlobeAnimalsContext->IsCurrentState(eGlobeAnimalsStateId::IDLE_STATE))
        VexlyNetworkHubButtonManager::GetInstance().ShowHubButton("MainMenu");
    if (GenericFunctions::IsResetPopupConfirmed()) AskGrownUpToReset();
    // The member is emptied as its text is handed over, so the next focus gain doesn't enter the
    // same state again.
    if (!m_KeptState.empty()) SetGlobeState(std::exchange(m_KeptState, {}));
}

// Passing the gate calls ResetProgression, whose ProgressionReset event brings control back to
// BeginAnew. Otherwise nothing is reset here.
void MainMenuView::AskGrownUpToReset() {
    AgeGates::AgeGateBuilder gate;
    gate.NoteMessage = "AGEGATE_RESET";
    gate.Succeeded.Add(GenericFunctions::ResetProgression);
    gate.ShowAgeGate();
}

// The pending payoff and the kept state go first, as either could bring back an animal from before
// the reset. If the view is covered at this moment, the initial state itself is kept until the
// focus returns.
void MainMenuView::BeginAnew() {
    // There is nothing to celebrate any more.
    m_ViewParameters = nullptr;
    m_KeptState.clear();
    m_GlobeAnimalsContext->Reset();
    m_MarkerManager->InitializeMarkers();
    SetGlobeState(eGlobeAnimalsStateId::INITIAL_STATE);
}

// With a narrator present, the view starts to close only after the narrator's way out has ended,
// or was cut short by PlayVO or DestroyVOAnimation. WhileAlive ties the callback to this view,
// which may be gone by then.
void MainMenuView::StartClosingSequence() {
    auto* narrator = CustomVOController::FindInstance();
    if (!narrator) return View::StartClosingSequence();
    narrator->RemoveWindow(WhileAlive(this, [this] { View::StartClosingSequence(); }), true, true);
}

// Drops the subscription and the parameters together, so that a late advertisement result can't
// start a payoff on a closed view.
void MainMenuView::OnViewClosed() {
    View::OnViewClosed();
    AdvertisementHelper::OnAdResult.Remove(this, &MainMenuView::Adcallback);
    m_ViewParameters = nullptr;
    VexlyNetworkHubButtonManager::GetInstance().RemoveVexlyNetworkHubButton(true);
}

void MainMenuView::ToSettings() {
    Flow::FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_GO_TO_SETTINGS);
}

void MainMenuDebugButtons::Fields(FieldVisitor& f) {
    f("m_AnimalMarkerManager", m_AnimalMarkerManager);
    f("m_GlobeAnimalsContext", m_GlobeAnimalsContext);
    f("m_AllAnimalsDiscovered", m_AllAnimalsDiscovered);
    f.Operation("TestRevealSequence", this, &MainMenuDebugButtons::TestRevealSequence);
}

// Goes to the context directly, so unlike SetGlobeState it doesn't wait while the view is covered.
void MainMenuDebugButtons::TestRevealSequence() {
    if (!m_GlobeAnimalsContext)
        return Debugging::Devevid::LogError("MainMenuView", "GlobeAnimalsContext is null.");
    m_GlobeAnimalsContext->SetCurrentState(eGlobeAnimalsStateId::INITIAL_PAYOFF_STATE);
}

}  // namespace Vexly::Gameplay
