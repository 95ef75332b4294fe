#pragma once

#include <string>
#include <vector>

#include "ads/configurations/AdConfig.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

enum class eLayout { VideoPopup, ImagePopup, LargeIcons };
constexpr auto EnumNames(eLayout) {
    using enum eLayout;
    return std::to_array<Engine::EnumName<eLayout>>(
        {{VideoPopup, "VideoPopup"}, {ImagePopup, "ImagePopup"}, {LargeIcons, "LargeIcons"}});
}

/// How the popup looks for each kind of advertisement.
class VexlyNetworkHubLayoutConfiguration {
public:
    using AdType = Advertising::AdConfig::AdType;
    struct Layout {
        eLayout Name = eLayout::VideoPopup;
        /// The templates that make it up.
        std::vector<std::string> Sections;

        /// Empty unless the table has both, and the name is known.
        static Layout FromHashTable(const Engine::TablePtr& table);
    };
    struct TargetedLocation {
        std::string Location;
        std::vector<eLayout> SupportedLayouts;

        /// An unknown layout is an ArgumentError.
        static TargetedLocation FromHashTable(const Engine::TablePtr& table);
    };

    /// Places whose popups look otherwise. The last one that fits counts.
    static inline std::vector<TargetedLocation> TargetedLocations;

    /// One of those that suit the advertisement and its place.
    static Layout GetRandomLayout(const std::string& location, AdType adType);
    static Layout GetLayoutFromType(eLayout type);
    static bool IsValidLayout(eLayout layout, AdType adType);
};

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
