#pragma once

#include <fmt/ranges.h>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::WebViews {

/// The domains that pages may be on, or else those that they may not:
///     {"Whitelist": ["example.com"], "Blacklist": []}
class NativeWebViewConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "NativeWebView"; }

    bool HasWhitelist() const { return !_whiteList.empty(); }
    bool HasBlacklist() const { return !_blackList.empty(); }
    // With commas between the domains.
    std::string GetWhitelist() const { return fmt::format("{}", fmt::join(_whiteList, ",")); }
    std::string GetBlacklist() const { return fmt::format("{}", fmt::join(_blackList, ",")); }

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override {
        read("Whitelist", _whiteList);
        read("Blacklist", _blackList);
    }

private:
    std::vector<std::string> _whiteList;
    std::vector<std::string> _blackList;
};

}  // namespace Vexly::WebViews
