#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/files/Files.h"

namespace Engine {

/// How the program was asked to run.
struct RunOptions {
    bool WantsHelp = false;
    /// The same program without window and sound card, as fast as it goes.
    bool IsHeadless = false;
    /// The start scene when empty.
    std::string Scene;
    Path Script;
    Path Shots;
    Path Wav;
    /// What the microphone hears, in place of the sound card's.
    Path Microphone;
    int Width = 1024;
    int Height = 768;
    /// The desktop's own when empty; off screen, and where it has none, "en-US".
    std::string Locale;
    Path Data;
    /// Preferences that are set at the start: "KEY=TEXT", or a name alone for a 1.
    std::vector<std::string> Saved;
    /// Of the game's own server.
    Path Server;
    std::optional<std::uint64_t> Seed;
    Path Content;
    /// What else the device that this run pretends to be says of itself.
    std::map<std::string, std::string> Device;
};

/// Takes what stands behind the program's name. An ArgumentError says what can't be understood.
RunOptions ParseRunOptions(const std::vector<std::string>& arguments);

/// One line for each option.
std::string DescribeRunOptions();

}  // namespace Engine
