#include "core/Core.h"

#include "core/patterns/Context.h"
#include "engine/objects/Types.h"

namespace Vexly::Core {

void RegisterCoreTypes() {
    Engine::Types::Register<Patterns::States::Context, Patterns::Observer::SubjectObserver>();
}

}  // namespace Vexly::Core
