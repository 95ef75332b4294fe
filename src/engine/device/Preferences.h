#pragma once

#include <string>
#include <string_view>

#include "engine/base/Value.h"

#include "engine/files/FileSystem.h"

namespace Engine {

/// Small values that outlive a run. Each keeps the type it was written with; a missing one, or one of another
/// type, reads as the fallback. They live in memory until they are saved, which the program does every few
/// seconds, when it is paused and when it ends.
namespace Preferences {

/// Takes up what the file holds, and saves there from now on. Before that, values live in memory alone.
void Open(const Path& file);

int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetText(std::string_view key, std::string_view fallback = {});
void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetText(std::string_view key, std::string_view value);

bool Has(std::string_view key);
/// With the type that it was written with; none when there is none.
Value Get(std::string_view key);
void Delete(std::string_view key);
void DeleteAll();

/// Trouble is logged. The values then stay in memory, and the next call tries again.
void Save();
/// The same on another thread, so that no frame waits for the disk.
void SaveBeside();

}  // namespace Preferences

}  // namespace Engine
