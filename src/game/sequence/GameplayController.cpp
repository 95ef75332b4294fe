/*
 * Drives a sequence through the flow: LoadMinigame sets scene, sequence and step, and
 * LoadCurrentMinigame triggers the flow action for the step's next entry that isn't open yet. The
 * views steer the rest through OnNotify. Loaded opens a further entry of the same step, Closed
 * takes the last one off m_CurrentMinigamesDatas, and once that list is empty the next step
 * begins. A step without entries ends the sequence, and the quit action leads out with the result.
 */
#include "game/sequence/GameplayController.h"

#include <algorithm>

#include "core/extensions/EnumExtensions.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/sequence/MinigameView.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;
using Flow::FlowManager;

namespace {

constexpr const char* FLOW_GO_TO_PREFIX = "GO_TO_";

MinigameView* FindCurrentMinigameView() {
    return dynamic_cast<MinigameView*>(FlowManager::FindCurrentView());
}

}  // namespace

GameplayController& GameplayController::GetInstance() {
    // Makes a plain GameplayController when there is none, so a derived one has to be set up with
    // Initialize before the first call.
    if (!s_instance) Initialize<GameplayController>();
    return *s_instance;
}

const SceneData* GameplayController::GetCurrentSceneData() const {
    return GameplayManager::GetInstance().GetSceneData(m_CurrentScene);
}

const SequenceData* GameplayController::GetCurrentSequenceData() const {
    return GameplayManager::GetInstance().GetSequenceData(m_CurrentScene, m_CurrentSequence);
}

bool GameplayController::LoadMinigame(const std::string& sceneName, const std::string& sequenceID,
                                      bool resetMinigameIndex, const TablePtr& parameters) {
    SetCurrentSequence(sceneName, sequenceID, resetMinigameIndex);
    m_Parameters = parameters;
    return LoadCurrentMinigame(parameters);
}

void GameplayController::SetCurrentSequence(const std::string& sceneName, const std::string& sequenceID,
                                            bool resetMinigameIndex) {
    m_CurrentScene = sceneName;
    m_CurrentSequence = sequenceID;
    if (!resetMinigameIndex) return;
    m_CurrentMinigameIndex = 0;
    // An action that the flow refused may have left something.
    m_CurrentMinigamesDatas.clear();
}

bool GameplayController::LoadCurrentMinigame(const TablePtr& customParameters) {
    const auto entries = GameplayManager::GetInstance().GetMinigameData(m_CurrentScene, m_CurrentSequence,
                                                                        m_CurrentMinigameIndex);
    auto& opened = m_CurrentMinigamesDatas;
    // With two entries A and B in a step, the first call opens A with MAIN_VIEW false (1 of 2
    // open). A's Loaded event leads back here and opens B with true (2 of 2). B's Loaded then
    // finds nothing left and gets false.
    auto next = std::ranges::find_if(
        entries, [&](const MinigameData* entry) { return std::ranges::count(opened, entry) == 0; });
    if (next == entries.end()) return false;
    // Has to come before the action, because a view reads its own data from the end of this list
    // while it loads.
    opened.push_back(*next);

    TablePtr parameters = MakeTable();
    AddMinigameViewParameters(*parameters);
    if (customParameters) {
        for (const auto& [key, value] : *customParameters) {
            // What AddMinigameViewParameters has set wins over a custom value of the same key, and
            // MAIN_VIEW is set after the loop for the same reason.
            if (!parameters->Contains(key)) parameters->Set(key, value);
        }
    }
    parameters->Set(PARAMETER_KEY_MAIN_VIEW, opened.size() == entries.size());
    FlowManager::GetInstance().TriggerAction(
        FLOW_GO_TO_PREFIX + Extensions::AssetNameToEnum((*next)->MinigameType), parameters);
    return true;
}

void GameplayController::AddMinigameViewParameters(Table& parameters) {
    parameters.Set(PARAMETER_KEY_GAMEPLAY_CONTROLLER, Value::Object(Ref(this)));
}

void GameplayController::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    const auto* event = args.As<MinigameView::eEvent>();
    if (!event || !dynamic_cast<MinigameView*>(&subject)) return;
    switch (*event) {
        case MinigameView::eEvent::Complete:
            return OnMinigameComplete();
        case MinigameView::eEvent::Closed:
            return OnMinigameClosed();
        case MinigameView::eEvent::Loaded:
            return OnMinigameOpened();
    }
}

void GameplayController::OnMinigameOpened() {
    LoadCurrentMinigame(m_Parameters);
}

void GameplayController::OnMinigameClosed() {
    if (!m_CurrentMinigamesDatas.empty()) m_CurrentMinigamesDatas.pop_back();
    if (!m_CurrentMinigamesDatas.empty()) return;
    ++m_CurrentMinigameIndex;
    // Steps must be numbered without a gap: with entries at 0, 1 and 3, nothing is found for 2 and
    // the sequence ends after step 1.
    if (!LoadCurrentMinigame({})) OnAllMinigamesCompleted();
}

void GameplayController::OnAllMinigamesCompleted() {
    m_CurrentMinigamesDatas.clear();
    MinigameView* view = FindCurrentMinigameView();
    if (!view) return;
    // Must be set before the quit action closes the view, or StartClosingSequence would run the
    // closing sequence first.
    view->SkipOutroSequence = true;
    TriggerQuitAction(PARAMETER_GAME_RESULT_SUCCESS, m_CurrentSequence);
}

void GameplayController::QuitGamePlay() {
    m_CurrentMinigamesDatas.clear();
    if (FindCurrentMinigameView()) TriggerQuitAction(PARAMETER_GAME_RESULT_FAILED, m_CurrentScene);
}

void GameplayController::TriggerQuitAction(const char* result, const std::string& lastGameID) const {
    FlowManager::GetInstance().TriggerAction(
        m_QuitActionKey,
        MakeTable({{PARAMETER_KEY_GAME_RESULT, result}, {PARAMETER_KEY_LAST_GAME_ID, lastGameID}}));
}

bool GameplayController::PlayCustomVO(const std::string& customVOKey) {
    const MinigameData* data = GetCurrentMinigameData();
    const VOAlternatives* lines = data ? data->CustomVOs.Find(customVOKey) : nullptr;
    if (lines) VOController::GetInstance().PlayRandomVO(*lines);
    return lines;
}

}  // namespace Vexly::Gameplay::MiniGameSequence
