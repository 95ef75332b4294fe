#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Value.h"

namespace Vexly::VexlyNetwork {

/// Which of the maker's apps are on the device.
namespace InstalledApps {

using PackageMap = std::map<std::string, std::string, std::less<>>;

/// The codes of the maker's apps by their package names.
const PackageMap& GetPackages();
/// Adds or replaces them for the rest of the run. What is no pair of texts is left out.
void AddPackages(const Engine::Table& packages);

/// The codes, each once, with commas between them.
std::string FindCodes(const std::vector<std::string>& installedPackages);

}  // namespace InstalledApps

}  // namespace Vexly::VexlyNetwork
