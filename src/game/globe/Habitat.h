#pragma once

#include "engine/objects/Fields.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

/// Gives an animal its place on the globe, in degrees north and east. It sits on the pivot of the animal's
/// billboard.
class Habitat : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

private:
    eAnimal _animal = eAnimal::NONE;
    float _latitude = 0;
    float _longitude = 0;
};

}  // namespace Vexly::Gameplay
