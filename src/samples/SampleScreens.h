#pragma once

#include "engine/objects/Component.h"

/// What the screens of several samples are made of.
namespace SampleScreens {

/// Gives a sample's scene the camera layout of a view with its name, as the game's screens have it.
class SampleView : public Engine::Component {
public:
    void OnFirstFrame() override;
};

void Register();

}  // namespace SampleScreens
