#pragma once

#include <functional>
#include <limits>
#include <memory>

#include "core/patterns/Subject.h"
#include "core/utilities/Timer.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Renderer.h"
#include "engine/sound/AudioClip.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

/// A glass to look for hidden things with. It rests small and bobs a little; under a finger it grows, and
/// stays so close that what is touched lies in it. Observers are told each step of a touch as a
/// TouchableComponentState.
class MagnifyingGlass : public Patterns::Observer::Subject, public TouchInput::ITouchable {
public:
    using Action = std::function<void()>;

    /// In pixels, in both directions.
    static constexpr int PICTURE_SIZE = 384;

    /// Where it rests.
    Engine::Vector2 InitialAnchor;
    /// Above that it would rest behind something.
    float HighestRest = std::numeric_limits<float>::infinity();
    /// How large it is at rest, next to its size under a finger.
    float ScaleFactor = 1;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

    /// Shows the glass, which glides to where it rests, and then takes touches.
    void PreInit();

    /// What it points at.
    Engine::Vector2 GetCenterPosition() const { return m_TextureContainer->GetPosition().XY(); }
    /// In seconds: how long it has to stay on something to find it.
    float GetMagnifyingDelay() const { return m_MagnifyingDelay; }
    float GetMagnifiedScale() const { return m_MagnifiedScale; }
    void SetMagnifiedScale(float scale) { m_MagnifiedScale = scale; }
    /// From the middle of the screen to its borders.
    static Engine::Vector2 GetHalfScreenSize();
    bool IsActive() const { return m_IsActive; }
    void SetIsActive(bool isActive);

    /// Lets others have the touch, too.
    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

protected:
    virtual void OnAppear();
    virtual void OnDisappear();

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void Init() {
        GlideTo(InitialAnchor, [this] { PostInit(); });
    }
    void PostInit() { m_IsActive = true; }
    void OnAppearTimerDone();
    void Hover();
    /// The sum of both keeps the magnification at every size.
    void SetCameraScaleFactor(float factor);
    Engine::Vector3 GetLensScale(float factor) const;
    /// To its resting size at this place.
    void GlideTo(Engine::Vector2 position, Action onComplete = {});
    /// At its full size, with the finger on the anchor.
    void Follow(Engine::Vector2 finger);

    /// Films what lies under the glass.
    Engine::Ref<Engine::Camera> m_RenderCamera;
    /// Shows what the camera films.
    Engine::Ref<Engine::Renderer> m_Lens;
    /// All that is seen of the glass. Stands where it points at.
    Engine::Ref<Engine::Transform> m_TextureContainer;
    Engine::Ref<Engine::Transform> m_HandleAnchor;
    float m_ViewportSize = 100;
    float m_MagnifiedScale = 1;
    float m_MagnifyingDelay = 0.5f;
    /// Shorter touches don't move it. In seconds.
    float m_DragMinDuration = 0.1f;
    /// Of its glides, in seconds.
    float m_AutoSnapTime = 0.3f;
    Clip m_MGZoomInSFX;
    Clip m_MGZoomOutSFX;

    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    Utilities::Timer m_AppearTimer;
    float m_TouchDuration = 0;
    bool m_UserIsTouchingTheScreen = false;
    Engine::Vector2 m_CurrentTouchPoint;
    bool m_IsActive = false;
    /// In radians.
    float m_HoveringTimer = 0;
};

}  // namespace Vexly::Gameplay
