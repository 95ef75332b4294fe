#include "core/projects/SerializableVersion.h"

#include <ranges>

#include "engine/base/Errors.h"
#include "engine/culture/Numbers.h"
#include "engine/objects/Fields.h"

namespace Vexly::Projects {

namespace Numbers = Engine::Numbers;

namespace {

std::vector<std::string> Split(std::string_view text) {
    std::vector<std::string> parts(1);
    for (char c : text) {
        if (c == '_' || c == '-')
            parts.emplace_back();
        else
            parts.back() += c;
    }
    return parts;
}

/// The last part made of digits and points; a lone number is a version without its second number.
std::string FindVersion(const std::vector<std::string>& parts) {
    std::string version = parts.front();
    if (parts.size() == 1) return version;
    for (std::string part : parts) {
        auto number = Numbers::Parse<int>(part, Engine::NumberStyle::Any);
        if (number) part = Numbers::Fixed(*number, 2);
        if (part.find_first_not_of("0123456789.") == std::string::npos) version = part;
    }
    return version;
}

}  // namespace

SerializableVersion SerializableVersion::Parse(std::string_view text) {
    SerializableVersion version(TryParseVersion(FindVersion(Split(text))));
    version.IsDev = text.ends_with(DevSuffix);
    return version;
}

Version SerializableVersion::TryParseVersion(std::string_view text) {
    try {
        return Version::Parse(text);
    } catch (const Engine::FormatError&) {
        return {};
    }
}

void SerializableVersion::Fields(Engine::FieldVisitor& f) {
    f("Value", _value);
    f("IsDev", IsDev);
}

std::optional<Version> SerializableVersion::ToVersion() const {
    return _value.empty() ? std::nullopt : std::optional(Version::Parse(_value));
}

std::string SerializableVersion::ToString() const {
    return IsDev ? _value + std::string(DevSuffix) : _value;
}

}  // namespace Vexly::Projects
