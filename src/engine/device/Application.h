#pragma once

#include <functional>
#include <string>

#include "engine/base/Event.h"
#include "engine/device/ExitPass.h"
#include "engine/files/Files.h"

namespace Engine {

/// What the program is and where its files are. The program and tests write these values, everybody else
/// reads.
namespace Application {

inline std::string Identifier = "com.vexly.animals";
inline std::string Name = "Animals of the World";
inline std::string Version = "1.0.0";
/// Counts the builds; negative when unknown.
inline int Revision = 1;

/// Everything that outlives a run is below this folder.
inline Path HomeFolder;
/// For the game's own files.
inline Path DataFolder;
/// For what other programs and the user may see.
inline Path ExternalFolder;
/// May be emptied between runs.
inline Path TemporaryFolder;
/// The files that came with the program, as they are on the disk.
inline Path AssetsFolder;

/// Puts the folders that outlive a run below this one, and takes up the preferences and the device's identity
/// that are stored there.
void UseHome(const Path& folder);

/// What the program itself says to the player, in their language. Above the engine somebody knows it.
inline std::function<std::string(const std::string& text)> Translate = std::identity();

/// The frame in which this is set is the last one.
inline bool IsQuitRequested = false;
inline void Quit() {
    IsQuitRequested = true;
}

/// In a browser or another program.
void OpenUrl(const std::string& url, const ExitPass& pass);
inline Event<const std::string&, const ExitPass&> UrlOpened;

/// As if the user had gone to another program.
void GoToBackground();
inline Event<> WentToBackground;

}  // namespace Application

}  // namespace Engine
