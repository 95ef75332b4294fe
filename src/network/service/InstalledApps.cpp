/*
 * Keeps one table from package names to app codes and turns a list of installed packages into a
 * text of codes. AddPackages writes into the same table that FindCodes searches, so an addition
 * counts only for texts made after it.
 */
#include "network/service/InstalledApps.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "engine/device/Application.h"

namespace Vexly::VexlyNetwork::InstalledApps {

namespace {

/// The document of the network names those that came later.
PackageMap Packages{{Engine::Application::Identifier, "ANI"},
                    {"com.vexly.animalband", "MUS"},
                    {"com.vexly.buildabot", "BOT"},
                    {"com.vexly.ladybirdgarden", "GRD"},
                    {"com.vexly.littletrain", "TRN"},
                    {"com.vexly.nightbats", "BAT"},
                    {"com.vexly.whalesong", "SEA"}};

}  // namespace

const PackageMap& GetPackages() {
    return Packages;
}

void AddPackages(const Engine::Table& packages) {
    for (const auto& [package, value] : packages) {
        auto code = value.As<std::string>();
        // An empty name or code is skipped too, so a known package can get another code but can't
        // lose its own.
        if (!package.empty() && code && !code->empty()) Packages[package] = *code;
    }
}

std::string FindCodes(const std::vector<std::string>& installedPackages) {
    std::vector<std::string> codes;
    for (const std::string& package : installedPackages) {
        auto app = Packages.find(package);
        // The codes keep the order of the input, and unknown packages are passed over:
        // "com.vexly.whalesong", "x", "com.vexly.nightbats" gives "SEA,BAT".
        if (app != Packages.end() && !std::ranges::count(codes, app->second)) codes.push_back(app->second);
    }
    return fmt::format("{}", fmt::join(codes, ","));
}

}  // namespace Vexly::VexlyNetwork::InstalledApps
