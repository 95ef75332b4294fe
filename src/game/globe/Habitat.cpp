/*
 * Turns the object to its place once, when it is created, then gives the animal to the marker and
 * the globe to the route below it.
 */
#include "game/globe/Habitat.h"

#include "engine/objects/SceneObject.h"
#include "game/globe/AnimalMarkerAnchor.h"
#include "game/globe/GlobeBezierPath.h"

namespace Vexly::Gameplay {

using namespace Engine;

void Habitat::Fields(FieldVisitor& f) {
    f("animal", _animal);
    f("latitude", _latitude);
    f("longitude", _longitude);
}

void Habitat::OnCreated() {
    // Longitude is negated: 48 north and 2 east become the angles (48, -2, 0).
    GetTransform().SetLocalEuler({_latitude, -_longitude, 0});
    if (auto* anchor = GetObject().GetBelow<AnimalMarkerAnchor>()) anchor->SetAnimalType(_animal);
    // The parent is taken to be the globe, so a habitat with a route needs one.
    if (auto* route = GetObject().GetBelow<GlobeBezierPath>()) route->SetGlobe(*GetObject().GetParent());
}

}  // namespace Vexly::Gameplay
