/*
 * Copies one colour to the materials of a single renderer and of a list of them, after the frame's
 * other work.
 */
#pragma once

#include <vector>

#include "engine/drawing/Renderer.h"

namespace Vexly::Gameplay {

/// Gives renderers a colour that a clip drives.
class ColorAnimation : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f("m_Renderer", m_Renderer);
        f("m_Renderers", m_Renderers);
        f("m_Color", m_Color);
    }
    // Writes even when the colour has not changed, so a colour given to these materials elsewhere
    // lasts only until the next call.
    void OnAfterFrame() override {
        if (m_Renderer) m_Renderer->GetMaterial()->SetColor(m_Color);
        for (const auto& renderer : m_Renderers) {
            if (renderer) renderer->GetMaterial()->SetColor(m_Color);
        }
    }

private:
    Engine::Ref<Engine::Renderer> m_Renderer;
    std::vector<Engine::Ref<Engine::Renderer>> m_Renderers;
    Engine::Color m_Color = Engine::Color::White;
};

}  // namespace Vexly::Gameplay
