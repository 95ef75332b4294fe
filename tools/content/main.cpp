#include <iostream>

#include "Plan.h"

int main(int count, char** arguments) {
    using namespace ContentBuild;
    if (count != 4) {
        std::cerr << "usage: build_content AUTHORED-FOLDER FINISHED-FOLDER TONES-PROGRAM\n";
        return 2;
    }
    try {
        std::vector<Step> steps = PlanContent(arguments[1], arguments[3]);
        // What this tool made before it was changed is outdated too.
        std::string tool = FingerprintOfProgram("/proc/self/exe");
        for (Step& step : steps) {
            if (!step.isMadeElsewhere) step.fingerprint += tool;
        }
        return Run(steps, arguments[2]) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "content: error: " << error.what() << '\n';
        return 1;
    }
}
