#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

/// The animal of a minigame.
class MinigameAnimal : public Engine::Component {
public:
    using Action = std::function<void()>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { UpdatePayoffAnimationTimer(); }

    eAnimal GetAnimalType() const { return m_Type; }
    /// "Elephant"
    std::string GetAnimalName() const { return AssetNameOf(m_Type); }
    Engine::ClipPlayer* GetAnimation() const { return m_Animation.Get(); }

    /// The animal's joy about a game that was won. Calls back when it is over.
    virtual void PlayPayoffAnimation(Action onComplete);

    /// Whether the parts that don't belong on the animal's picture are kept out of it now.
    void SetIgnoreRenderCameraLayers(bool useIgnoreLayer);
    /// They return to the layers where they are now.
    void SetIgnoredObjectsInitialLayers();

protected:
    void UpdatePayoffAnimationTimer();

private:
    /// Starts the clips, and tells how many seconds they take.
    float StartPayoffClips();

    eAnimal m_Type = eAnimal::NONE;
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    std::vector<Engine::Ref<Engine::AnimationClip>> m_PayoffAnimationClips;
    float m_PayoffAnimationSpeed = 1;
    std::vector<Engine::Ref<Engine::SceneObject>> m_ObjectsIgnoredByRenderCamera;
    std::shared_ptr<Utilities::Timer> m_AnimationTimer;
    /// One for each ignored part.
    std::vector<int> m_IgnoredObjectsInitialLayers;
};

}  // namespace Vexly::Gameplay
