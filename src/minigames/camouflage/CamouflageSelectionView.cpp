/*
 * Runs a game in which turning a wheel recolours an animal until the check button is pressed.
 * LoadAssets prepares the wheel and hides its panel; OnOpeningSequence shows the panel and keeps
 * the callback until that animation is done. In play, the wheel's events come in through OnNotify
 * and either colour the animal or steer the hints. The button stops the hints and the wheel, sends
 * telemetry and hands over to the base class. If the wheel can't be loaded, set-up and finish go
 * on without it.
 */
#include "minigames/camouflage/CamouflageSelectionView.h"

#include "engine/xml/Xml.h"
#include "game/animals/Telemetry.h"
#include "game/sequence/GameAssetLoader.h"
#include "minigames/camouflage/CamouflageSelectionAnimal.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

using namespace Engine;
using eWheelEvent = CircularWheel::eEvent;

CamouflageSelectionData::CamouflageSelectionData(const XmlElement& minigame)
    : MinigameData(minigame), CamouflageType(minigame.GetAttribute("camouflageType")) {}

void CamouflageSelectionView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_WheelPanel", m_WheelPanel);
    f("m_CheckButton", m_CheckButton);
    f("m_RotatingHint", m_RotatingHint);
}

// The scene.

void CamouflageSelectionView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    LoadWheel();
    // Comes after LoadWheel, since it also puts the wheel at its anchor.
    PlaceParts();
    m_CheckButton->RegisterObserver(*this);
    m_WheelPanel->Hide(0, false, true, false);
    // Added after the hiding, so that a notice given during it can't use up this single call.
    m_WheelPanel->PanelAnimationComplete.AddOnce(this,
                                                 &CamouflageSelectionView::OnWheelPanelAnimationComplete);
    if (auto* animal = dynamic_cast<CamouflageSelectionAnimal*>(GetMinigameAnimal())) animal->InitColorRamp();
}

MinigameAnimal* CamouflageSelectionView::LoadMinigameAnimal(const MinigameData* data) {
    MinigameAnimal* animal = CustomMinigameView::LoadMinigameAnimal(data);
    // Under the panel, the animal comes in together with the wheel.
    if (animal) animal->GetObject().SetParent(&m_WheelPanel->GetObject());
    return animal;
}

void CamouflageSelectionView::LoadWheel() {
    m_CircularWheel = GameAssetLoader::LoadAsset<CircularWheel>(WHEEL_ASSET_NAME, ASSET_PATH);
    if (!m_CircularWheel) return;
    m_CircularWheel->GetObject().SetParent(&m_WheelPanel->GetObject());
    m_CircularWheel->RegisterObserver(*this);
    const SceneSetup* setup = GetSceneSetup();
    if (setup && setup->GetBackground()) m_CircularWheel->SetParts(*setup->GetBackground());
}

void CamouflageSelectionView::PlaceParts() {
    const auto* setup = GetSceneSetup<CamouflageSelectionSceneSetup>();
    if (!setup) return;
    // With its landscape; the others stay away.
    setup->GetObject().SetActive(true);
    if (GetMinigameAnimal())
        GetMinigameAnimal()->GetTransform().SetPosition(
            setup->GetAnimalAnchor()->GetTransform().GetPosition());
    if (m_CircularWheel) m_CircularWheel->GetTransform().SetPosition(setup->WheelAnchor->GetPosition());
    m_CheckButton->GetTransform().SetPosition(setup->CheckmarkAnchor->GetPosition());
}

void CamouflageSelectionView::OnOpeningSequence(Action onDone) {
    // Only kept for now; the base class gets it when the panel has come in, so its part of the
    // opening waits for the animation.
    m_OnOpeningSequenceDone = std::move(onDone);
    m_WheelPanel->Show(true, true, false);
    if (m_CircularWheel) m_CircularWheel->AutoScrollWheel(true);
    m_CheckButtonPulseHint = m_CheckButton->GetObject().Get<PulseHint>();
}

void CamouflageSelectionView::OnWheelPanelAnimationComplete(bool isHidden) {
    // The exchange empties the member before the base class runs, so one callback can't start the
    // opening twice. A notice that the panel is hidden leaves it in place.
    if (!isHidden && m_OnOpeningSequenceDone)
        CustomMinigameView::OnOpeningSequence(std::exchange(m_OnOpeningSequenceDone, {}));
}

// Playing.

void CamouflageSelectionView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    if (m_CheckButton && m_CheckButton->IsFired(subject, args)) {
        // Disabled first, so that a second press can't complete the game again.
        m_CheckButton->SetEnabled(false);
        return OnMiniGameCompleteWrapper();
    }
    const auto* event = args.As<eWheelEvent>();
    if (event && dynamic_cast<CircularWheel*>(&subject)) OnWheelEvent(*event);
}

void CamouflageSelectionView::OnWheelEvent(eWheelEvent event) {
    // Returns before the previous event is stored, so a change of selection in the middle of a
    // spin doesn't make the next spin event look new.
    if (event == eWheelEvent::WHEEL_SELECTION_CHANGED) return ColorAnimal();
    // Spun, spun, snapped, snapped gives true, false, true, false, if something else came before.
    const bool isNew = std::exchange(m_PreviousWheelEvent, event) != event;
    if (event == eWheelEvent::WHEEL_SPUN) {
        // A later spin event that isn't new doesn't take this back, and from then on a snap may
        // set the button pulsing.
        m_UseCheckmarkHint |= isNew;
        // Runs for repeated events too, so the prompt keeps waiting as long as the wheel turns.
        OnWheelSpun();
    } else if (event == eWheelEvent::WHEEL_SNAPPED && isNew) {
        OnWheelSnapped();
    }
}

void CamouflageSelectionView::OnWheelSpun() {
    if (m_CheckButtonPulseHint) m_CheckButtonPulseHint->StopPulsing(false, false, nullptr);
    m_RotatingHint->StopHint();
    // The hint timer is stopped, whereas the prompt timer starts its wait over.
    StopHintTimer(false);
    RestartPromptTimer(false);
}

void CamouflageSelectionView::OnWheelSnapped() {
    if (m_CheckButtonPulseHint && m_UseCheckmarkHint)
        m_CheckButtonPulseHint->StartPulsing(false, false, false);
}

void CamouflageSelectionView::ColorAnimal() {
    // The wheel needs no check: this is reached only through one of its events, and it is observed
    // only once loaded.
    if (auto* animal = dynamic_cast<CamouflageSelectionAnimal*>(GetMinigameAnimal()))
        animal->SetColorRamp(m_CircularWheel->GetSelectedColorRamp());
}

// Help.

bool CamouflageSelectionView::PlayPromptVO(const std::string&) {
    // The key passed in is ignored. Until the wheel is touched the initial hint is used; after
    // that the first prompt takes the repeat key and later ones the next key.
    if (!m_CircularWheel || !m_CircularWheel->HasBeenTouched())
        return CustomMinigameView::PlayPromptVO(VO_KEY_HINT_INITIAL);
    const bool isFirst = !std::exchange(m_HasHintRepeatVOPlayed, true);
    return CustomMinigameView::PlayPromptVO(isFirst ? VO_KEY_HINT_REPEAT : VO_KEY_HINT_NEXT);
}

void CamouflageSelectionView::OnHintTimerDone() {
    m_RotatingHint->StartHint();
    // Starts the wait again, so the hint returns until a spin stops the timer.
    RestartHintTimer(false);
}

void CamouflageSelectionView::OnMiniGameCompleteWrapper() {
    if (m_CheckButtonPulseHint) m_CheckButtonPulseHint->StopPulsing(false, false, nullptr);
    m_RotatingHint->StopHint();
    if (m_CircularWheel) {
        m_CircularWheel->StopWheel();
        // The animal stays as it is on its picture.
        m_CircularWheel->SetIsActive(false);
    }
    // Sent before the base class completes the game, while the wheel and the animal can still be
    // asked.
    SendTelemetry();
    CustomMinigameView::OnMiniGameCompleteWrapper();
}

void CamouflageSelectionView::SendTelemetry() const {
    const auto ramp = m_CircularWheel ? m_CircularWheel->GetSelectedColorRamp() : nullptr;
    // Without a ramp, data or an animal nothing is sent, but the game still completes.
    if (!ramp || !GetMinigameData() || !GetMinigameAnimal()) return;
    const std::string animal = GetMinigameAnimal()->GetAnimalName();
    Telemetry::MiniGame_MiniGameType_AnimalName_SeasonUsed(GetMinigameData()->MinigameType, animal,
                                                           GetColorName(*ramp, animal));
}

}  // namespace Vexly::Gameplay
