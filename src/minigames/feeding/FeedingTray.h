#pragma once

#include "engine/drawing/ParticleSystem.h"
#include "engine/sound/AudioClip.h"
#include "minigames/feeding/Food.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// Shows each colour that was wished for so far, and ticks those that were found. There are as many anchors,
/// check marks and particles as there will be wishes.
class FeedingTray : public Patterns::Observer::Subject {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// It stays out of sight until the first wish.
    void Init(const Engine::SceneObject& foodObjectTemplate, const std::vector<Food::Ramp>& goalColorRamps);
    void ShowNextIcon();
    void OnColorFound();

private:
    struct eTrayIcon {
        Engine::Ref<Engine::SceneObject> m_Food;
        Engine::Ref<Engine::SceneObject> m_Checkmark;
    };

    Engine::SceneObject& MakeIcon(const Engine::SceneObject& foodObjectTemplate, Engine::SceneObject& anchor,
                                  const Food::Ramp& color) const;

    std::vector<Engine::Ref<Engine::SceneObject>> m_FoodAnchors;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Checkmarks;
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_ParticleSystems;
    std::shared_ptr<Engine::AudioClip> m_OnColorFoundSFX;
    Engine::Ref<Engine::SceneObject> m_BackgroundContainer;

    std::vector<eTrayIcon> m_Icons;
    /// Of the colour that is wished for now.
    std::size_t m_CurrentIconIndex = 0;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
