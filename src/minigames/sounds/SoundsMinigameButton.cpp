/*
 * Switches a button's sprites and inside colour between a released and a pushed look, following
 * the events of UIButton. A tap is passed on through OnButtonFireAction, to which
 * SoundsMinigameAnimal listens.
 */
#include "minigames/sounds/SoundsMinigameButton.h"

namespace Vexly::Gameplay::Sounds {

using UI::Components::UIButton;

namespace {

void Show(const Engine::Ref<Sprites::VexlySprite>& sprite, const char* name) {
    if (sprite) sprite->SwitchSprite(name);
}

}  // namespace

void SoundsMinigameButton::Fields(Engine::FieldVisitor& f) {
    UIButton::Fields(f);
    f("m_ButtonUpColor", m_ButtonUpColor);
    f("m_ButtonDownColor", m_ButtonDownColor);
    f("m_ButtonSprite", m_ButtonSprite);
    f("m_ButtonInsideSprite", m_ButtonInsideSprite);
    f("m_ButtonIconSprite", m_ButtonIconSprite);
}

void SoundsMinigameButton::OnFirstFrame() {
    UIButton::OnFirstFrame();
    ShowReleased();
}

void SoundsMinigameButton::ShowReleased() {
    if (m_ButtonInsideSprite) m_ButtonInsideSprite->SetColor(m_ButtonUpColor);
    Show(m_ButtonSprite, BUTTON_SPRITE_NAME);
    Show(m_ButtonInsideSprite, BUTTON_INSIDE_SPRITE_NAME);
    Show(m_ButtonIconSprite, BUTTON_ICON_SPRITE_NAME);
}

void SoundsMinigameButton::ShowPushed() {
    if (m_ButtonInsideSprite) m_ButtonInsideSprite->SetColor(m_ButtonDownColor);
    Show(m_ButtonSprite, BUTTON_PUSH_SPRITE_NAME);
    Show(m_ButtonInsideSprite, BUTTON_INSIDE_PUSH_SPRITE_NAME);
    Show(m_ButtonIconSprite, BUTTON_ICON_PUSH_SPRITE_NAME);
}

bool SoundsMinigameButton::OnButtonDown() {
    // A press that the base refuses leaves the look as it is, and the refusal is handed on.
    if (!UIButton::OnButtonDown()) return false;
    ShowPushed();
    return true;
}

void SoundsMinigameButton::OnButtonUp() {
    UIButton::OnButtonUp();
    ShowReleased();
}

void SoundsMinigameButton::OnButtonFire() {
    // The look is restored before the handlers run, so that it can't undo a change that they make
    // to the button.
    ShowReleased();
    UIButton::OnButtonFire();
    OnButtonFireAction();
}

void SoundsMinigameButton::OnButtonCancel() {
    UIButton::OnButtonCancel();
    // A button that is disabled when the press is cancelled keeps its present look.
    if (UIButton::IsEnabled()) ShowReleased();
}

}  // namespace Vexly::Gameplay::Sounds
