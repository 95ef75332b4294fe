/*
 * Holds player properties in two maps, one of fixed texts and one of functions, and merges them on
 * request. Functions are called while reading, not while setting, so their answers are as new as
 * the request.
 */
#include "core/analytics/UserProperties.h"

namespace Vexly::Analytics::Services::Properties {

void UserProperties::Set(const std::string& key, std::optional<std::string> value) {
    if (!key.empty()) _staticProperties[key] = value.value_or(NullValue);
}

void UserProperties::Set(const std::string& key, std::function<std::string()> value) {
    // Calling an empty std::function would throw, so one that returns "null" takes its place.
    if (!value) value = [] { return NullValue; };
    if (!key.empty()) _dynamicProperties[key] = std::move(value);
}

std::optional<std::string> UserProperties::Get(const std::string& key) const {
    if (auto fixed = _staticProperties.find(key); fixed != _staticProperties.end()) return fixed->second;
    if (auto dynamic = _dynamicProperties.find(key); dynamic != _dynamicProperties.end())
        return dynamic->second();
    return {};
}

void UserProperties::Remove(const std::string& key) {
    // Both maps must lose the key: with only the fixed text gone, a function hidden behind it
    // would show again.
    _dynamicProperties.erase(key);
    _staticProperties.erase(key);
}

TelemetryParameters UserProperties::GetUserProperties() const {
    TelemetryParameters properties = _staticProperties;
    for (const auto& [key, value] : _dynamicProperties) {
        // A function hidden by a fixed text isn't even called.
        if (!properties.contains(key)) properties[key] = value();
    }
    return properties;
}

std::string UserProperties::ToString() const {
    std::string pairs;
    for (const auto& [key, value] : GetUserProperties())
        pairs += (pairs.empty() ? "" : ", ") + key + ": '" + value + "'";
    return "UserProperties {m_Properties=\"" + pairs + "\"}";
}

}  // namespace Vexly::Analytics::Services::Properties
