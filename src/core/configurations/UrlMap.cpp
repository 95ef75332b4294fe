#include "core/configurations/UrlMap.h"

namespace Vexly::Configurations::Json {

void UrlMap::Load(const Engine::TablePtr& table) {
    _urls.clear();
    if (!table) return;
    for (const auto& [key, value] : *table) {
        auto url = value.As<std::string>();
        if (url && !url->empty() && !key.empty()) _urls.emplace(key, *url);
    }
}

std::string UrlMap::GetUrl() const {
    auto url = GetValue(GetKey());
    return url ? *url : GetValue(DefaultKey).value_or("");
}

std::optional<std::string> UrlMap::GetValue(std::string_view key) const {
    auto place = _urls.find(key);
    return place == _urls.end() ? std::nullopt : std::optional(place->second);
}

}  // namespace Vexly::Configurations::Json
