/*
 * Reads the options, registers the modules and plays the program. Without a content option it
 * resolves /proc/self/exe, a Linux link to the running program, so the working directory doesn't
 * matter. Caught errors go to stderr with exit code 2.
 */
#include <cstdio>

#include "app/Modules.h"
#include "app/OwnServer.h"
#include "engine/base/Errors.h"
#include "engine/platform/DeviceSettings.h"
#include "engine/platform/Program.h"

namespace {

void ShowHelp() {
    std::printf("Animals of the World\n\n%s\nKeys for --device:\n%s", Engine::DescribeRunOptions().c_str(),
                Engine::DescribeDeviceSettings().c_str());
}

}  // namespace

int main(int count, char** arguments) {
    try {
        // The first argument is the program's own name and is left out.
        Engine::RunOptions options = Engine::ParseRunOptions({arguments + 1, arguments + count});
        if (options.WantsHelp) {
            ShowHelp();
            return 0;
        }
        // Finished content lies beside the program.
        if (options.Content.empty())
            options.Content = std::filesystem::canonical("/proc/self/exe").parent_path() / "content";
        RegisterModules();
        // Comes before PlayProgram, because UseServer hooks into the loading of the first scene.
        if (!options.Server.empty()) UseServer(options.Server);
        return Engine::PlayProgram(options);
    } catch (const Engine::ArgumentError& error) {
        std::fprintf(stderr, "animals: %s\nTry --help.\n", error.what());
        return 2;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "animals: %s\n", error.what());
        return 2;
    }
}
