/*
 * Decides when the next goal colour comes. Two things must have happened, in either order: the
 * delay is over and the wish before is fulfilled. m_CanSpawnNextGoalColor records the first of
 * them, and the second one spawns.
 */
#include <algorithm>

#include "minigames/feeding/FoodGenerator.h"

namespace Vexly::Gameplay {

bool FoodGenerator::IsGoalColor(const Food& food) const {
    const Food::Ramp color = food.GetCurrentColorRamp();
    return color && std::ranges::count(m_GoalColorRamps, color) > 0;
}

Food::Ramp FoodGenerator::GetCurrentGoalColorRamp() const {
    const auto index = static_cast<std::size_t>(m_CurrentGoalColorIndex);
    // Before the first goal colour, -1 becomes a huge index and gives none.
    return index < m_GoalColorRamps.size() ? m_GoalColorRamps[index] : nullptr;
}

void FoodGenerator::OnGoalColorTimeDone() {
    if (m_CanSpawnNextGoalColor)
        SpawnNextGoalColor();
    else
        m_CanSpawnNextGoalColor = true;
}

void FoodGenerator::SpawnNextGoalColor() {
    if (HasSpawnedAllGoalColors()) return;
    m_IsGoalColorWaiting = !HasRoom(true);
    if (m_IsGoalColorWaiting) {
        // Makes room and tries again after the delay; the flag stays true meanwhile.
        OnFoodEscapeTimerDone();
    } else {
        SpawnFood(true);
        m_CanSpawnNextGoalColor = false;
    }
    m_GoalColorTimer.Start(m_GoalColorSpawnDelay);
}

void FoodGenerator::ResumeGoalColorTimer() {
    // With a delay of 7 seconds, a wish fulfilled after 10 brings the next at once; fulfilled
    // after 4, it waits for the timer.
    if (m_CanSpawnNextGoalColor) return SpawnNextGoalColor();
    m_CanSpawnNextGoalColor = true;
    m_GoalColorTimer.Resume();
}

void FoodGenerator::OnGoalColorPathDone(Food& food) {
    if (IsBeingCaught(food)) return;
    // A wished-for insect doesn't leave uneaten, but takes another path.
    SetNextSpawnPositionIndex(true);
    LetFollowPath(food, true);
}

}  // namespace Vexly::Gameplay
