#pragma once

#include <functional>

#include "engine/physics/BoxCollider.h"
#include "game/animals/AnimalData.h"
#include "game/globe/AnimalMarkerButton.h"
#include "game/globe/AnimalMarkerParticleSystem.h"
#include "game/globe/GlobeController.h"
#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Gameplay {

/// An animal on the globe, as it was drawn or, once it was played, as the player made it. A press has the
/// narrator say its name; a tap leads to the animal and then into its games.
class AnimalMarker : public Engine::Component {
public:
    using Action = std::function<void()>;

    /// Calls one of the two when it is known whether the game may use the microphone; neither when the player
    /// has to decide that elsewhere. The games with sounds know how to ask.
    static inline std::function<void(Action granted, Action denied)> AskForMicrophone =
        [](const Action& granted, const Action&) { granted(); };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    AnimalData* GetData() const { return m_AnimalData.get(); }
    void SetAnimalData(std::shared_ptr<AnimalData> data);
    void Refresh() { SetAnimalData(m_AnimalData); }
    void SetGlobe(GlobeController* globe) { m_GlobeController = globe; }
    AnimalMarkerParticleSystem* GetParticles() const { return m_Particles.Get(); }
    AnimalMarkerParticleSystem* GetZoomedInParticles() const { return m_ZoomedInParticles.Get(); }
    Sprites::VexlySprite* GetSprite() const { return m_AnimalMarkerSprite.Get(); }

    /// Also notes that the animal was discovered.
    void SetPlayable(bool playable);
    /// Shows the player's picture, if there is one.
    void SetCompleted(bool completed);

    void Show(float duration) { SetVisible(true, duration); }
    void Hide(float duration) { SetVisible(false, duration); }
    void SetVisible(bool isVisible, float duration);
    float GetAlpha() const;
    void SetAlpha(float alpha);

    /// Whether the globe stands before it; nobody can tap it then.
    void EnableOcclusion(bool isEnabled);
    /// Onto its anchor.
    void SetLocalPosition();
    void SetButtonColliderSize();

    /// From an accepted press until it has led somewhere, or nowhere.
    bool IsTapUnderWay() const { return m_IsFired || (m_Button && m_Button->IsButtonDown()); }

private:
    static constexpr const char* MINI_GAME_SCENE_NAME = "MainScene";

    static Engine::Vector3 GetUserTextureScale(const Engine::Texture& picture, Engine::Vector3 spriteSize);
    Engine::Vector3 GetSpriteSize() const;
    bool HasPicture() const { return m_AnimalData->GetUserTexture() != nullptr; }
    bool CheckData() const;
    void ShowSprite(bool isShown);
    void ShowPicture(bool isShown);
    void SetShader(const Engine::Shader* shader);

    void OnButtonDown();
    void OnButtonFire();
    void OnButtonCancel();
    void GoToAnimal();
    void OnVOFinished();
    void OnZoomFinished();
    void AttemptToLoadMinigame();
    void EndTap();
    void LoadMinigame();

    Engine::Ref<AnimalMarkerButton> m_Button;
    Engine::Ref<AnimalMarkerParticleSystem> m_Particles;
    Engine::Ref<AnimalMarkerParticleSystem> m_ZoomedInParticles;
    Engine::Ref<Sprites::VexlySprite> m_AnimalMarkerSprite;
    Engine::Ref<Engine::Renderer> m_UserTextureRenderer;
    const Engine::Shader* m_AlwaysOnTopShader = nullptr;
    const Engine::Shader* m_DefaultShader = nullptr;

    std::shared_ptr<AnimalData> m_AnimalData;
    Engine::Ref<GlobeController> m_GlobeController;
    Engine::Ref<Engine::BoxCollider> m_ButtonCollider;
    /// The globe and the camera are on their way to the animal.
    bool m_IsFired = false;
    /// On the way to the animal.
    TouchInput::TouchLock m_NoTouches;
    bool m_IsVOFinished = false;
    bool m_IsZoomFinished = false;
};

}  // namespace Vexly::Gameplay
