#pragma once

#include <string>

#include "engine/base/Log.h"

namespace Vexly::Flow {

/// Calls what belongs to a single screen. Its errors are logged, as the flow has to go on. False after one.
template <class Work>
bool Try(const std::string& what, const Work& work) {
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        Engine::Log::Exception(what, error);
        return false;
    }
}

}  // namespace Vexly::Flow
