/*
 * Fits the animals to the present view after the globe or the camera has moved. Each billboard
 * gets its size from how far its holder is turned from the viewer, times the multiplier that the
 * camera sets. Markers are then tested against the globe as a unit ball, and those behind its
 * horizon are hidden, except the one in focus.
 */
#include <cmath>

#include "core/debugging/Devevid.h"
#include "game/globe/AnimalMarkerManager.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/globe/GlobeController.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

constexpr float MIN_HORIZONTAL_SCALE_FACTOR = 0.2f;
constexpr float MIN_VERTICAL_SCALE_FACTOR = 0.5f;
constexpr float MIN_OCCLUSION_RADIUS = 600;

// Both take the cosine of the angle between the viewer's axis and the billboard's own.

float FisheyeExpHorizonal(float value, float power, float min, float max) {
    // Clamping first keeps asin defined and makes a holder that is turned away count as 0. With a
    // power of 2 the result reaches 1 at a cosine of about 0.84.
    return Clamp(std::pow(std::asin(Clamp01(value)), power), min, max);
}

float FisheyeExpVertical(float value, float power, float min, float max) {
    return Clamp(std::pow(std::atan(Clamp01(value)), power), min, max);
}

/// 1 for an animal that faces the viewer, less towards the rim.
float GetPresence(const Transform& holder) {
    constexpr float power = GlobeController::BILLBOARD_SCALE_POWER;
    float horizontal = holder.GetRight().x;
    float vertical = holder.GetUp().y;
    float width = Clamp(std::pow(std::abs(horizontal), power), MIN_HORIZONTAL_SCALE_FACTOR, 1);
    float height = Clamp(std::pow(std::abs(vertical), power), MIN_VERTICAL_SCALE_FACTOR, 1);
    // An upright holder turned 60 degrees aside has cosines 0.5 and 1: the first term is 0.2 *
    // 0.274, the second 1 * 0.617, and the result about 0.34.
    return (width * FisheyeExpHorizonal(horizontal, 2, 0, 1) +
            height * FisheyeExpVertical(vertical, 2, 0, 1)) /
           2;
}

/// Whether a ball of radius 1 around the origin stands before the point.
bool IsBehindHorizon(Vector3 viewer, Vector3 point) {
    Vector3 way = point - viewer;
    float tangent = viewer.SquaredLength() - 1;
    float along = Dot(way, viewer);
    // The viewer must be outside the ball. The first test asks whether the point lies beyond the
    // plane of the horizon, the second whether it is inside the cone that the ball covers. From
    // (0, 0, -3), tangent is 8: the point (0, 0, 1) gives 12 and 9 and is hidden, (1.5, 0, 0)
    // gives 9 and 7.2 and is seen.
    return tangent < -along && tangent < along * along / way.SquaredLength();
}

}  // namespace

void GlobeController::SetBillboardScaleMultiplier(float multiplier) {
    m_BillboardScaleMultiplier = multiplier;
    UpdateBillboards();
}

void GlobeController::UpdateBillboards() {
    UpdateBillboardScaling();
    if (m_AnimalMarkerManager && !m_AnimalMarkerManager->GetAnimalMarkers().empty())
        UpdateAnimalMarkerOcclusion();
}

void GlobeController::UpdateBillboardScaling() {
    for (const auto& billboard : m_Billboards) {
        if (!billboard) continue;
        float scale =
            GetPresence(billboard->GetObject().GetParent()->GetTransform()) * m_BillboardScaleMultiplier;
        billboard->GetTransform().SetLocalScale({scale, scale, scale});
    }
}

void GlobeController::UpdateAnimalMarkerOcclusion() {
    try {
        if (GlobeCameraManager::IsInstanceNull()) return;
        const GlobeCameraManager& cameras = GlobeCameraManager::GetInstance();
        const Camera* camera = cameras.GetGlobeCamera();
        if (!camera || !m_GlobeRenderer) return;
        // Dividing by this radius turns the globe into the unit ball that IsBehindHorizon expects.
        float radius = std::max(m_GlobeRenderer->GetBounds().Extents().x, MIN_OCCLUSION_RADIUS);
        Vector3 viewer = camera->GetTransform().GetPosition() / radius;
        for (const auto& marker : m_AnimalMarkerManager->GetAnimalMarkers()) {
            if (!marker) continue;
            // One that is seen close up towers above the horizon.
            const bool isHidden = marker.Get() != cameras.GetFocusTarget() &&
                                  IsBehindHorizon(viewer, marker->GetTransform().GetPosition() / radius);
            marker->EnableOcclusion(isHidden);
        }
    } catch (const std::exception& error) {
        Debugging::Devevid::LogError("GlobeController",
                                     std::string("UpdateAnimalMarker Error: ") + error.what());
    }
}

}  // namespace Vexly::Gameplay
