/*
 * Registers the settings and the initializer of the fireworks module.
 */
#include "app/samples/StartUpSample.h"

#include "engine/objects/Types.h"

void StartUpSample::Register() {
    Engine::Types::Register<FireworksInitializer, FireworksSettings>();
}
