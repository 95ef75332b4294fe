/*
 * Keeps a changing set of insects on the screen, drawn from one pool for each insect type. Init
 * builds the pools and places, SpawnInitialFood starts the timers, and from then on OnFrame drives
 * everything. An insect is given a place, a colour and a movement, then joins m_FoodList, whose
 * size decides both whether another fits and how soon it comes. Insects leave at the end of their
 * path or, where there are anchors instead of paths, when the escape timer picks one. Both ways
 * end in DestroyFood, which frees the place and returns the object to its pool.
 */
#include "minigames/feeding/FoodGenerator.h"

#include <algorithm>

#include "core/configurations/ConfigurationManager.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "engine/frame/Tween.h"
#include "game/animals/GameConstants.h"
#include "minigames/feeding/EatingContext.h"

namespace Vexly::Gameplay {

using namespace Engine;

void FoodGenerator::Fields(FieldVisitor& f) {
    f("m_EatingContext", m_EatingContext);
    f("m_InitialFoodOnScreen", m_InitialFoodOnScreen);
    f("m_MaxFoodOnScreen", m_MaxFoodOnScreen);
    f("m_MaxSpawnTime", m_MaxSpawnTime);
    f("m_MaxInstancesOfSameColor", m_MaxInstancesOfSameColor);
    f("m_MinFoodEscapeTime", m_MinFoodEscapeTime);
    f("m_MaxFoodEscapeTime", m_MaxFoodEscapeTime);
    f("m_GoalColorInitialSpawnDelay", m_GoalColorInitialSpawnDelay);
    f("m_GoalColorSpawnDelay", m_GoalColorSpawnDelay);
}

// The configuration has to be read first, as the start time of the goal colour timer is taken from
// it.
void FoodGenerator::OnCreated() {
    ReadConfiguration();
    for (auto* timer : {&m_SpawnTimer, &m_FoodEscapeTimer, &m_GoalColorTimer})
        timer->SetHandlingPauseManager(true);
    m_SpawnTimer.OnDone.AddOnce(this, &FoodGenerator::OnSpawnTimerDone);
    m_FoodEscapeTimer.OnDone.AddOnce(this, &FoodGenerator::OnFoodEscapeTimerDone);
    m_GoalColorTimer.SetStartTime(m_GoalColorInitialSpawnDelay);
    m_GoalColorTimer.OnDone.AddOnce(this, &FoodGenerator::OnGoalColorTimeDone);
}

void FoodGenerator::ReadConfiguration() {
    const auto& configuration = Configurations::ConfigurationManager::GetInstance();
    // The present value goes in as the fallback, so the scene's own setting is what the
    // configuration overrides.
    auto read = [&](const char* key, auto& value) { value = configuration.GetValue(key, value); };
    read(GameConstants::KEY_FEEDING_MINIGAME_MAX_FOOD_ON_SCREEN, m_MaxFoodOnScreen);
    read(GameConstants::KEY_FEEDING_MINIGAME_INITIAL_FOOD_ON_SCREEN, m_InitialFoodOnScreen);
    read("FeedingMinigameMaxSpawnTime", m_MaxSpawnTime);
    read("FeedingMinigameMaxInstancesOfSameColor", m_MaxInstancesOfSameColor);
    read("FeedingMinigameGoalColorInitialSpawnDelay", m_GoalColorInitialSpawnDelay);
    read("FeedingMinigameGoalColorSpawnDelay", m_GoalColorSpawnDelay);
}

// Has to run before SpawnInitialFood, and once: colours and free places are appended to what is
// there, not replaced.
void FoodGenerator::Init(const std::vector<Ref<SceneObject>>& foodObjectTemplates,
                         const FeedingMinigameSceneSetup& sceneSetup,
                         const std::vector<Food::Ramp>& goalColorRamps) {
    if (sceneSetup.MinPositionX) m_MinPositionX = sceneSetup.MinPositionX->GetPosition().x;
    if (sceneSetup.MaxPositionX) m_MaxPositionX = sceneSetup.MaxPositionX->GetPosition().x;
    CreateResourcePools(foodObjectTemplates);
    m_SpawnTransforms = sceneSetup.FoodAnchors;
    m_Paths = sceneSetup.Paths;
    for (const auto& path : m_Paths) path->PreCalculatePoints();
    m_GoalColorRamps.insert(m_GoalColorRamps.end(), goalColorRamps.begin(), goalColorRamps.end());
    // Needs m_Paths and m_SpawnTransforms to be set, as it counts the paths if there are any and
    // the anchors otherwise.
    ResetAvailableSpawnPositionIndices();
}

void FoodGenerator::CreateResourcePools(const std::vector<Ref<SceneObject>>& foodObjectTemplates) {
    for (const auto& foodTemplate : foodObjectTemplates) {
        const Food::eFoodType type = foodTemplate->Get<Food>()->GetFoodType();
        foodTemplate->SetActive(false);
        // One pool for each type is a rule that DestroyFood relies on: it returns an insect to
        // every pool of its type, so a second one would receive the same object too. The surplus
        // template stays inactive.
        if (std::ranges::count(m_FoodPools, type, [](const auto& pool) { return pool.first; }) > 0) {
            Debugging::Devevid::LogError("FoodGenerator",
                                         "There are two insects of the type of " + foodTemplate->GetName());
            continue;
        }
        auto& pool =
            SceneObject::Create(foodTemplate->GetName() + "ResourcePool", &GetObject()).Add<ResourcePool>();
        pool.SetObjectTemplate(*foodTemplate);
        m_FoodPools.emplace_back(type, pool);
    }
}

// While spawning is off, all three timers stand still and go on later with the time they had left.
// With paths the escape timer isn't needed, since insects leave at the end of their path.
void FoodGenerator::OnFrame() {
    if (!m_CanSpawnFood) return;
    m_SpawnTimer.Update();
    m_GoalColorTimer.Update();
    if (!IsPathMode()) m_FoodEscapeTimer.Update();
}

// New insects.

void FoodGenerator::SpawnInitialFood() {
    m_CanSpawnFood = !m_FoodPools.empty();
    // After an interruption insects may still be there. SpawnFood does nothing once the screen is
    // full, so this adds no more than fit.
    for (int i = 0; i < m_InitialFoodOnScreen; ++i) SpawnFood(false);
    // Comes after the loop, because each new insect sets the start time anew.
    m_SpawnTimer.Start();
    m_FoodEscapeTimer.Start(Random::Range(m_MinFoodEscapeTime, m_MaxFoodEscapeTime));
    // Later on, the wish that is under way sets the time of the next one.
    if (m_CurrentGoalColorIndex < 0) m_GoalColorTimer.Start(m_GoalColorInitialSpawnDelay);
}

void FoodGenerator::OnSpawnTimerDone() {
    SpawnFood(false);
    // Restarts with the time that SpawnFood has just set, or with the former one if there was no
    // room.
    m_SpawnTimer.Restart();
}

// A waiting goal colour holds one place back from the others. With a maximum of 6 and 5 insects
// present, an ordinary one is refused (5 + 1 is not below 6), while the goal colour gets in (5 is
// below 6).
bool FoodGenerator::HasRoom(bool forGoalColor) const {
    const int reserved = m_IsGoalColorWaiting && !forGoalColor ? 1 : 0;
    return static_cast<int>(m_FoodList.size()) + reserved < m_MaxFoodOnScreen;
}

void FoodGenerator::SpawnFood(bool useNextGoalColor) {
    if (!HasRoom(useNextGoalColor) || m_FoodPools.empty()) return;
    SetNextSpawnPositionIndex(true);
    Food& food = *m_FoodPools[Random::Index(m_FoodPools.size())].second->GetResource(true).Get<Food>();
    food.GetObject().SetName(useNextGoalColor ? "GoalFood" : "Food");
    SetColor(food, useNextGoalColor);
    Place(food, useNextGoalColor);
    std::erase(m_AvailableSpawnTransformIndices, m_NextSpawnTransformIndex);
    // The map and m_FoodList gain and lose an insect together, so LetFoodEscape finds a place for
    // each one in the list.
    m_UsedSpawnTransformIndices[&food] = m_NextSpawnTransformIndex;
    m_FoodList.emplace_back(food);
    NotifyObservers(Value::Object(Ref(food)));
    const float fullness = static_cast<float>(m_FoodList.size()) / static_cast<float>(m_MaxFoodOnScreen);
    // The wait grows evenly with the number of insects. From 0 to 5 seconds and with 6 as the
    // maximum, 3 insects give 2.5 seconds and 6 give the full 5.
    m_SpawnTimer.SetStartTime(m_MinSpawnTime + (m_MaxSpawnTime - m_MinSpawnTime) * Clamp01(fullness));
}

// A goal colour moves the index on before it is used, so the first one takes index 0. The caller
// must have made sure that a colour is left. Ordinary insects are kept off all goal colours, also
// those still to come.
void FoodGenerator::SetColor(Food& food, bool useNextGoalColor) {
    if (useNextGoalColor)
        food.Init(m_GoalColorRamps[static_cast<std::size_t>(++m_CurrentGoalColorIndex)]);
    else
        food.Init(m_FoodList, m_MaxInstancesOfSameColor, m_GoalColorRamps);
}

void FoodGenerator::Place(Food& food, bool isGoal) {
    if (IsPathMode()) return LetFollowPath(food, isGoal);
    // Without any anchors the index stays at its huge initial value, and the insect is left where
    // it is.
    if (m_NextSpawnTransformIndex >= m_SpawnTransforms.size()) return;
    const Vector3 start = m_SpawnTransforms[m_NextSpawnTransformIndex]->GetPosition();
    food.GetTransform().SetPosition(start);
    // Shifts the present position, so it has to follow SetPosition.
    if (isGoal) BringToFront(food);
    food.GoToPoint({Random::Range(m_MinPositionX, m_MaxPositionX), start.y, start.z});
}

void FoodGenerator::LetFollowPath(Food& food, bool isGoal) {
    // At the end of the path an ordinary insect is destroyed, while one of the goal colour is sent
    // along another path.
    food.FollowPath(*m_Paths[m_NextSpawnTransformIndex],
                    [this, &food, isGoal] { isGoal ? OnGoalColorPathDone(food) : OnFoodPathDone(food); });
    if (isGoal) BringToFront(food);
}

/// A finger on several insects means the one that is wished for.
void FoodGenerator::BringToFront(Food& food) {
    constexpr float beforeOthers = -1.2f;
    Vector3 place = food.GetTransform().GetPosition();
    // Relative to where the insect is: from z 0 it comes to -1.2.
    place.z += beforeOthers;
    food.GetTransform().SetPosition(place);
}

void FoodGenerator::SetNextSpawnPositionIndex(bool random) {
    const std::size_t count = IsPathMode() ? m_Paths.size() : m_SpawnTransforms.size();
    if (count == 0) return;
    if (!random) {
        m_NextSpawnTransformIndex = (m_NextSpawnTransformIndex + 1) % count;
        return;
    }
    // With more insects than places, all places are offered again, including those in use. With 4
    // paths, a fifth insect shares one.
    if (m_AvailableSpawnTransformIndices.empty()) ResetAvailableSpawnPositionIndices();
    m_NextSpawnTransformIndex =
        m_AvailableSpawnTransformIndices[Random::Index(m_AvailableSpawnTransformIndices.size())];
    // Removes every copy of the index. There can be two, if the list was refilled while the place
    // was in use and the place was then given back.
    std::erase(m_AvailableSpawnTransformIndices, m_NextSpawnTransformIndex);
}

void FoodGenerator::ResetAvailableSpawnPositionIndices() {
    const std::size_t count = IsPathMode() ? m_Paths.size() : m_SpawnTransforms.size();
    for (std::size_t i = 0; i < count; ++i) m_AvailableSpawnTransformIndices.push_back(i);
}

// An anchor's position or the start of a path, and the origin if the index belongs to neither.
Vector3 FoodGenerator::GetSpawnPosition(std::size_t index) const {
    if (index < m_SpawnTransforms.size()) return m_SpawnTransforms[index]->GetPosition();
    return index < m_Paths.size() ? m_Paths[index]->GetPointOnPath(0, Curves::Space::World) : Vector3{};
}

// Insects that go.

void FoodGenerator::DestroyFood(Food* food) {
    if (!food) return;
    if (auto place = m_UsedSpawnTransformIndices.find(food); place != m_UsedSpawnTransformIndices.end()) {
        m_AvailableSpawnTransformIndices.push_back(place->second);
        m_UsedSpawnTransformIndices.erase(place);
    }
    // Both calls are needed before the object goes back to its pool, as StopMovement leaves a path
    // running.
    food->StopPath();
    food->StopMovement();
    std::erase(m_FoodList, food);
    for (const auto& [type, pool] : m_FoodPools) {
        if (type == food->GetFoodType()) pool->RecycleResource(food->GetObject(), false);
    }
}

void FoodGenerator::DisableAllFoodButtons() {
    for (const auto& food : m_FoodList) food->SetEnabled(false);
}

bool FoodGenerator::IsBeingCaught(const Food& food) const {
    return m_EatingContext && m_EatingContext->Food == &food;
}

void FoodGenerator::OnFoodPathDone(Food& food) {
    // An insect on its way into the mouth is still in use there, so the end of its path must not
    // recycle it.
    if (!IsBeingCaught(food)) DestroyFood(&food);
}

void FoodGenerator::OnFoodEscapeTimerDone() {
    // The last insect stays, so that the screen doesn't run empty. SpawnNextGoalColor also calls
    // this to make room early, which starts the wait anew.
    if (m_FoodList.size() > 1) LetOneEscape();
    m_FoodEscapeTimer.Start(Random::Range(m_MinFoodEscapeTime, m_MaxFoodEscapeTime));
}

/// Those that are leaving already can't be tapped any more.
void FoodGenerator::LetOneEscape() {
    auto food = std::ranges::find_if(m_FoodList, [this](const auto& candidate) {
        return candidate->IsEnabled() && !IsBeingCaught(*candidate) && !IsGoalColor(*candidate);
    });
    if (food != m_FoodList.end()) LetFoodEscape(**food);
}

void FoodGenerator::LetFoodEscape(Food& food) {
    // Also keeps LetOneEscape from choosing the same insect again while it is leaving.
    food.SetEnabled(false);
    food.StopPath();
    Vector3 exit = GetSpawnPosition(m_UsedSpawnTransformIndices[&food]);
    // Leaves on the side opposite to where it came in, at the same height: one from x -8 goes to x
    // 8. It keeps its own depth.
    exit = {-exit.x, exit.y, food.GetTransform().GetPosition().z};
    // Until the tween is done the insect stays in m_FoodList and takes up room.
    Tweens::Move(food.GetObject(), exit, 1).SetEase(Ease::InOutQuad).OnDone([this, &food] {
        DestroyFood(&food);
    });
}

}  // namespace Vexly::Gameplay
