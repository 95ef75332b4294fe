/*
 * Moves the narrator's figure through its clips and places it in a corner of the screen.
 * PlayAnimation stores the wanted motion in m_ToAnimationName and, if the table has a lead-in for
 * it, plays that first. OnFrame notices when a lead-in or lead-out has stopped, and
 * TransitionEnded then loops the stored motion. Showing and hiding update the visible state and
 * tell the observers.
 */
#include "game/narrator/CustomVOAnimation.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/pausing/PauseManager.h"
#include "core/services/IHardwareService.h"
#include "game/narrator/NarratorButton.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// A long motion, and the short ones that lead into it and out of it.
struct AnimationTransition {
    std::string_view Cycle;
    std::string_view Start;
    std::string_view End;
};

constexpr AnimationTransition ANIMATION_TRANSITIONS[] = {
    {"Talking_Cycle", "Start_talking", "Talking_end"},
    {"thumbsUp_Cycle", "thumbsUp_start", "thumbsUp_End"},
    {"thumbsUp_talking_Cycle", "thumbsUp_Talking_start", "thumbsUp_Talking_End"},
};

// The member pointer selects the column to search: Cycle with "Talking_Cycle" finds the first row.
// A name that isn't in that column gives null.
const AnimationTransition* FindTransition(std::string_view AnimationTransition::*part,
                                          std::string_view name) {
    auto row = std::ranges::find(ANIMATION_TRANSITIONS, name, part);
    return row == std::end(ANIMATION_TRANSITIONS) ? nullptr : row;
}

bool IsStartTransition(std::string_view name) {
    return FindTransition(&AnimationTransition::Start, name);
}
bool IsEndTransition(std::string_view name) {
    return FindTransition(&AnimationTransition::End, name);
}

}  // namespace

void CustomVOAnimation::Fields(FieldVisitor& f) {
    VOAnimation::Fields(f);
    f("m_TipHintTabletAnchors", m_TipHintTabletAnchors);
    f("m_TipHintPhoneAnchors", m_TipHintPhoneAnchors);
}

NarratorButton* CustomVOAnimation::GetNarratorButton() const {
    return GetObject().GetBelow<NarratorButton>(Inactive::Included);
}

// Display may have chosen a corner by now; if so, the figure starts from its hidden place.
void CustomVOAnimation::OnFirstFrame() {
    VOAnimation::OnFirstFrame();
    if (GetAssetAnimation() && m_HiddenAnchor)
        GetAssetAnimation()->GetTransform().SetPosition(m_HiddenAnchor->GetTransform().GetPosition());
}

void CustomVOAnimation::OnFrame() {
    if (Pausing::PauseManager::GetInstance().IsPaused()) return;
    bool isOnItsWay = IsStartTransition(m_CurrentAnimationName) || IsEndTransition(m_CurrentAnimationName);
    // Only lead-ins and lead-outs are watched, as looping motions have no end to wait for. While
    // the game is paused the check is skipped.
    if (isOnItsWay && !IsAssetPlaying(m_CurrentAnimationName)) TransitionEnded();
}

void CustomVOAnimation::TransitionEnded() {
    m_OnTransitionEnded();
    // Read after the callback, so a motion requested in there is the one that plays.
    if (!m_ToAnimationName.empty()) PlayAssetAnimation(m_ToAnimationName, true);
}

// An empty name means the default: "Talking_Cycle" is stored, "Start_talking" plays once, then the
// cycle loops. A motion without a row skips the lead-in and loops at once.
void CustomVOAnimation::PlayAnimation(const std::string& animationName) {
    m_ToAnimationName = animationName.empty() ? GetDefaultAnimationName() : animationName;
    if (const auto* transition = FindTransition(&AnimationTransition::Cycle, m_ToAnimationName))
        PlayTransitionAnimation(std::string(transition->Start));
    else
        TransitionEnded();
}

void CustomVOAnimation::PlayTransitionAnimation(const std::string& toAnimationName) {
    // After a lead-out such as "Talking_end" the old cycle must not start again, so the idle
    // motion takes its place as the target.
    if (IsEndTransition(toAnimationName)) m_ToAnimationName = DEFAULT_ANIMATION_NAME_IDLE;
    PlayAssetAnimation(toAnimationName, false);
}

void CustomVOAnimation::PlayAssetAnimation(const std::string& animationName, bool loop) {
    // Set even when the clip turns out to be missing, because OnFrame goes by this name.
    m_CurrentAnimationName = animationName;
    ClipPlayer* player = GetAssetAnimation();
    ClipTrack* clip = player ? player->Find(animationName) : nullptr;
    if (!clip)
        return Debugging::Devevid::LogWarning("CustomVOAnimation",
                                              "The narrator has no clip \"" + animationName + "\"");
    clip->Wrap = loop ? WrapMode::Loop : WrapMode::Once;
    // Only the default motion is blended in; the others start directly.
    if (animationName == GetDefaultAnimationName())
        player->CrossFade(animationName);
    else
        player->Play(animationName);
}

// Gives the lead-out that belongs to the stored motion, "thumbsUp_End" for "thumbsUp_Cycle", or
// the idle motion where there is none.
std::string CustomVOAnimation::GetIdleAnimationName() const {
    const auto* transition = FindTransition(&AnimationTransition::Cycle, m_ToAnimationName);
    return transition ? std::string(transition->End) : DEFAULT_ANIMATION_NAME_IDLE;
}

void CustomVOAnimation::Display() {
    if (GetAssetAnimation()) ChooseCorner();
    VOAnimation::Display();
}

// Tablets and phones have their own anchors. The matching one sets the figure's scale and the
// places for being shown and hidden, but a figure already in sight isn't moved here.
void CustomVOAnimation::ChooseCorner() {
    const VOAnchorPositions corner = FindCorner();
    Transform& figure = GetAssetAnimation()->GetTransform();
    const auto& anchors = Hardware::IDisplay::IsTablet() ? m_TipHintTabletAnchors : m_TipHintPhoneAnchors;
    for (const TipMiniGameAnchor& anchor : anchors) {
        if (anchor.VOAnchorPosition != corner) continue;
        m_DisplayedAnchor = anchor.OpenedMiniGameTipAnchor;
        figure.SetLocalScale(m_DisplayedAnchor->GetTransform().GetLocalScale());
        m_HiddenAnchor = anchor.ClosedMiniGameTipAnchor;
    }
    // The anchors follow the screen's shape, also while nobody is seen.
    const bool isHidden = !figure.GetObject().IsActive();
    if (isHidden) figure.SetPosition(m_HiddenAnchor->GetTransform().GetPosition());
}

// The second argument is ignored, and the base class gets false whatever the caller passes.
void CustomVOAnimation::Hide(bool useTransition, bool) {
    VOAnimation::Hide(useTransition, false);
}

// The state changes before the observers are told, so IsHidden already answers correctly while
// they react.
void CustomVOAnimation::DisplayEnded() {
    m_CurrentState = eVisibleState::SHOWING;
    NotifyObservers(Value::Object(m_CurrentState));
    VOAnimation::DisplayEnded();
}

void CustomVOAnimation::HideEnded() {
    StopAnimation();
    m_CurrentState = eVisibleState::HIDDEN;
    NotifyObservers(Value::Object(m_CurrentState));
    VOAnimation::HideEnded();
}

}  // namespace Vexly::Gameplay
