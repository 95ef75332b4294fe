#pragma once

#include <string>
#include <string_view>
#include <vector>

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
    explicit MasterKey(const std::string& path);

    /// Computes the hash that the file ought to have.
    void Load(std::string_view salt);
    bool SecuritySignMatch() const { return !m_Hash.empty() && m_ComputedHash == m_Hash; }
    const std::vector<std::string>& GetAppKeys() const { return m_IDs; }
    /// Whether there is such a file.
    bool IsSupported() const { return m_IsSupported; }

private:
    bool m_IsSupported = false;
    std::vector<std::string> m_IDs;
    std::string m_Hash;
    std::string m_ComputedHash;
};

}  // namespace Vexly::Advertising::Security
