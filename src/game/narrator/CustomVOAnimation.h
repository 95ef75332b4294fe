#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Fields.h"
#include "game/animals/GameEnums.h"
#include "game/narrator/VOAnimation.h"

namespace Vexly::Gameplay {

class NarratorButton;

/// Where the narrator stands in one corner of the screen, and how large.
struct TipMiniGameAnchor {
    VOAnchorPositions VOAnchorPosition{};
    Engine::Ref<Engine::SceneObject> OpenedMiniGameTipAnchor;
    Engine::Ref<Engine::SceneObject> ClosedMiniGameTipAnchor;

    void Fields(Engine::FieldVisitor& f) {
        f("m_VOAnchorPosition", VOAnchorPosition);
        f("m_OpenedMiniGameTipAnchor", OpenedMiniGameTipAnchor);
        f("m_ClosedMiniGameTipAnchor", ClosedMiniGameTipAnchor);
    }
};

/// The window of this game's narrator: it appears in the corner that the minigame wants, and leads into and
/// out of the figure's long motions with short ones. It tells its observers its state after each way.
class CustomVOAnimation : public VOAnimation {
public:
    enum class eVisibleState { SHOWING, HIDDEN };

    /// What is being played decides where the narrator doesn't stand in the way.
    inline static std::function<VOAnchorPositions()> FindCorner = [] {
        return VOAnchorPositions::BOTTOM_LEFT;
    };

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void Display() override;
    void Hide(bool useTransition, bool callCompleteDelegate) override;
    void PlayAnimation(const std::string& animationName) override;
    std::string GetIdleAnimationName() const override;
    std::string GetDefaultAnimationName() const override { return "Talking_Cycle"; }

    /// On the figure; none when it can't be touched.
    NarratorButton* GetNarratorButton() const;
    /// Since the end of the last way out.
    bool IsHidden() const { return m_CurrentState == eVisibleState::HIDDEN; }

protected:
    void PlayTransitionAnimation(const std::string& toAnimationName) override;
    void PlayAssetAnimation(const std::string& animationName, bool loop) override;
    void DisplayEnded() override;
    void HideEnded() override;

private:
    void TransitionEnded();
    void ChooseCorner();

    std::vector<TipMiniGameAnchor> m_TipHintTabletAnchors;
    std::vector<TipMiniGameAnchor> m_TipHintPhoneAnchors;
    eVisibleState m_CurrentState = eVisibleState::SHOWING;
};

}  // namespace Vexly::Gameplay
