#pragma once

#include "minigames/common/CustomMinigameView.h"
#include "minigames/matching/MatchingController.h"

namespace Vexly::Gameplay {

inline namespace Matching {

struct MatchingMinigameData : MinigameData {
    using MinigameData::MinigameData;
};

/// Heads, bodies and tails drift by, and the child makes an animal of them, which then moves as it was made.
class MatchingMinigameView : public CustomMinigameView {
public:
    static constexpr const char* LAST_PART_VO_KEY = "LAST_PART";

    void Fields(Engine::FieldVisitor& f) override;

protected:
    void LoadAssets() override;
    void OnViewStarted() override;
    void RestartInactivityTimers(bool useInitialDelay) override;
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnMiniGameCompleteWrapper() override;

private:
    MatchingAnimal* GetMatchingAnimal() const { return dynamic_cast<MatchingAnimal*>(GetMinigameAnimal()); }
    void SendTelemetry(const MatchingAnimal& animal) const;

    Engine::Ref<MatchingController> m_MatchingController;
    Engine::Ref<MatchingPathGenerator> m_MatchingPathGenerator;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
