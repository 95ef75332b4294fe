#pragma once

#include <chrono>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Ntp {

class ValidatedTimeConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "ValidatedTime"; }
    /// How far the clock may be from the last network time, and how long ago that may have been.
    std::chrono::seconds GetErrorMargin() const { return _errorMargin; }

    /// Seconds between two looks at the clock; 0 for each frame.
    int RefreshInterval = 300;

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override {
        read("RefreshInterval", RefreshInterval);
        _errorMargin = ToTimeSpan(
            Vexly::Extensions::GetValue<Engine::TablePtr>(read.GetValues(), "ErrorMargin", nullptr));
    }

private:
    static std::chrono::seconds ToTimeSpan(const Engine::TablePtr& parts) {
        if (!parts) return DefaultErrorMargin;
        auto get = [&](const char* key) { return Vexly::Extensions::GetValue(parts, key, 0); };
        return std::chrono::days(get("Days")) + std::chrono::hours(get("Hours")) +
               std::chrono::minutes(get("Minutes")) + std::chrono::seconds(get("Seconds"));
    }

    static constexpr std::chrono::hours DefaultErrorMargin{6};
    std::chrono::seconds _errorMargin = DefaultErrorMargin;
};

}  // namespace Vexly::Ntp
