/*
 * Prepares the paths of the loose parts once, on creation. The number of sections has to be read
 * first, since the ratios that the path generator turns into places are worked out from it.
 */
#include "minigames/matching/MatchingMinigameSceneSetup.h"

#include "core/configurations/ConfigurationManager.h"
#include "core/debugging/Devevid.h"

namespace Vexly::Gameplay {

using Debugging::Devevid;

void MatchingMinigameSceneSetup::Fields(Engine::FieldVisitor& f) {
    SceneSetup::Fields(f);
    f("m_Paths", m_Paths);
    f("m_NbPathSections", m_NbPathSections);
    f("m_OffscreenAnchor", m_OffscreenAnchor);
    f("m_UnusedPartScale", m_UnusedPartScale);
}

void MatchingMinigameSceneSetup::OnCreated() {
    ReadConfiguration();
    InitPathPositionRatios();
}

void MatchingMinigameSceneSetup::ReadConfiguration() {
    const int configured = Configurations::ConfigurationManager::GetInstance().GetIntValue(
        MAX_PARTS_ON_SCREEN_KEY, m_NbPathSections);
    // A number of 0 or less is logged and the value already in the field stays.
    if (configured > 0)
        m_NbPathSections = configured;
    else
        Devevid::LogError("MatchingMinigameSceneSetup",
                          std::string(MAX_PARTS_ON_SCREEN_KEY) + " has to be above 0.");
}

void MatchingMinigameSceneSetup::InitPathPositionRatios() {
    std::erase(m_Paths, nullptr);
    if (m_Paths.empty() || m_NbPathSections < 1)
        return Devevid::LogError("MatchingMinigameSceneSetup", GetName() + " has no paths for loose parts.");
    for (const auto& path : m_Paths) path->PreCalculatePoints();
    // Both ends count, so there is one ratio more than there are sections: 4 sections give 0,
    // 0.25, 0.5, 0.75 and 1.
    for (int i = 0; i <= m_NbPathSections; ++i)
        m_PathPositionRatios.push_back(static_cast<float>(i) / static_cast<float>(m_NbPathSections));
}

// The distance between two neighbouring parts; 0 without a path or sections, which also avoids a
// division by zero.
float MatchingMinigameSceneSetup::GetPathSubsectionLength(const Curves::BezierPath* path) const {
    return path && m_NbPathSections > 0 ? path->GetLength() / static_cast<float>(m_NbPathSections) : 0;
}

}  // namespace Vexly::Gameplay
