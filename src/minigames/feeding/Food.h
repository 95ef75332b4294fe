#pragma once

#include "core/utilities/Timer.h"
#include "engine/drawing/Renderer.h"
#include "engine/frame/ClipPlayer.h"
#include "toolkit/geometry/BezierPath.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// An insect to tap. It wears one of its colours, and flies along a path or glides to a place.
class Food : public UI::Components::UIButton {
public:
    enum class eFoodType { Ant, Fly, Dragonfly, Mosquito };
    using Ramp = std::shared_ptr<Engine::Texture>;
    using Action = std::function<void()>;

    // In seconds.

    static constexpr float BLINK_DELAY_MIN = 0.5f;
    static constexpr float BLINK_DELAY_MAX = 3;
    static constexpr float BLINK_ANIMATION_TIME = 0.2f;

    /// Along a path, in units a second.
    static constexpr float MOVE_SPEED = 150;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    eFoodType GetFoodType() const { return m_FoodType; }
    /// All colours that this insect can have.
    const std::vector<Ramp>& GetColorRamps() const { return m_ColorRamps; }
    /// None for a colour that isn't its own.
    Ramp GetCurrentColorRamp() const;

    /// Looks like this. An insect that is to be eaten is initialised.
    void SetColorRamp(const Ramp& rampTexture);
    void Init(const Ramp& colorRamp);
    /// Takes a colour that few of the existing insects wear, and never a restricted one.
    void Init(const std::vector<Engine::Ref<Food>>& existingFood, int maxInstancesOfSameColor,
              const std::vector<Ramp>& restrictedColorRamps);

    void GoToPoint(Engine::Vector3 position);
    void FollowPath(Curves::BezierPath& path, Action onPathDone);
    bool IsOnPath() const { return m_Path != nullptr; }
    /// In so many seconds; the end of the path once it is over.
    Engine::Vector3 GetFuturePosition(float timeDifference) const;
    void StopPath() { m_PathTimer.Stop(); }
    /// One that follows a path goes on.
    void StopMovement();

    /// In the tray it stands out from the background.
    bool IsShowingTrayIconOutline() const;
    void SetShowTrayIconOutline(bool isShown);

private:
    void StartBlinking();
    void SetBlinkState(bool blinking);
    std::vector<std::size_t> GetAvailableColors(const std::vector<Ramp>& restrictedColorRamps) const;
    void MoveAlongPath(float ratio);
    void OnPathUpdate() { MoveAlongPath(m_PathTimer.GetRatio()); }
    void OnPathDone();

    eFoodType m_FoodType = eFoodType::Ant;
    std::vector<Ramp> m_ColorRamps;
    std::vector<Engine::Ref<Engine::Renderer>> m_RenderersToTint;
    Engine::Ref<Sprites::VexlySprite> m_EyesOpen;
    Engine::Ref<Sprites::VexlySprite> m_EyesBlink;
    Engine::Ref<Engine::ClipPlayer> m_FlyingAnimation;
    std::string m_FlyingAnimationName;
    Engine::Ref<Sprites::VexlySprite> m_TrayIconOutline;

    int m_ColorRampIndex = -1;
    Utilities::Timer m_BlinkDelayTimer;
    Utilities::Timer m_BlinkAnimationTimer{BLINK_ANIMATION_TIME};
    Utilities::Timer m_PathTimer;
    Engine::Ref<Curves::BezierPath> m_Path;
    /// None at the start of a path.
    std::optional<Engine::Vector3> m_PreviousPathPosition;
    Action m_OnPathDone;
};
constexpr auto EnumNames(Food::eFoodType) {
    using enum Food::eFoodType;
    return std::to_array<Engine::EnumName<Food::eFoodType>>(
        {{Ant, "Ant"}, {Fly, "Fly"}, {Dragonfly, "Dragonfly"}, {Mosquito, "Mosquito"}});
}

}  // namespace Feeding

}  // namespace Vexly::Gameplay
