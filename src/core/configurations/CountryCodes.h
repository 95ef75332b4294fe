#pragma once

#include <algorithm>
#include <string_view>

namespace Vexly::Configurations::Constants {

struct CountryCodes {
    static constexpr std::string_view Unknown = "XX";

    /// Countries and territories whose players the data protection rules of the European Union, or rules like
    /// them, protect.
    static constexpr std::string_view GDPR[] = {
        "AT", "BE", "BG", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GB", "GR", "HR", "HU", "IE", "IT",
        "LT", "LU", "LV", "MT", "NL", "PL", "PT", "RO", "SE", "SI", "SK", "GF", "GP", "ME", "MF", "MQ", "RE",
        "YT", "AX", "GI", "AI", "AW", "BL", "BM", "CW", "FK", "GL", "GS", "IO", "KY", "MS", "NC", "PF", "PM",
        "PN", "SH", "SX", "TC", "TF", "VG", "WF", "AD", "LI", "MC", "SM", "VA", "GG", "JE"};

    static constexpr bool IsGDPR(std::string_view code) {
        return std::ranges::find(GDPR, code) != std::end(GDPR);
    }
};

}  // namespace Vexly::Configurations::Constants
