#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Vexly::Saving {

/// Keeps secure values among the preferences while there is no signed file. Names and values are obscured and
/// bound to the device; that keeps curious children out, not attackers.
class EncryptedDevicePrefs {
public:
    static void SetValue(std::string_view key, std::string_view value);
    /// None when there is no such entry, or when it can't be read.
    static std::optional<std::string> GetValue(std::string_view key);
    static void RemoveKey(std::string_view key);

private:
    static std::string GetHashString(std::string_view key);
    static std::string Encrypt(std::string_view text);
    static std::optional<std::string> Decrypt(std::string_view text);
};

}  // namespace Vexly::Saving
