#pragma once

#include <vector>

#include "game/sequence/SceneSetup.h"
#include "toolkit/geometry/BezierPath.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// Where the loose parts drift by. Every path is divided into as many equal sections, with a part at the end
/// of each and one at the start.
class MatchingMinigameSceneSetup : public SceneSetup {
public:
    using Paths = std::vector<Engine::Ref<Curves::BezierPath>>;

    static constexpr const char* MAX_PARTS_ON_SCREEN_KEY = "MatchingMaxPartsOnScreen";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    const Paths& GetPaths() const { return m_Paths; }
    int GetNbPathSections() const { return m_NbPathSections; }
    /// Of the places of parts on a path, from 0 to 1. Empty without a path or a section.
    const std::vector<float>& GetPathPositionRatios() const { return m_PathPositionRatios; }
    float GetPathSubsectionLength(const Curves::BezierPath* path) const;
    /// Out of sight.
    Engine::SceneObject* GetOffscreenAnchor() const { return m_OffscreenAnchor.Get(); }
    /// Of a loose part.
    float GetUnusedPartScale() const { return m_UnusedPartScale; }

private:
    void ReadConfiguration();
    void InitPathPositionRatios();

    Paths m_Paths;
    int m_NbPathSections = 0;
    Engine::Ref<Engine::SceneObject> m_OffscreenAnchor;
    float m_UnusedPartScale = 1;
    std::vector<float> m_PathPositionRatios;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
