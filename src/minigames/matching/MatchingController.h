#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "core/patterns/Observer.h"
#include "game/hints/MoveToTargetHint.h"
#include "minigames/common/RevealNextButton.h"
#include "minigames/matching/MatchingAnimal.h"
#include "minigames/matching/MatchingPathGenerator.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// The rules: which part lies in which zone, when the animal is whole, and what the child hears and sees
/// about it. The Next button is there for as long as the animal is whole.
class MatchingController : public Patterns::Observer::SubjectObserver {
public:
    using Part = MatchingAnimalPart;
    using Parts = MatchingAnimal::Parts;
    using MatchingEventDelegate = std::function<void()>;

    /// In seconds, for which the narrator doesn't repeat that the animal is whole.
    static constexpr float DELAY_BETWEEN_VOS = 15;

    static constexpr const char* TOUCH_SFX = "ANIMALS_IG_PieceFinger";
    static constexpr const char* SNAP_POSITION_SFX = "ANIMALS_IG_PieceSnapPosition";
    static constexpr const char* SNAP_BACK_POSITION_SFX = "ANIMALS_IG_PieceSnapBack";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    /// Calls back when the child has finished.
    void Initialize(const MatchingMinigameSceneSetup* sceneSetup, MatchingAnimal* matchingAnimal,
                    MatchingEventDelegate onComplete, bool randomizePartPlacement);

    /// Those that lie in zones, in the order in which they came.
    const Parts& GetPartsUsed() const { return m_PartsUsed; }
    void RemovePartUsed(const Part& part) { std::erase(m_PartsUsed, &part); }
    /// Unless there is nothing left to do but to press the button.
    void StartInactivityTimer();
    /// For good: the game is over.
    void StopInactivityTimer();
    void HideHint() const;

    void OnSnappedToZoneAnchor(Part&) { CheckCompletion(); }
    void CheckCompletion() { OnCompleted(m_MatchingAnimal->AllZonesOccupied()); }

    /// One of another type, if there is any; else any. None for an empty list.
    static Part* GetRandomAvailablePart(const Parts& partList,
                                        std::optional<eAnimalPartType> partTypeToExclude);

private:
    static Parts Shuffle(Parts parts);
    void AddPart(Part& part);
    void FinishGame(const MatchingEventDelegate& onComplete);
    /// Concerns the loose parts, which aren't on the animal.
    void ToggleUnusedParts(bool enableParts) const;

    void OnPartDragStarted(Part& part);
    void OnPartDraggedInsideZone(Part& part);
    void OnPartDraggedOutsideZone(Part& part);
    void UpdateTargetZoneOutline(const Part& part) const;

    void OnCompleted(bool isComplete);
    void ShowNextButton();
    void HideNextButton() const;
    void InitializeInactivityTimer();
    void ShowInactivityHint();

    bool m_EnableHint = true;
    Engine::Ref<MoveToTargetHint> m_InactivityHint;
    Engine::Ref<MatchingPathGenerator> m_MatchingPathGenerator;
    float m_InactivityInterval = 5;
    Engine::Ref<UI::Components::UIButton> m_NextButton;
    Engine::Ref<RevealNextButton> m_RevealNextButton;
    std::shared_ptr<Engine::AudioClip> m_PieceExpand;
    std::shared_ptr<Engine::AudioClip> m_PieceCollapse;

    /// In the order of the stream.
    Parts m_AnimalParts;
    /// None before the game is set up and after its end.
    std::unique_ptr<Utilities::Timer> m_InactivityTimer;
    Engine::Ref<MatchingAnimal> m_MatchingAnimal;
    Parts m_PartsUsed;
    bool m_Completed = true;
    Utilities::Timer m_VOTimer{DELAY_BETWEEN_VOS};
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
