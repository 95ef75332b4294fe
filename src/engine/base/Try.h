#pragma once

#include <string_view>

#include "engine/base/Log.h"

namespace Engine {

/// Calls what mustn't stop its caller: a listener, a hook, one screen of many. Its error is logged, and the
/// answer is then false.
template <class Work>
bool Try(std::string_view what, const Work& work) {
    try {
        work();
        return true;
    } catch (const std::exception& error) {
        Log::Exception(what, error);
        return false;
    }
}

}  // namespace Engine
