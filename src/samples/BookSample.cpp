/*
 * Starts the credits in the component's first frame and logs when they are over.
 */
#include "samples/BookSample.h"

#include "core/debugging/Devevid.h"
#include "engine/objects/Types.h"

namespace BookSample {

using Vexly::Debugging::Devevid;

void CreditsRoller::OnFirstFrame() {
    _credits->StartCredits([] { Devevid::Log("The credits are over"); });
}

void Register() {
    Engine::Types::Register<CreditsRoller>();
}

}  // namespace BookSample
