#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/objects/Fields.h"

namespace Vexly::Configurations::Json {

/// One address for each platform or language, and one for all others.
class UrlMap {
public:
    static constexpr std::string_view DefaultKey = "DEFAULT";

    UrlMap() = default;
    explicit UrlMap(const Engine::TablePtr& table) { Load(table); }
    virtual ~UrlMap() = default;

    /// Replaces all addresses. Members that are no text, or an empty one, are left out.
    void Load(const Engine::TablePtr& table);
    /// The one that applies here, else the default, else empty.
    std::string GetUrl() const;
    std::optional<std::string> GetValue(std::string_view key) const;

protected:
    virtual std::string GetKey() const = 0;

private:
    std::map<std::string, std::string, std::less<>> _urls;
};

class PlatformSpecificUrl : public UrlMap {
public:
    struct Platforms {
        static constexpr std::string_view Amazon = "AMAZON";
        static constexpr std::string_view GooglePlay = "GOOGLEPLAY";
        static constexpr std::string_view iOS = "IOS";
        static constexpr std::string_view tvOS = "TVOS";
        static constexpr std::string_view Samsung = "SAMSUNG";
    };

    using UrlMap::UrlMap;

protected:
    std::string GetKey() const override { return std::string(Platforms::GooglePlay); }
};

}  // namespace Vexly::Configurations::Json

namespace Engine {

template <std::derived_from<Vexly::Configurations::Json::UrlMap> T>
struct FieldTraits<T> {
    static void Read(T& field, const Value& value, FieldReader&) { field.Load(value.Get<TablePtr>()); }
};

}  // namespace Engine
