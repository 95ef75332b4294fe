#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace Vexly::Json {

/// The framework's own documents: configurations, server answers, save files. Every number is read as a
/// double. Main thread only.
class VexlyJson {
public:
    /// None for a malformed document, and for the document "null"; LastErrorIndex tells them apart.
    static Engine::Value JSONDecode(std::string_view json);
    static bool LastDecodeSuccessful() { return LastErrorIndex == -1; }

    /// Empty when the value holds an object, or is nested too deeply for the decoder to read it again.
    static std::string JSONEncode(const Engine::Value& json, bool humanReadable = false,
                                  bool sortKeysAlphabetically = false);
    /// Breaks compact JSON into indented lines.
    static std::string JSONFormat(std::string_view json);

    static inline std::string LastDecode;
    /// -1, or where the last decode stopped, in UTF-16 units.
    static inline int LastErrorIndex = -1;
};

namespace VexlyJsonExtensions {

/// A new empty table for anything but an object.
Engine::TablePtr HashtableFromJson(std::string_view json);
std::string ToJson(const Engine::TablePtr& table, bool sortKeysAlphabetically = false);
std::string ToJson(const std::map<std::string, std::string>& texts);

}  // namespace VexlyJsonExtensions

}  // namespace Vexly::Json
