/*
 * Lets a finger drag a crayon picture about the scene: an accepted touch is turned from screen to
 * world coordinates and the visual is put there. Touches come in through a component that is built
 * on the first frame, and they change nothing until the tool has been enabled. Unless the visual
 * is always visible, it is shown when a finger lands and moved to the off-screen anchor when the
 * finger lifts.
 */
#include "minigames/coloring/CrayonTool.h"

#include "engine/objects/Scene.h"
#include "minigames/coloring/ColoringTouchController.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::TouchEvent;

void CrayonTool::Fields(FieldVisitor& f) {
    m_Drawing.Fields(f);
    f("m_ToolVisual", m_ToolVisual);
    f("m_TouchPriority", m_TouchPriority);
    f("m_AlwaysVisible", m_AlwaysVisible);
    f("m_SwallowsTouches", m_SwallowsTouches);
    f("m_InactivityHint", m_InactivityHint);
    f("m_OffscreenAnchor", m_OffscreenAnchor);
    f("m_Controller", m_Controller);
}

void CrayonTool::OnCreated() {
    // Inactive sprites are gathered too, so that SetAlpha also reaches parts that are hidden at
    // this moment.
    for (auto* sprite : m_ToolVisual->GetObject().GetAllBelow<Sprites::VexlySprite>(Inactive::Included))
        m_ToolVisualSprites.emplace_back(sprite);
    // A controller that came in through the fields is kept as it is; only one found by name is
    // told about this tool here.
    if (!m_Controller) {
        if (SceneObject* object = FindObject(ColoringTouchController::OBJECT_NAME))
            m_Controller = object->Get<ColoringTouchController>();
        if (m_Controller) m_Controller->SetDrawingTool(this);
    }
    if (m_AlwaysVisible) SetAlpha(1);
}

void CrayonTool::OnFirstFrame() {
    m_TouchableComponent =
        std::make_unique<TouchInput::Components::TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->GetTouchHandler()->HandleMultipleTouch = true;
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
}

void CrayonTool::SetColor(const CrayonColor* color) {
    if (!color) return;
    m_Color = color;
    m_Drawing.SetColor(*color);
}

void CrayonTool::SetAlpha(float alpha) {
    // With m_AlwaysVisible the argument is overruled: SetAlpha(0.3f) still gives 1.
    for (const auto& sprite : m_ToolVisualSprites) sprite->SetAlpha(m_AlwaysVisible ? 1 : alpha);
}

void CrayonTool::StopHint() {
    if (m_InactivityHint) m_InactivityHint->StopHint();
}

bool CrayonTool::OnTouchBegan(const TouchEvent& evt) {
    if (!m_IsEnabled) return false;
    StopHint();
    if (!m_AlwaysVisible) {
        m_ToolVisual->GetObject().SetActive(true);
        SetAlpha(1);
    }
    // Lays the remembered colour on the drawing again. Before the first colour was set this passes
    // null, which SetColor ignores.
    SetColor(m_Color);
    SetToolPosition(evt);
    return true;
}

void CrayonTool::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsEnabled) return;
    StopHint();
    SetToolPosition(evt);
}

void CrayonTool::OnTouchEnded(const TouchEvent&) {
    if (m_IsEnabled && !m_AlwaysVisible) MoveOffscreen();
}

void CrayonTool::SetToolPosition(const TouchEvent& evt) {
    const Camera* camera = Cameras::CameraManager::GetInstance().GetMainCamera();
    if (camera) MoveVisual(camera->ScreenToWorld(evt.Position));
}

void CrayonTool::MoveOffscreen() {
    if (m_OffscreenAnchor) MoveVisual(m_OffscreenAnchor->GetPosition());
}

/// Its depth stays.
void CrayonTool::MoveVisual(Vector3 place) {
    // A target of (3, 4, -10) for a visual at depth 2 becomes (3, 4, 2).
    place.z = m_ToolVisual->GetPosition().z;
    m_ToolVisual->SetPosition(place);
}

}  // namespace Vexly::Gameplay
