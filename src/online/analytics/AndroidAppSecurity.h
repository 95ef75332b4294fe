#pragma once

#include <string>
#include <vector>

namespace Vexly::Analytics::Android {

class AndroidAppSecurity {
public:
    /// Identifiers of all programs on the device; empty when it doesn't tell.
    static std::vector<std::string> GetInstalledPackages();
};

}  // namespace Vexly::Analytics::Android
