/*
 * Runs the celebration as a chain of callbacks. OnBegin sets up the decoration and zooms out, and
 * the end of that zoom starts two things side by side: a timer of 7, which colours the map and
 * then clears the sky, and a full turn of the globe, which takes 10. The end of the turn leads to
 * the usual zoom, then to a turn to the first animal, and only after that is the state done. OnEnd
 * then asks the flow for the reset popup.
 */
#include "game/globe/GlobeAnimalsFinalPayoffState.h"

#include "core/saving/SaveManager.h"
#include "engine/base/Errors.h"
#include "engine/content/Resources.h"
#include "engine/frame/Tween.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/globe/GlobeCameraManager.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using eZoomLevel = GlobeCameraManager::eZoomLevel;

namespace {

constexpr const char* FinalPayoffPath = "Prefabs/MainMenu/FinalPayoffObjects";
/// In seconds.
constexpr float PAYOFF_DURATION = 10;
constexpr float RainbowGrowth = 0.5f;
constexpr float RainbowEnd = 1.5f;
constexpr Vector3 RAINBOW_SCALE{908, 980, 0};

}  // namespace

void FinalPayoff::Fields(FieldVisitor& f) {
    f("m_PayoffParticles", m_PayoffParticles);
    f("m_Rainbow", m_Rainbow);
}

void GlobeAnimalsFinalPayoffState::Fields(FieldVisitor& f) {
    GlobeAnimalsState::Fields(f);
    f("m_FinalPayOffJingle", m_FinalPayOffJingle);
}

void GlobeAnimalsFinalPayoffState::OnCreated() {
    GlobeAnimalsState::OnCreated();
    // Added once here and not in OnBegin, so that a second celebration doesn't run each handler
    // twice.
    m_VFXTimer.OnUpdate.Add([this] { OnVFXTimerUpdate(); });
    m_VFXTimer.OnDone.Add([this] { OnVFXTimerDone(); });
}

void GlobeAnimalsFinalPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    LoadFinalPayoffObjectTemplate();
    // Saved at the very start, so that a player who leaves halfway still finds the whole map
    // painted next time.
    GetGlobeContext().SetSeenFinalPayoff(true);
    PlayFinalPayOffJingle();
    ZoomOut();
}

void GlobeAnimalsFinalPayoffState::LoadFinalPayoffObjectTemplate() {
    auto* original = Resources::Load<FinalPayoff>(FinalPayoffPath);
    // The later steps use m_FinalPayoff without testing it, so a missing prefab has to stop here.
    if (!original) throw FileNotFoundError(FinalPayoffPath);
    m_FinalPayoff = Instantiate(*original, &GetObject());
    // Hidden until ShowRainbow, as the zoom comes first.
    if (Renderer* rainbow = m_FinalPayoff->GetRainbow()) rainbow->GetObject().SetActive(false);
}

void GlobeAnimalsFinalPayoffState::PlayFinalPayOffJingle() const {
    auto* audio = AudioManager::GetInstance();
    // Without audio the celebration goes on in silence.
    if (!audio) return;
    audio->StopMusic();
    audio->PlaySFX(m_FinalPayOffJingle);
}

void GlobeAnimalsFinalPayoffState::ZoomOut() {
    // Added before the zoom begins, so that its end can't be missed. SetDefaultZoomLevel keeps the
    // same order.
    GlobeCameraManager::m_OnZoomFinished.AddOnce(this, &GlobeAnimalsFinalPayoffState::OnZoomOutFinished);
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(eZoomLevel::FINAL_PAYOFF, false, eAnimal::NONE);
}

void GlobeAnimalsFinalPayoffState::OnZoomOutFinished() {
    GlobeCameraManager::m_OnZoomFinished.Remove(this, &GlobeAnimalsFinalPayoffState::OnZoomOutFinished);
    ShowRainbow();
    GetGlobeContext().GetGlobe()->DoFullRotation(PAYOFF_DURATION,
                                                 WhileRunning([this] { SetDefaultZoomLevel(); }));
    for (const auto& particles : m_FinalPayoff->GetPayoffParticles()) {
        if (particles) particles->Play();
    }
    // Nothing stays grey in the end.
    if (GlobeCanvas* map = GetGlobeContext().GetCanvas()) {
        // The map is completely painted at once but starts at an alpha of 0. OnVFXTimerUpdate then
        // sets the alpha to the timer's ratio, which is 0.5 after 3.5 of the 7.
        map->PaintWholeMap();
        map->SetAlpha(0);
    }
    m_VFXTimer.Start();
}

void GlobeAnimalsFinalPayoffState::ShowRainbow() const {
    if (!m_FinalPayoff->GetRainbow()) return;
    SceneObject& rainbow = m_FinalPayoff->GetRainbow()->GetObject();
    rainbow.SetActive(true);
    // Starts from nothing, as the tween would otherwise begin at the size the prefab has.
    rainbow.GetTransform().SetLocalScale({});
    Tweens::Scale(rainbow, RAINBOW_SCALE, RainbowGrowth).SetEase(Ease::Linear);
    Tweens::ScaleBy(rainbow, {0, 0, 0.2f}, PAYOFF_DURATION).SetEase(Ease::Linear);
}

void GlobeAnimalsFinalPayoffState::OnVFXTimerUpdate() {
    if (GetGlobeContext().GetCanvas()) GetGlobeContext().GetCanvas()->SetAlpha(m_VFXTimer.GetRatio());
}

void GlobeAnimalsFinalPayoffState::OnVFXTimerDone() {
    // Set to exactly 1, whatever ratio the last update left.
    if (GetGlobeContext().GetCanvas()) GetGlobeContext().GetCanvas()->SetAlpha(1);
    // Shrinking takes from 7 to 8.5, so it falls within the turn of 10 and is over before the
    // camera moves again.
    if (Renderer* rainbow = m_FinalPayoff->GetRainbow())
        Tweens::Scale(rainbow->GetObject(), {}, RainbowEnd).SetEase(Ease::Linear);
    for (const auto& particles : m_FinalPayoff->GetPayoffParticles()) {
        if (particles) particles->Stop();
    }
    if (auto* audio = AudioManager::GetInstance()) {
        // The jingle stopped the music, so it has to be started again here.
        audio->PlayMusic(GameConstants::AUDIO_MAIN_MENU);
        audio->SetMusicAsLooping(true);
    }
}

void GlobeAnimalsFinalPayoffState::SetDefaultZoomLevel() {
    GlobeCameraManager::m_OnZoomFinished.AddOnce(this, &GlobeAnimalsFinalPayoffState::OnDefaultZoomLevelSet);
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(eZoomLevel::ZOOMED_OUT, false, eAnimal::NONE);
}

void GlobeAnimalsFinalPayoffState::OnDefaultZoomLevelSet() {
    GlobeCameraManager::m_OnZoomFinished.Remove(this, &GlobeAnimalsFinalPayoffState::OnDefaultZoomLevelSet);
    GlobeAnimalsContext& context = GetGlobeContext();
    // The context moves to the same animal that the globe now turns to, so that the two agree.
    context.SetCurrentAnimal(context.GetFirstAnimal());
    context.GetGlobe()->RotateToBillboard(
        context.GetBillboard(context.GetFirstAnimal()), 0,
        WhileRunning([this](auto&) { OnGlobeRotationToFirstAnimalFinished(); }));
}

void GlobeAnimalsFinalPayoffState::OnGlobeRotationToFirstAnimalFinished() {
    auto& saves = Saving::SaveManager::GetInstance();
    // What is saved is the number of the coming completion: the first time nothing is found, 1 is
    // reported and 2 is saved.
    int count = saves.Load(GameConstants::SAVE_MANAGER_GAME_COMPLETION_COUNT, 1);
    saves.Save(GameConstants::SAVE_MANAGER_GAME_COMPLETION_COUNT, count + 1);
    GetGlobeContext().SetPostFinalPayoff(true);
    Telemetry::Game_Complete(std::to_string(count));
    // Comes last, when the count and the flag for this visit are already set for whatever follows.
    SetDone(true);
}

void GlobeAnimalsFinalPayoffState::OnEnd() {
    GlobeAnimalsState::OnEnd();
    Flow::FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_GO_TO_RESET_POPUP_FROM_PAYOFF);
}

}  // namespace Vexly::Gameplay
