#include "samples/BookSample.h"

#include "engine/base/Log.h"
#include "engine/objects/Types.h"

namespace BookSample {

void CreditsRoller::OnFirstFrame() {
    _credits->StartCredits([] { Engine::Log::Message("The credits are over"); });
}

void Register() {
    Engine::Types::Register<CreditsRoller>();
}

}  // namespace BookSample
