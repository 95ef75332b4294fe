#pragma once

#include <string>

namespace Vexly::Platforms::Android::Google::Backup {

/// Texts that outlive the program's removal from the device.
class GoogleBackupInterop {
public:
    /// "{}" for a key that holds nothing.
    static std::string Load(const std::string& key);
    static void Save(const std::string& key, const std::string& value);
    static void Remove(const std::string& key);
};

}  // namespace Vexly::Platforms::Android::Google::Backup
