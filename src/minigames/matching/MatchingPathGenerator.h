#pragma once

#include "minigames/matching/MatchingAnimalPart.h"
#include "minigames/matching/MatchingMinigameSceneSetup.h"

namespace Vexly::Gameplay {

inline namespace Matching {

class MatchingController;

/// The stream of loose parts. It has a slot for each place on a path; all slots move on together, and after
/// each section the part at the end leaves and a waiting one enters. A part that is dragged or placed keeps
/// its slot, where others see a gap. The box on its object is the screen.
class MatchingPathGenerator : public Engine::Component {
public:
    using Part = MatchingAnimalPart;
    using Parts = std::vector<Engine::Ref<Part>>;

    /// In seconds for a section.
    static constexpr float PATH_MOVE_SPEED = 2;
    /// In seconds.
    static constexpr float MOVE_ON_SCREEN_TIME = 1;
    /// From the middle of the world, where parts fly in from.
    static constexpr float FLY_IN_DISTANCE = 1000;

    void Fields(Engine::FieldVisitor& f) override { f("m_MatchingController", m_MatchingController); }
    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;

    /// The first parts get the slots, the others wait. Nobody sees them before they fly in.
    void SetInitialPartPositions(const MatchingMinigameSceneSetup& sceneSetup, const Parts& animalParts);
    void MovePartsOnScreen();

    // What the child does.

    void OnPartDragStarted(Part& part) { m_PartsDragged.push_back(part); }
    void OnPartDraggedInsideZone(Part& part, Part* previousPart);
    void OnPartDraggedOutsideZone(Part& part);

    /// Takes a slot; later ones move up. Without a path it gets one of those that the part in that slot
    /// doesn't use.
    void AddPartToPath(Part& part, Curves::BezierPath* path, std::size_t index);
    Curves::BezierPath* GetAvailablePath(std::size_t index) const;

    const Parts& GetPartsOnPath() const { return m_PartsOnPath; }
    const Parts& GetPartsOffPath() const { return m_PartsOffPath; }
    /// One that the animal still lacks, to hint at; none when no such part is on the screen.
    Part* GetRandomPartOnScreen() const;

private:
    const Parts& GetPartsUsed() const;
    bool IsPlaced(const Part& part) const;
    bool IsDragged(const Part& part) const;
    void StartPathTimer() { m_PathTimer.Start(PATH_MOVE_SPEED); }
    void MovePartsOnPath();
    void OnPathTimerDone();
    void FlyIn(Part& part) const;
    void Leave(Part& part);
    void ReplacePart(Part& part, Part& previousPart);
    void ReturnToStream(Part& part);
    void WaitOffscreen(Part& part);

    Engine::Ref<MatchingController> m_MatchingController;
    MatchingMinigameSceneSetup::Paths m_Paths;
    std::vector<float> m_PartPathInitialPositionRatios;
    Utilities::Timer m_PathTimer;
    Utilities::Timer m_FlyInTimer{MOVE_ON_SCREEN_TIME};
    /// The slots, from the start of the stream to its end. A part may have two.
    Parts m_PartsOnPath;
    Parts m_PartsOffPath;
    Parts m_PartsDragged;
    Engine::Ref<Engine::SceneObject> m_OffscreenAnchor;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
