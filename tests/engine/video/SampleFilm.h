/*
 * Makes the films for the video tests with ffmpeg, which has to be on the search path. MakeFilm
 * puts together the arguments for a standard film, and RunFfmpeg runs them and waits, so the file
 * is complete on return.
 */
#pragma once

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {

// Taken by value because the spawned command needs pointers into strings that can be changed and
// that live until the call.
inline void RunFfmpeg(std::vector<std::string> arguments) {
    arguments.insert(arguments.begin(), {"ffmpeg", "-v", "error", "-y"});
    std::vector<char*> command;
    for (std::string& argument : arguments) command.push_back(argument.data());
    command.push_back(nullptr);
    pid_t process = 0;
    int status = posix_spawnp(&process, command[0], nullptr, nullptr, command.data(), environ);
    // The status first holds the error of the start, then that of the process; either one throws.
    if (status == 0) waitpid(process, &status, 0);
    if (status != 0) throw IoError("No film can be made for the test");
}

/// One second long, with 30 pictures: red ones, and blue ones from its middle on. A tone sounds in each
/// language.
inline Path MakeFilm(const Path& file, const std::vector<std::string>& languages = {"eng"}) {
    std::vector<std::string> command{
        "-f", "lavfi", "-i", "color=red:s=64x48:r=30:d=1,drawbox=enable='gte(t,0.5)':color=blue:t=fill"};
    std::vector<std::string> outputs{"-map", "0:v"};
    for (std::size_t i = 0; i < languages.size(); ++i) {
        // The pictures are input 0, so language i is input i + 1. All inputs must stand before the
        // output options, hence two lists.
        command.insert(command.end(), {"-f", "lavfi", "-i", "sine=d=1"});
        outputs.insert(outputs.end(), {"-map", std::to_string(i + 1) + ":a",
                                       "-metadata:s:a:" + std::to_string(i), "language=" + languages[i]});
    }
    command.insert(command.end(), outputs.begin(), outputs.end());
    // A key picture every ten pictures gives winding places to start from. The index goes to the
    // front, so an MP4 that is cut off can still be opened.
    command.insert(command.end(), {"-g", "10", "-pix_fmt", "yuv420p", "-movflags", "+faststart", file});
    RunFfmpeg(std::move(command));
    return file;
}

}  // namespace Engine
