#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "core/analytics/TelemetryEvent.h"

namespace Vexly::Analytics::Services::Properties {

/// What is known about the player: fixed texts, and functions that are asked each time. Where both have a
/// key, the fixed text counts.
class UserProperties {
public:
    /// Stands for a missing value.
    static constexpr const char* NullValue = "null";

    // An empty key is ignored.

    void Set(const std::string& key, std::optional<std::string> value);
    void Set(const std::string& key, std::function<std::string()> value);
    std::optional<std::string> Get(const std::string& key) const;
    void Remove(const std::string& key);
    void ClearDynamic() { _dynamicProperties.clear(); }
    void ClearStatic() { _staticProperties.clear(); }
    void ClearAll() { *this = {}; }

    TelemetryParameters GetUserProperties() const;
    /// For logs: UserProperties {m_Properties="LANGUAGE: 'fr-CA', NAME: 'Mia'"}
    std::string ToString() const;

private:
    std::map<std::string, std::function<std::string()>> _dynamicProperties;
    std::map<std::string, std::string> _staticProperties;
};

}  // namespace Vexly::Analytics::Services::Properties
