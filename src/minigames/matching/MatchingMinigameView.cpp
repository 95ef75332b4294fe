/*
 * Fits the matching game into the course of a minigame. LoadAssets has the controller set up parts
 * and stream, which must be done before OnViewStarted flies them in. The controller's callback
 * then leads to OnMiniGameCompleteWrapper, which reports the result and clears away hints and
 * zones.
 */
#include "minigames/matching/MatchingMinigameView.h"

#include "game/animals/Telemetry.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

using namespace Engine;

void MatchingMinigameView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_MatchingController", m_MatchingController);
    f("m_MatchingPathGenerator", m_MatchingPathGenerator);
}

void MatchingMinigameView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    m_MatchingController->Initialize(
        GetSceneSetup<MatchingMinigameSceneSetup>(), GetMatchingAnimal(),
        [this] { OnMiniGameCompleteWrapper(); }, true);
}

void MatchingMinigameView::OnViewStarted() {
    CustomMinigameView::OnViewStarted();
    m_MatchingPathGenerator->MovePartsOnScreen();
}

void MatchingMinigameView::RestartInactivityTimers(bool useInitialDelay) {
    CustomMinigameView::RestartInactivityTimers(useInitialDelay);
    if (m_MatchingController) m_MatchingController->StartInactivityTimer();
}

/// Only before the first part and before the last one: in between the child knows what to do.
bool MatchingMinigameView::PlayPromptVO(const std::string& promptVOKey) {
    const std::size_t used = m_MatchingController->GetPartsUsed().size();
    if (used == 0) return CustomMinigameView::PlayPromptVO(promptVOKey);
    const auto* animal = GetMatchingAnimal();
    // With three zones, a prompt is heard at 0 and at 2 parts used, not at 1 or 3. Adding to the
    // count instead of subtracting from the size keeps an unsigned 0 from wrapping around.
    if (!animal || used + 1 != animal->GetZones().size()) return false;
    return CustomMinigameView::PlayPromptVO(LAST_PART_VO_KEY);
}

void MatchingMinigameView::OnMiniGameCompleteWrapper() {
    const auto* animal = GetMatchingAnimal();
    SendTelemetry(*animal);
    StopInactivityTimers();
    m_MatchingController->StopInactivityTimer();
    // Stopping the timer only prevents further hints; one already on show has to be hidden as
    // well.
    m_MatchingController->HideHint();
    animal->HideZoneOutlines();
    CustomMinigameView::OnMiniGameCompleteWrapper();
    animal->HideZones();
}

void MatchingMinigameView::SendTelemetry(const MatchingAnimal& animal) const {
    std::vector<std::string> colors;
    std::vector<std::string> parts;
    // Goes in the order in which the parts were placed. A part without a color ramp adds a name
    // but no color, so the two lists may differ in length and can't be matched by index.
    for (const auto& part : m_MatchingController->GetPartsUsed()) {
        parts.push_back(part->GetPartName());
        if (part->GetColorRamp())
            colors.push_back(GetColorName(*part->GetColorRamp(), animal.GetAnimalName()));
    }
    const std::string& type = GetMinigameData()->MinigameType;
    Telemetry::MiniGame_MiniGameType_AnimalName_ColorsUsed(type, animal.GetAnimalName(), colors);
    Telemetry::MiniGame_MiniGameType_AnimalName_ItemsPlaced(type, animal.GetAnimalName(), parts);
}

}  // namespace Vexly::Gameplay
