#pragma once

#include <string>

namespace Vexly::VexlyNetwork::Hub {

/// Brings the popup's headline in the player's language, now and whenever that changes.
class LocalizedHeaderRequest {
public:
    static void Init();
    /// Of the one that was asked for last; empty before.
    static const std::string& GetHeaderRemoteURL() { return s_headerUrl; }

private:
    static void CacheHeader();

    static inline std::string s_headerUrl;
};

}  // namespace Vexly::VexlyNetwork::Hub
