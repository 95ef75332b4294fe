/*
 * Colours an insect, makes it blink, and moves it to a point or along a path. Init puts on the
 * colour, enables the button and connects the path timer, so it must come before FollowPath, which
 * starts that timer. OnFrame drives the timers for blinking and for the path, while GoToPoint uses
 * a tween instead.
 */
#include "minigames/feeding/Food.h"

#include <algorithm>
#include <cmath>

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "engine/frame/Tween.h"
#include "game/animals/GameConstants.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

using namespace Engine;

void Food::Fields(FieldVisitor& f) {
    UIButton::Fields(f);
    f("m_FoodType", m_FoodType);
    f("m_ColorRamps", m_ColorRamps);
    f("m_RenderersToTint", m_RenderersToTint);
    f("m_EyesOpen", m_EyesOpen);
    f("m_EyesBlink", m_EyesBlink);
    f("m_FlyingAnimation", m_FlyingAnimation);
    f("m_FlyingAnimationName", m_FlyingAnimationName);
    f("m_TrayIconOutline", m_TrayIconOutline);
}

void Food::OnCreated() {
    UIButton::OnCreated();
    // Insects with a flying animation don't blink through these timers.
    if (!m_FlyingAnimation) StartBlinking();
    SetShowTrayIconOutline(false);
}

void Food::OnFrame() {
    m_BlinkDelayTimer.Update();
    m_BlinkAnimationTimer.Update();
    m_PathTimer.Update();
}

// Looks.

void Food::StartBlinking() {
    m_BlinkDelayTimer.SetHandlingPauseManager(true);
    m_BlinkAnimationTimer.SetHandlingPauseManager(true);
    // The two timers start each other: the end of the delay closes the eyes, and the end of the
    // blink opens them and draws a new random delay.
    m_BlinkDelayTimer.OnDone = [this] {
        SetBlinkState(true);
        m_BlinkAnimationTimer.Start();
    };
    m_BlinkAnimationTimer.OnDone = [this] {
        SetBlinkState(false);
        m_BlinkDelayTimer.Start(Random::Range(BLINK_DELAY_MIN, BLINK_DELAY_MAX));
    };
    m_BlinkDelayTimer.Start(Random::Range(BLINK_DELAY_MIN, BLINK_DELAY_MAX));
}

void Food::SetBlinkState(bool blinking) {
    // Needs both sprites, so that eyes are never hidden without the others to replace them.
    if (!m_EyesOpen || !m_EyesBlink) return;
    m_EyesOpen->SetAlpha(blinking ? 0 : 1);
    m_EyesBlink->SetAlpha(blinking ? 1 : 0);
}

bool Food::IsShowingTrayIconOutline() const {
    return m_TrayIconOutline && m_TrayIconOutline->GetObject().IsActive();
}

void Food::SetShowTrayIconOutline(bool isShown) {
    if (m_TrayIconOutline) m_TrayIconOutline->GetObject().SetActive(isShown);
}

Food::Ramp Food::GetCurrentColorRamp() const {
    // An index of -1 turns into a huge number here, fails the test below and gives null.
    const auto index = static_cast<std::size_t>(m_ColorRampIndex);
    return index < m_ColorRamps.size() ? m_ColorRamps[index] : nullptr;
}

void Food::SetColorRamp(const Ramp& rampTexture) {
    for (const auto& renderer : m_RenderersToTint)
        ApplyColorRamp(renderer.Get(), rampTexture, GameConstants::GetColorRampShader());
}

void Food::Init(const Ramp& colorRamp) {
    SetColorRamp(colorRamp);
    const auto place = std::ranges::find(m_ColorRamps, colorRamp);
    // A colour that isn't in the list is still shown, but counts as none in GetCurrentColorRamp.
    m_ColorRampIndex = place == m_ColorRamps.end() ? -1 : static_cast<int>(place - m_ColorRamps.begin());
    SetEnabled(true);
    if (m_FlyingAnimation) m_FlyingAnimation->Play(m_FlyingAnimationName);
    m_PathTimer.SetHandlingPauseManager(true);
    m_PathTimer.OnUpdate.AddOnce(this, &Food::OnPathUpdate);
    m_PathTimer.OnDone.AddOnce(this, &Food::OnPathDone);
}

// Picks a random colour that isn't restricted, preferring those that fewer than
// maxInstancesOfSameColor insects wear. With a limit of 2, existing red, red and blue, and red,
// blue and green available, it draws from blue and green. If all have reached the limit, it draws
// from all that are available.
void Food::Init(const std::vector<Ref<Food>>& existingFood, int maxInstancesOfSameColor,
                const std::vector<Ramp>& restrictedColorRamps) {
    const std::vector<std::size_t> available = GetAvailableColors(restrictedColorRamps);
    if (available.empty()) {
        Debugging::Devevid::LogError("Food", GetName() + " has no colour but those that are wished for");
        return Init(nullptr);
    }
    std::vector<std::size_t> rare;
    std::ranges::copy_if(available, std::back_inserter(rare), [&](std::size_t color) {
        // Compares the colours themselves and not their indices, so insects with different lists
        // can be counted together.
        return std::ranges::count(existingFood, m_ColorRamps[color], [](const auto& food) {
                   return food->GetCurrentColorRamp();
               }) < maxInstancesOfSameColor;
    });
    const auto& candidates = rare.empty() ? available : rare;
    Init(m_ColorRamps[candidates[Random::Index(candidates.size())]]);
}

// Gives places in m_ColorRamps, not the colours.
std::vector<std::size_t> Food::GetAvailableColors(const std::vector<Ramp>& restrictedColorRamps) const {
    std::vector<std::size_t> available;
    for (std::size_t i = 0; i < m_ColorRamps.size(); ++i) {
        if (std::ranges::count(restrictedColorRamps, m_ColorRamps[i]) == 0) available.push_back(i);
    }
    return available;
}

// Motion.

void Food::GoToPoint(Vector3 position) {
    // The target's depth is ignored; the insect stays at its own.
    position.z = GetTransform().GetPosition().z;
    Tweens::Move(GetObject(), position, 1).SetEase(Ease::InOutQuad);
}

void Food::StopMovement() {
    // Ends the tween of GoToPoint. The path timer isn't touched.
    Tweens::Kill(GetObject());
}

void Food::FollowPath(Curves::BezierPath& path, Action onPathDone) {
    m_OnPathDone = std::move(onPathDone);
    m_Path = path;
    // Forgets the last path, so that the jump to the new start doesn't count as a direction.
    m_PreviousPathPosition.reset();
    Vector3 start = path.GetPointOnPath(0, Curves::Space::World);
    // The depth comes from the path's transform, and MoveAlongPath then keeps it.
    start.z = path.GetTransform().GetPosition().z;
    GetTransform().SetPosition(start);
    // The time grows with the length, so long and short paths are flown at the same average speed.
    m_PathTimer.Start(path.GetLength() / MOVE_SPEED);
}

Vector3 Food::GetFuturePosition(float timeDifference) const {
    // After 2 of 5 seconds, looking 1 second ahead gives 0.6; looking 5 ahead gives 1.4, which is
    // held at the end of the path. A path must have been started before.
    const float ratio = (m_PathTimer.GetTimeSpent() + timeDifference) / m_PathTimer.GetStartTime();
    return m_Path->GetPointOnPath(std::min(ratio, 1.0f), Curves::Space::World);
}

/// The drawings look to the left.
void Food::MoveAlongPath(float ratio) {
    Transform& transform = GetTransform();
    Vector3 position = m_Path->GetPointOnPath(ratio, Curves::Space::World);
    position.z = transform.GetPosition().z;
    transform.SetPosition(position);
    if (m_PreviousPathPosition) {
        Vector3 scale = transform.GetLocalScale();
        // Moving right makes the scale negative, anything else positive. The absolute value keeps
        // a second step to the right from flipping the drawing back.
        scale.x = std::abs(scale.x) * (m_PreviousPathPosition->x < position.x ? -1.0f : 1.0f);
        transform.SetLocalScale(scale);
    }
    m_PreviousPathPosition = position;
}

void Food::OnPathDone() {
    // Puts the insect exactly on the end, wherever the last update left it.
    MoveAlongPath(1);
    m_PreviousPathPosition.reset();
    // Calls a copy, because the callback may start a new path, and that replaces m_OnPathDone
    // while it runs.
    if (Action onPathDone = m_OnPathDone) onPathDone();
}

}  // namespace Vexly::Gameplay
