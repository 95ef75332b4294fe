#pragma once

#include <string>
#include <string_view>

namespace Vexly::Json {

/// The characters that "&#65;" or, in the hexadecimal form, "&#x41;" stand for. All else stays as it is.
std::string DecodeHtmlChars(std::string_view source, bool hexadecimal);
/// Both forms.
std::string DecodeChars(std::string_view source);
/// Both forms, for references inside the texts of a JSON document: what would end a text there is escaped.
std::string DecodeCharsAsJson(std::string_view source);

}  // namespace Vexly::Json
