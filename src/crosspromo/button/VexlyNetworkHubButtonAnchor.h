/*
 * Declares the corners and edges at which the button can stand, and the component that moves the
 * button's container inwards from there.
 */
#pragma once

#include "engine/objects/SceneObject.h"
#include "touch_ui/layout/Scaling.h"

namespace Vexly::VexlyNetwork::Hub::Button {

// The values serve as indexes into Ways in the source file, so their order must match that table,
// and a new one needs an entry there and in EnumNames.
enum class eScreenPosition {
    TOP_LEFT,
    TOP_RIGHT,
    BOTTOM_RIGHT,
    BOTTOM_LEFT,
    RIGHT_EDGE,
    LEFT_EDGE,
    TOP_EDGE,
    BOTTOM_EDGE
};
constexpr auto EnumNames(eScreenPosition) {
    using enum eScreenPosition;
    return std::to_array<Engine::EnumName<eScreenPosition>>({{TOP_LEFT, "TOP_LEFT"},
                                                             {TOP_RIGHT, "TOP_RIGHT"},
                                                             {BOTTOM_RIGHT, "BOTTOM_RIGHT"},
                                                             {BOTTOM_LEFT, "BOTTOM_LEFT"},
                                                             {RIGHT_EDGE, "RIGHT_EDGE"},
                                                             {LEFT_EDGE, "LEFT_EDGE"},
                                                             {TOP_EDGE, "TOP_EDGE"},
                                                             {BOTTOM_EDGE, "BOTTOM_EDGE"}});
}

/// Puts a button's container so that the button just touches the corner or edge at which its parent stands.
class VexlyNetworkHubButtonUIAnchorScale : public UI::Components::Scaling::ScaleByDeviceScreenSize {
public:
    void Fields(Engine::FieldVisitor& f) override;
    // Does nothing but log an error while one of the two references is unset. The offset is worked
    // out from zero, so repeated calls don't add up.
    void UpdateScale() override;

private:
    eScreenPosition m_ScreenPosition = eScreenPosition::BOTTOM_LEFT;
    Engine::Ref<Engine::Transform> m_VexlyNetworkHubButtonContainer;
    // Only read, for its scale and its depth; the container is what moves.
    Engine::Ref<Engine::Transform> m_VexlyNetworkHubButtonTransform;
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
