#pragma once

#include <string>

#include "minigames/common/SearchAndCountTrayConfiguration.h"

namespace Vexly::Gameplay {

/// The trays for one thing, two things, and so on. It shows the one that is needed, and lets its slots appear
/// one after the other.
class SearchAndCountTrayConfigurationsContainer : public Engine::Component {
public:
    using Configuration = SearchAndCountTrayConfiguration;

    /// Of every slot after the first, in seconds.
    static constexpr float TRANSITION_TIME = 0.5f;

    /// In seconds, until the first slot shows.
    float FirstTransitionTime = 0;

    void Fields(Engine::FieldVisitor& f) override { f("m_Configurations", m_Configurations); }
    void OnFirstFrame() override;
    void OnFrame() override;

    const std::vector<Engine::Ref<Configuration>>& GetConfigurations() const { return m_Configurations; }
    /// None for an index that no tray has.
    Configuration* GetConfiguration(int index) const;
    /// The sprite is what there is to find.
    void LoadConfiguration(int index, const std::string& spriteID);
    void ActivateItem(int itemIndex, Configuration::OnAnimationComplete onAnimationComplete);
    void Hide();
    /// The first slot of the tray in use.
    Engine::SceneObject* GetFirstAnchor() const;

private:
    void SetTransparency(float ratio);

    std::vector<Engine::Ref<Configuration>> m_Configurations;
    int m_CurrentConfigurationIndex = -1;
    std::size_t m_CurrentAnimationIndex = 0;
    float m_Timer = 0;
    bool m_Animating = false;
};

}  // namespace Vexly::Gameplay
