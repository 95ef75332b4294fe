#pragma once

#include <string>
#include <vector>

namespace ContentBuild {

/// Runs a program, found as a shell would, and waits for it. Anything but success is a ContentError.
void RunProgram(const std::vector<std::string>& command);

}  // namespace ContentBuild
