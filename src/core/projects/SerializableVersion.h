#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/projects/Version.h"

namespace Engine {
class FieldVisitor;
}

namespace Vexly::Projects {

/// A version as content stores it, which may be marked as one under development.
class SerializableVersion {
public:
    static constexpr std::string_view DevSuffix = "-dev";

    SerializableVersion() = default;
    explicit SerializableVersion(const Version& version) : _value(version.ToString()) {}
    /// Finds the version in texts such as "Android_1.4.2-dev"; 0.0 when there is none.
    static SerializableVersion Parse(std::string_view text);
    /// 0.0 for a text that is no version.
    static Version TryParseVersion(std::string_view text);

    void Fields(Engine::FieldVisitor& f);

    const std::string& GetValue() const { return _value; }
    /// None while there is no value; a value that is no version is a FormatError.
    std::optional<Version> ToVersion() const;
    /// "1.4.2-dev"
    std::string ToString() const;

    bool IsDev = false;

private:
    std::string _value;
};

}  // namespace Vexly::Projects
