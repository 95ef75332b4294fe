#pragma once

#include <string>
#include <string_view>

namespace Vexly::Configurations {

/// The country and region in which the configuration server last saw the device. "XX" stands for unknown; a
/// code is never empty.
class DataServerClientLocale {
public:
    struct SaveManagerKeys {
        static constexpr const char* CountryCode = "LastKnownCountryCode";
        static constexpr const char* RegionCode = "LastKnownRegionCode";
    };

    std::string GetCountryCode() { return Get(_countryCode, SaveManagerKeys::CountryCode); }
    void SetCountryCode(const std::string& value) { Set(_countryCode, SaveManagerKeys::CountryCode, value); }
    std::string GetRegionCode() { return Get(_regionCode, SaveManagerKeys::RegionCode); }
    void SetRegionCode(const std::string& value) { Set(_regionCode, SaveManagerKeys::RegionCode, value); }

    static bool IsUnknownCountryCode(std::string_view countryCode);

private:
    static std::string Get(std::string& code, const char* saveKey);
    static void Set(std::string& code, const char* saveKey, const std::string& value);

    std::string _countryCode;
    std::string _regionCode;
};

}  // namespace Vexly::Configurations
