#include "game/globe/GlobeBillboard.h"

#include <cmath>

#include "game/globe/GlobeCameraManager.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// From how far outside the middle of the view the animals lean over, in shares of the globe's depth.
constexpr float LeaningRange = 0.45f;

/// Degrees, so that the feet point to the globe's centre at the rim.
float GetRoll(Vector3 place) {
    float share = Clamp01((1 - std::abs(place.z)) / LeaningRange);
    return share * (std::atan2(std::abs(place.y), place.x) - Pi / 2) * RadiansToDegrees;
}

}  // namespace

void GlobeBillboard::Fields(FieldVisitor& f) {
    f("m_Hint", m_Hint);
    f("m_Path", m_Path);
}

void GlobeBillboard::OnAfterFrame() {
    const Camera* camera =
        GlobeCameraManager::IsInstanceNull() ? nullptr : GlobeCameraManager::GetInstance().GetGlobeCamera();
    if (!camera) return;
    Transform& transform = GetTransform();
    Vector3 place = transform.GetPosition();
    Vector3 angles = Quaternion::LookAlong(place - camera->GetTransform().GetPosition()).ToEuler();
    transform.SetEuler({angles.x, angles.y, GetRoll(place.Normalized())});
}

void GlobeBillboard::PlayHint(bool looping) {
    if (m_Hint) m_Hint->StartPulsing(true, false, looping);
}

void GlobeBillboard::StopHint() {
    if (m_Hint) m_Hint->StopPulsing(false, false, nullptr);
}

float GlobeBillboard::GetHintDuration() const {
    if (!m_Hint) return 0;
    return m_Hint->GetPulseDuration() * static_cast<float>(m_Hint->GetPulseCount()) *
           HINT_DURATION_MULTIPLIER;
}

}  // namespace Vexly::Gameplay
