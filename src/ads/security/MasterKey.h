#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Value.h"

namespace Vexly::Advertising::Security {

class AdKeyEncryption {
public:
    /// SHA-512, whatever the name says, in lower-case hexadecimal digits.
    static std::string SHA1HashStringForUTF8String(std::string_view salt, std::string_view data);
};

/// Tells whether the list of advertisement ids that ships with a service is the one that was issued: the file
/// holds "ids" and a "hash" of them.
class MasterKey {
public:
    /// What the file says.
    struct KeyInfo {
        explicit KeyInfo(const Engine::Value& table);

        std::vector<std::string> IDs;
        std::string Hash;
    };

    explicit MasterKey(const std::string& path);

    /// Computes the hash that the file ought to have.
    void Load(std::string_view salt);
    bool SecuritySignMatch() const;
    std::vector<std::string> GetAppKeys() const;
    /// Whether there is such a file.
    bool IsSupported() const { return m_LiveKeysInfo.has_value(); }

private:
    std::optional<KeyInfo> m_LiveKeysInfo;
    std::string m_ComputedHash;
};

}  // namespace Vexly::Advertising::Security
