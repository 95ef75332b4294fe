#include "Programs.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Build.h"

namespace ContentBuild {

void RunProgram(const std::vector<std::string>& command) {
    std::vector<char*> arguments;
    for (const std::string& argument : command) arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);
    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0)
        throw ContentError(command[0] + " can't be started; is it installed?");
    int status = 0;
    waitpid(process, &status, 0);
    if (status == 0) return;
    std::string line;
    for (const std::string& word : command) line += " " + word;
    throw ContentError("this failed:" + line);
}

}  // namespace ContentBuild
