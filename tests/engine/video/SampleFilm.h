#pragma once

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <string>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {

/// One second long, with 30 pictures: red ones, and blue ones from its middle on. A tone sounds in each
/// language.
inline Path MakeFilm(const Path& file, const std::vector<std::string>& languages = {"eng"}) {
    std::vector<std::string> command{
        "ffmpeg", "-v",
        "error",  "-y",
        "-f",     "lavfi",
        "-i",     "color=red:s=64x48:r=30:d=1,drawbox=enable='gte(t,0.5)':color=blue:t=fill"};
    std::vector<std::string> outputs{"-map", "0:v"};
    for (std::size_t i = 0; i < languages.size(); ++i) {
        command.insert(command.end(), {"-f", "lavfi", "-i", "sine=d=1"});
        outputs.insert(outputs.end(), {"-map", std::to_string(i + 1) + ":a",
                                       "-metadata:s:a:" + std::to_string(i), "language=" + languages[i]});
    }
    command.insert(command.end(), outputs.begin(), outputs.end());
    command.insert(command.end(), {"-g", "10", "-pix_fmt", "yuv420p", "-movflags", "+faststart", file});
    std::vector<char*> arguments;
    for (std::string& argument : command) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    pid_t process = 0;
    int status = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ);
    if (status == 0) waitpid(process, &status, 0);
    if (status != 0) throw IoError("No film can be made for the test");
    return file;
}

}  // namespace Engine
