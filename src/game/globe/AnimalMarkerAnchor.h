#pragma once

#include "engine/objects/Fields.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

/// Where on the globe the marker of an animal belongs.
class AnimalMarkerAnchor : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_AnimalType", m_AnimalType); }

    eAnimal GetAnimalType() const { return m_AnimalType; }
    void SetAnimalType(eAnimal animal) { m_AnimalType = animal; }

private:
    eAnimal m_AnimalType = eAnimal::NONE;
};

}  // namespace Vexly::Gameplay
