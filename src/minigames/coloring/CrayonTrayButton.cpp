/*
 * Looks up a crayon's colour in the palette by its id, paints the button's drawing with it, and
 * hands the colour to the observers when the button fires.
 */
#include "minigames/coloring/CrayonTrayButton.h"

namespace Vexly::Gameplay {

void CrayonTrayButton::Fields(Engine::FieldVisitor& f) {
    UIButton::Fields(f);
    f("m_ColorId", m_ColorId);
    f("m_ColorPalette", m_ColorPalette);
    m_Drawing.Fields(f);
}

void CrayonTrayButton::OnCreated() {
    UIButton::OnCreated();
    if (m_ColorPalette) SetColor(m_ColorPalette->GetColor(m_ColorId));
}

/// By now the drawing below has its material.
void CrayonTrayButton::OnFirstFrame() {
    UIButton::OnFirstFrame();
    SetColor(m_Color);
}

void CrayonTrayButton::OnButtonFire() {
    UIButton::OnButtonFire();
    if (m_Color) NotifyObservers(Engine::Value::Object(*m_Color));
}

void CrayonTrayButton::SetColor(const CrayonColor* color) {
    // Null, as for an id that the palette lacks, keeps the former colour and drawing.
    if (!color) return;
    m_Color = color;
    m_Drawing.SetColor(*color);
}

void CrayonTrayButton::SetAlpha(float alpha) {
    m_Alpha = alpha;
    for (const auto& renderer : {m_Drawing.m_CrayonRenderer, m_Drawing.m_WrapperRenderer}) {
        if (!renderer) continue;
        // The colour is read back first so that red, green and blue stay and only the alpha
        // changes.
        Engine::Color color = renderer->GetMaterial()->GetColor();
        color.a = alpha;
        renderer->GetMaterial()->SetColor(color);
    }
}

}  // namespace Vexly::Gameplay
