#pragma once

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// With it the child says which animal made the sound. Its three pictures sink in while it is held.
class SoundsMinigameButton : public UI::Components::UIButton {
public:
    static constexpr const char* BUTTON_SPRITE_NAME = "SoundButton";
    static constexpr const char* BUTTON_PUSH_SPRITE_NAME = "SoundButtonPush";
    static constexpr const char* BUTTON_INSIDE_SPRITE_NAME = "SoundButtonInside";
    static constexpr const char* BUTTON_INSIDE_PUSH_SPRITE_NAME = "SoundButtonInsidePush";
    static constexpr const char* BUTTON_ICON_SPRITE_NAME = "SoundIcon";
    static constexpr const char* BUTTON_ICON_PUSH_SPRITE_NAME = "SoundIconPush";

    /// Raised after each fire.
    Engine::Event<> OnButtonFireAction;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

private:
    void ShowReleased();
    void ShowPushed();

    Engine::Color m_ButtonUpColor = Engine::Color::White;
    Engine::Color m_ButtonDownColor = Engine::Color::White;
    Engine::Ref<Sprites::VexlySprite> m_ButtonSprite;
    /// The only one that takes the colours.
    Engine::Ref<Sprites::VexlySprite> m_ButtonInsideSprite;
    Engine::Ref<Sprites::VexlySprite> m_ButtonIconSprite;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
