#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"

namespace Vexly::Purchasing::Localization {

/// Where the account of the device's app store is at home.
class StoreLocale {
public:
    StoreLocale(std::string countryCode, std::string currencyCode)
        : _countryCode(std::move(countryCode)), _currencyCode(std::move(currencyCode)) {}

    /// Two upper-case letters.
    const std::string& GetCountryCode() const { return _countryCode; }
    /// Three upper-case letters.
    const std::string& GetCurrencyCode() const { return _currencyCode; }
    /// As the store writes prices.
    std::string FormatCurrencyString(double value) const;

    bool operator==(const StoreLocale&) const = default;

private:
    std::string _countryCode;
    std::string _currencyCode;
};

class StoreLocalization {
public:
    static constexpr const char* JavaClassName = "com.vexly.purchasing.PurchasingExtensions";
    struct MethodNames {
        static constexpr const char* GetCountryCode = "GetCountryCode";
        static constexpr const char* FormatCurrencyString = "FormatCurrencyString";
    };
    static constexpr const char* UnknownCountryCode = "XX";
    static constexpr const char* UnknownCurrencyCode = "XXX";

    static inline Engine::Event<const StoreLocale&> LocaleChanged;

    static const StoreLocale& GetLocale() { return s_locale; }
    /// Asks the store. The program does so before its first scene.
    static void Refresh();
    // For a store that tells by itself. No code changes nothing.

    static void RefreshCountryCode(const std::string& countryCode);
    static void RefreshCurrencyCode(const std::string& currencyCode);
    /// For names and descriptions of what it sells.
    static std::string GetLocalizedText(std::string_view key, std::string defaultValue);

private:
    static void Change(StoreLocale locale);

    static inline StoreLocale s_locale{UnknownCountryCode, UnknownCurrencyCode};
};

}  // namespace Vexly::Purchasing::Localization
