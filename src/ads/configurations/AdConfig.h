#pragma once

#include <cmath>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/base/Value.h"

namespace Vexly::Advertising {

/// What a service's configuration says of its advertisements.
class AdConfig {
public:
    enum class AdType { None, Interstitial, Video, Banner, Reward, HubButton };
    enum class eCurrencyType { None, Coins, Time };

    struct Keys {
        static constexpr std::string_view ENABLED = "Enabled";
        static constexpr std::string_view ID = "Id";
        static constexpr std::string_view ORIENTATION = "Orientation";
        static constexpr std::string_view CLOSE_BUTTON_TIMER = "CloseButtonTimer";
        static constexpr std::string_view TYPE = "Type";
        static constexpr std::string_view LOCATION_PREFIX = "LocationPrefix";
        static constexpr std::string_view LOCATION = "Location";
        static constexpr std::string_view PRIORITY = "Priority";
        static constexpr std::string_view IS_WHITE_LISTED = "IsWhiteListed";
        static constexpr std::string_view PAID_FREQUENCY = "PaidFrequency";
        static constexpr std::string_view UNPAID_FREQUENCY = "UnpaidFrequency";
        static constexpr std::string_view SECONDS_BETWEEN_INTERSTITIALS = "SecondsBetweenInterstitials";
        static constexpr std::string_view SHOW_CLOSE_BUTTON = "ShowCloseButton";
        static constexpr std::string_view CLOSE_AUTOMATICALLY = "CloseAutomatically";
        static constexpr std::string_view USE_BUMPER_PAGE = "UseBumperPage";
        static constexpr std::string_view CONFIG_LOCATION = "ConfigLocation";
        static constexpr std::string_view CAN_SMALL_CLICK = "CanSmallClick";
        static constexpr std::string_view REQUIRED_KEYS = "RequiredKeys";
        static constexpr std::string_view ENTRY_POINT = "EntryPoint";
        static constexpr std::string_view CURRENCY_VALUE = "CurrencyValue";
        static constexpr std::string_view CURRENCY_TYPE = "CurrencyType";
        static constexpr std::string_view MAX_ADS_PER_DAY = "MaxAdsPerDay";
        static constexpr std::string_view SHOW_REWARD_GATE = "ShowRewardGate";
    };

    /// One place where a service may show something.
    struct AdEntry {
        std::string LocationPrefix;
        /// As those who ask for advertisements name it.
        std::string Location = "Default";
        std::string Id;
        /// The name of an AdType.
        std::string Type = "Video";
        int Orientation = 0;
        /// Seconds until it can be closed.
        int CloseButtonTimer = 5;
        /// Lower ones come first.
        int Priority = 0;
        bool UseAgeGate = false;
        bool ShowRewardGate = true;
        /// A grown-up has to agree before a store's page opens.
        bool ShowExitGate = true;
        bool ShowCloseButton = true;
        bool CloseAutomatically = true;
        bool UseBumperPage = false;
        int ConfigLocation = 1;
        bool CanSmallClick = true;
        bool IsWhiteListed = false;
        /// Every how many attempts it is shown; never when 0.
        int PaidFrequency = 0;
        int UnpaidFrequency = 0;
        int SecondsBetweenInterstitials = 0;
        bool Enabled = false;
        /// For telemetry.
        std::string EntryPoint = "Default";
        /// Saved values that the player must have.
        Engine::TablePtr RequiredKeys = Engine::MakeTable();
        int CurrencyValue = 0;
        std::string CurrencyType = "None";
        /// Limit for advertisements with a reward; 0 for no limit.
        int MaxAdsPerDay = 0;

        /// All defaults. Entries without required keys share its table.
        static const AdEntry Empty;

        /// Flags and numbers of another kind are FormatErrors. No table gives an empty entry.
        static AdEntry FromHashtable(const Engine::TablePtr& table);
        Engine::TablePtr ToHashtable() const;
        std::vector<Engine::Table::Entry> ToList() const;

        bool CheckRequiredKeys() const;
        /// Required keys are equal only when they are the same table.
        bool operator==(const AdEntry&) const = default;
    };
    using AdEntries = std::vector<AdEntry>;
};

constexpr auto EnumNames(AdConfig::AdType) {
    using enum AdConfig::AdType;
    return std::to_array<Engine::EnumName<AdConfig::AdType>>({{None, "None"},
                                                              {Interstitial, "Interstitial"},
                                                              {Video, "Video"},
                                                              {Banner, "Banner"},
                                                              {Reward, "Reward"},
                                                              {HubButton, "HubButton"}});
}
constexpr auto EnumNames(AdConfig::eCurrencyType) {
    using enum AdConfig::eCurrencyType;
    return std::to_array<Engine::EnumName<AdConfig::eCurrencyType>>(
        {{None, "None"}, {Coins, "Coins"}, {Time, "Time"}});
}

namespace AdExtensions {

/// An ArgumentError when the entry's type names none.
AdConfig::AdType AdType(const AdConfig::AdEntry& adEntry);

inline double TruncateDouble(double value) {
    return std::trunc(value);
}

/// An ArgumentError unless the value is of exactly this type.
template <class T>
T ConvertTo(const Engine::Value& value) {
    if (const T* held = value.As<T>()) return *held;
    throw Engine::ArgumentError("Convert exception");
}

}  // namespace AdExtensions

}  // namespace Vexly::Advertising
