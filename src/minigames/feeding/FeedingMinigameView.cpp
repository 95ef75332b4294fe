/*
 * Runs the feeding game: it loads the animal, the insects and the tray, connects them, and answers
 * what the eating controller and the eating context report. An eaten insect of the wished colour
 * ticks the tray and lets the generator go on to the next wish; once all wishes have been spawned,
 * it ends the game instead of waiting for more. The game timer only moves the background from day
 * to night. OnCreated must run before LoadAssets, which uses the controller and the generator
 * found there.
 */
#include "minigames/feeding/FeedingMinigameView.h"

#include <algorithm>

#include "core/configurations/ConfigurationManager.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/menu/GenericFunctions.h"
#include "game/narrator/VOData.h"
#include "game/sequence/GameAssetLoader.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Debugging::Devevid;
using Patterns::Observer::ISubject;

FeedingMinigameData::FeedingMinigameData(const XmlElement& minigame) : MinigameData(minigame) {
    for (const XmlElement& food : minigame.GetChildren("FoodPrefab")) {
        // Entries without a name are skipped, so the list may be shorter than the XML, or empty.
        if (food.HasAttribute("name")) FoodObjectTemplates.push_back(food.GetAttribute("name"));
    }
}

void FeedingMinigameView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_EatingContext", m_EatingContext);
    f("m_AmbientAntsSFX", m_AmbientAntsSFX);
    f("m_AmbientFliesSFX", m_AmbientFliesSFX);
    f("m_ColorChangedParticleSystem", m_ColorChangedParticleSystem);
}

void FeedingMinigameView::OnCreated() {
    CustomMinigameView::OnCreated();
    m_EatingController = GetObject().Get<EatingController>();
    m_FoodGenerator = GetObject().Get<FoodGenerator>();
    m_EatingController->RegisterObserver(*this);
    // The generator reports to the eating controller, and the view listens to the controller.
    m_FoodGenerator->RegisterObserver(*m_EatingController);
    m_MinigameTimer.SetHandlingPauseManager(true);
    m_MinigameTimer.OnUpdate.AddOnce(this, &FeedingMinigameView::OnMinigameTimerUpdate);
    m_MinigameDuration = Configurations::ConfigurationManager::GetInstance().GetFloatValue(
        GameConstants::KEY_FEEDING_MINIGAME_DURATION, GameConstants::FEEDING_MINIGAME_DEFAULT_DURATION);
}

void FeedingMinigameView::OnFrame() {
    CustomMinigameView::OnFrame();
    if (!IsPaused()) m_MinigameTimer.Update();
}

// The scene.

void FeedingMinigameView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    m_EatingContext->RegisterObserver(*this);
    auto* setup = GetSceneSetup<FeedingMinigameSceneSetup>();
    FeedingAnimal* animal = GetFeedingAnimal();
    const Templates templates = LoadFood();
    // Everything below needs all of these. If one is missing, the error is logged and neither
    // controller, context, generator nor tray gets its Init.
    if (!setup || !setup->Tray || !setup->GetAnimalAnchor() || !animal || templates.empty())
        return Devevid::LogError("FeedingMinigameView",
                                 GetName() + ": there is nobody to feed, or nothing to eat");
    m_FeedingTray = setup->Tray;
    m_EatingController->Init(*animal, *setup->GetAnimalAnchor(), *m_FeedingTray);
    m_EatingContext->Init(*animal);
    // The wishes are drawn once, from the colours of the first template. The generator must have
    // them before the tray's Init, which reads them back from it, so that both keep the same
    // colours in the same order.
    m_FoodGenerator->Init(templates, *setup, GetGoalColorRamps(*templates.front()->Get<Food>()));
    m_FeedingTray->GetObject().SetActive(true);
    m_FeedingTray->Init(*templates.front(), m_FoodGenerator->GetGoalColorRamps());
    if (setup->GetBackground()) m_Background = setup->GetBackground()->Get<FeedingMinigameBackground>();
}

MinigameAnimal* FeedingMinigameView::LoadMinigameAnimal(const MinigameData* data) {
    MinigameAnimal* loaded = CustomMinigameView::LoadMinigameAnimal(data);
    // Only a FeedingAnimal is prepared here; any other animal, or none, is returned as the base
    // class loaded it.
    if (auto* animal = dynamic_cast<FeedingAnimal*>(loaded)) {
        animal->SetColorChangedParticleSystem(m_ColorChangedParticleSystem.Get());
        animal->InitColors();
        animal->PlayIdleAnimation();
    }
    return loaded;
}

FeedingMinigameView::Templates FeedingMinigameView::LoadFood() const {
    Templates templates;
    const auto* data = dynamic_cast<const FeedingMinigameData*>(GetMinigameData());
    // Data of another kind gives an empty list, which LoadAssets treats as nothing to eat.
    if (!data) return templates;
    for (const std::string& name : data->FoodObjectTemplates) {
        auto* food = GameAssetLoader::LoadAsset<Food>(name, FOOD_PATH);
        // A name that can't be loaded is left out, and the rest still count.
        if (!food) continue;
        food->GetObject().SetParent(&m_FoodGenerator->GetObject());
        templates.emplace_back(food->GetObject());
    }
    return templates;
}

std::vector<Food::Ramp> FeedingMinigameView::GetGoalColorRamps(const Food& food) {
    // This is a copy, so taking colours out doesn't change the food.
    std::vector<Food::Ramp> left = food.GetColorRamps();
    std::vector<Food::Ramp> goals;
    if (left.size() < GOAL_COLOR_QUANTITY)
        Devevid::LogError("FeedingMinigameView", food.GetName() + " has too few colours to wish for");
    // Draws without putting back: of five colours, the picks are made from five, then four, then
    // three. With only two colours it stops at two wishes.
    while (goals.size() < GOAL_COLOR_QUANTITY && !left.empty()) {
        const auto place = left.begin() + static_cast<std::ptrdiff_t>(Random::Index(left.size()));
        goals.push_back(*place);
        left.erase(place);
    }
    return goals;
}

// The game.

void FeedingMinigameView::OnViewStarted() {
    CustomMinigameView::OnViewStarted();
    m_MinigameTimer.Start(m_MinigameDuration);
    m_FoodGenerator->SpawnInitialFood();
    auto* audio = Audio::AudioManager::GetInstance();
    // The insects are already there by now, so without audio the game only lacks its ambient
    // sound.
    if (!audio || !GetMinigameAnimal()) return;
    const bool hasAnts = GetMinigameAnimal()->GetAnimalType() == eAnimal::ANTEATER;
    audio->PlayLoopingSFX(AMBIENT_FOOD_TAG, hasAnts ? m_AmbientAntsSFX : m_AmbientFliesSFX, 1, false);
}

void FeedingMinigameView::OnMinigameTimerUpdate() {
    if (m_Background) m_Background->SetRatio(m_MinigameTimer.GetRatio());
}

bool FeedingMinigameView::PlayPromptVO(const std::string& promptVOKey) {
    // Once disabled, this answers false without asking the base class.
    return !m_IsPromptVODisabled && CustomMinigameView::PlayPromptVO(promptVOKey);
}

void FeedingMinigameView::RestartInactivityTimers(bool useInitialDelay) {
    CustomMinigameView::RestartInactivityTimers(useInitialDelay);
    // The eating controller keeps an inactivity timer of its own, which has to restart along with
    // those of the base class. It is null until OnCreated has found it.
    if (m_EatingController) m_EatingController->StartInactivityTimer();
}

void FeedingMinigameView::OnNotify(ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    // Messages from the eating context are told by their sender and carry the food; the others are
    // told by their value.
    if (dynamic_cast<EatingContext*>(&subject)) {
        if (const auto* food = args.As<Ref<Food>>()) OnFoodEaten(**food);
    } else if (args == Value(EatingController::FOOD_TAPPED)) {
        // Set before the restart, so that a prompt asked for from then on is refused. Nothing here
        // clears it again.
        m_IsPromptVODisabled = true;
        RestartInactivityTimers(false);
    } else if (args == Value(EatingController::GOAL_FOOD_ADDED)) {
        OnGoalFoodAdded();
    }
}

void FeedingMinigameView::OnGoalFoodAdded() {
    const auto& lines = VOData::FEEDING_COLORED_INSECTS;
    // The index is kept within the lines: -1 gives the first line, and with three lines an index
    // of 5 gives the last one. There must be at least one line.
    const auto wish = static_cast<std::size_t>(std::max(m_FoodGenerator->GetCurrentGoalColorIndex(), 0));
    VOController::GetInstance().PlayVO(lines[std::min(wish, lines.size() - 1)]);
    if (ThoughtBubble* bubble = GetFeedingAnimal()->GetThoughtBubble()) bubble->PulseFood();
}

void FeedingMinigameView::OnFoodEaten(const Food& food) {
    // Every catch is reported as matched or unmatched, but only a matched one moves the game on.
    const bool isGoal = m_FoodGenerator->IsGoalColor(food);
    Telemetry::MiniGame_MiniGameType_AnimalName_FlyCaught(
        GetMinigameData()->MinigameType, GetMinigameAnimal()->GetAnimalName(),
        isGoal ? GameConstants::FLY_CAUGHT_MATCHED : GameConstants::FLY_CAUGHT_UNMATCHED);
    if (isGoal) OnGoalFoodEaten();
}

void FeedingMinigameView::OnGoalFoodEaten() {
    m_FeedingTray->OnColorFound();
    // Keeps its own reference to the generator and checks it when called, since the bubble decides
    // when to run it.
    auto next = [generator = m_FoodGenerator] {
        if (generator) generator->ResumeGoalColorTimer();
    };
    if (ThoughtBubble* bubble = GetFeedingAnimal()->GetThoughtBubble())
        bubble->Hide(next);
    else
        next();
    // Asked only after a wished insect was eaten, so the spawning of the last one doesn't end the
    // game by itself.
    if (m_FoodGenerator->HasSpawnedAllGoalColors()) OnMiniGameCompleteWrapper();
}

// Everything that could still act is stopped before the base class takes over: inactivity timers,
// hint, touches, insect buttons, the zone for missed taps, the day timer and the spawning. The
// bubble changes its layer before that too.
void FeedingMinigameView::OnMiniGameCompleteWrapper() {
    StopInactivityTimers();
    m_EatingController->StopInactivityTimer();
    m_EatingController->HideHint();
    m_NoTouches.Hold();
    m_FoodGenerator->DisableAllFoodButtons();
    m_EatingController->GetTappableMissZone()->SetEnabled(false);
    m_MinigameTimer.Stop();
    m_FoodGenerator->SetCanSpawnFood(false);
    if (ThoughtBubble* bubble = GetFeedingAnimal()->GetThoughtBubble())
        GenericFunctions::ChangeLayersRecursively(bubble->GetObject(),
                                                  PictureTaker::IGNORE_RENDER_CAMERA_LAYER,
                                                  {PictureTaker::IGNORE_RENDER_CAMERA_LAYER});
    CustomMinigameView::OnMiniGameCompleteWrapper();
}

}  // namespace Vexly::Gameplay
