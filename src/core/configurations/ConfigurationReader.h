#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Configurations {

/// Sets a configuration's fields from its document, each by its key:
///     read("MinimumAge", _minimumAge);
/// A field whose key is missing, or holds nothing that fits, is what it was before the first document.
class ConfigurationReader {
public:
    using Defaults = std::map<std::string, std::any, std::less<>>;

    ConfigurationReader(Engine::TablePtr values, Defaults& defaults)
        : _values(std::move(values)), _defaults(defaults) {}

    template <class T>
    void operator()(std::string_view key, T& field) {
        field = Vexly::Extensions::GetValue<T>(_values, key, GetDefault(key, field));
    }
    /// Elements that don't fit are left out.
    template <class T>
    void operator()(std::string_view key, std::vector<T>& field) {
        field = GetDefault(key, field);
        auto list = Vexly::Extensions::GetValue<Engine::ListPtr>(_values, key, nullptr);
        if (!list) return;
        field.clear();
        for (const Engine::Value& element : *list) {
            if (auto converted = Vexly::Extensions::Convert<T>(element))
                field.push_back(std::move(*converted));
        }
    }

    /// The whole document, for values that one key and one field can't express.
    const Engine::TablePtr& GetValues() const { return _values; }

private:
    template <class T>
    const T& GetDefault(std::string_view key, const T& field) {
        return std::any_cast<const T&>(_defaults.try_emplace(std::string(key), field).first->second);
    }

    Engine::TablePtr _values;
    Defaults& _defaults;
};

}  // namespace Vexly::Configurations
