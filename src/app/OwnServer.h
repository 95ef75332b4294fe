#pragma once

#include "engine/files/FileSystem.h"

/// Plays against the server that keeps its address and its keys in this folder. Without this, the game knows
/// no server and trusts none that signs with keys of its own.
void UseServer(const Engine::Path& folder);
