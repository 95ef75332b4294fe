#include "core/configurations/DataServerClientLocale.h"

#include "core/configurations/CountryCodes.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Configurations {

using Constants::CountryCodes;
using Saving::SaveManager;

bool DataServerClientLocale::IsUnknownCountryCode(std::string_view countryCode) {
    return countryCode == CountryCodes::Unknown;
}

std::string DataServerClientLocale::Get(std::string& code, const char* saveKey) {
    if (!code.empty() && !IsUnknownCountryCode(code)) return code;
    const std::string unknown(CountryCodes::Unknown);
    code = SaveManager::IsInstanceNull() ? unknown : SaveManager::GetInstance().Load(saveKey, unknown);
    if (code.empty()) code = unknown;
    return code;
}

void DataServerClientLocale::Set(std::string& code, const char* saveKey, const std::string& value) {
    std::string known = value.empty() ? std::string(CountryCodes::Unknown) : value;
    if (known != code && !SaveManager::IsInstanceNull()) SaveManager::GetInstance().Save(saveKey, known);
    code = known;
}

}  // namespace Vexly::Configurations
