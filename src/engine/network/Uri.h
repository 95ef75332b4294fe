#pragma once

#include <optional>
#include <string>

namespace Engine {

/// The address of a file or service somewhere else.
class Uri {
public:
    /// None when the text is no address by itself.
    static std::optional<Uri> Parse(const std::string& text);
    /// Where a text on that page points, which may leave out what both addresses begin with.
    std::optional<Uri> Follow(const std::string& reference) const;

    /// As everybody would write it: scheme and host in lower case, blanks and the like escaped.
    const std::string& GetText() const { return _text; }
    const std::string& GetScheme() const { return _scheme; }
    const std::string& GetHost() const { return _host; }
    /// Begins with "/" and has no escapes left: it may name any file, also one in another folder.
    const std::string& GetPath() const { return _path; }

private:
    std::string _text;
    std::string _scheme;
    std::string _host;
    std::string _path;
};

}  // namespace Engine
