#pragma once

#include <string>

namespace Engine {

/// A new identifier that nobody can guess, as "0f8fad5b-d9cb-469f-a165-70867728950e". The game's own source
/// of chance wouldn't do: it repeats, and the parental gate sets it back.
std::string MakeGuid();

}  // namespace Engine
