/*
 * Shifts the container by half the button's size, away from the chosen corner or edge, and then
 * leaves the scaling to the base class.
 */
#include "crosspromo/button/VexlyNetworkHubButtonAnchor.h"

#include "core/debugging/Devevid.h"

namespace Vexly::VexlyNetwork::Hub::Button {

using Engine::Vector3;

namespace {

/// Inwards, in halves of the button; in the order of eScreenPosition.
constexpr Engine::Vector2 Ways[] = {{1, -1}, {-1, -1}, {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}};

}  // namespace

void VexlyNetworkHubButtonUIAnchorScale::Fields(Engine::FieldVisitor& f) {
    ScaleByDeviceScreenSize::Fields(f);
    f("m_ScreenPosition", m_ScreenPosition);
    f("m_VexlyNetworkHubButtonContainer", m_VexlyNetworkHubButtonContainer);
    f("m_VexlyNetworkHubButtonTransform", m_VexlyNetworkHubButtonTransform);
}

void VexlyNetworkHubButtonUIAnchorScale::UpdateScale() {
    if (!m_VexlyNetworkHubButtonContainer || !m_VexlyNetworkHubButtonTransform)
        return Debugging::Devevid::LogError("VexlyNetworkHubButtonUIAnchorScale",
                                            "The hub's button or its container is not set");
    // The old offset is cleared before the button's position is read below, so that it can't find
    // its way into the new one when the button hangs under the container.
    m_VexlyNetworkHubButtonContainer->SetLocalPosition({});
    const Vector3 size = m_VexlyNetworkHubButtonTransform->GetLocalScale();
    const Engine::Vector2 way = Ways[static_cast<int>(m_ScreenPosition)];
    // The local scale serves as the button's size: 100 by 60 at TOP_RIGHT, whose way is {-1, -1},
    // gives an offset of (-50, -30).
    m_VexlyNetworkHubButtonContainer->SetLocalPosition(
        {way.x * size.x / 2, way.y * size.y / 2, m_VexlyNetworkHubButtonTransform->GetPosition().z});
    if (!ScreenSizeData.empty()) ScaleByDeviceScreenSize::UpdateScale();
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
