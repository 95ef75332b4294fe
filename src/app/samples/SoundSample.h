#pragma once

#include "engine/objects/Component.h"

/// Friends that each let something sound when they are tapped.
namespace SoundSample {

/// Listens to the buttons below its object.
class SoundBox : public Engine::Component {
public:
    void OnFirstFrame() override;

private:
    void ChangeMusic();
    void RollDrum();

    bool _isEvening = false;
};

void Register();

}  // namespace SoundSample
