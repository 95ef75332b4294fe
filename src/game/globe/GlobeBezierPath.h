#pragma once

#include "toolkit/geometry/BezierPath.h"

namespace Vexly::Gameplay {

/// A route that lies on the globe.
class GlobeBezierPath : public Curves::BezierPath {
public:
    /// A little above the surface, so that every point can be projected onto it.
    static constexpr float GLOBE_RADIUS = 650;

    void Fields(Engine::FieldVisitor& f) override;

    void SetGlobe(Engine::SceneObject& globe) { m_Globe = globe; }
    /// From one place on the globe to another, both in the world, without a detour over the poles.
    void Lead(Engine::Vector3 from, Engine::Vector3 to);
    /// Moves every control point onto the globe.
    void SnapToGlobe();

private:
    Engine::Ref<Engine::SceneObject> m_Globe;
};

}  // namespace Vexly::Gameplay
