#pragma once

#include <string>

namespace Vexly::VexlyNetwork::Hub {

/// Brings the popup's headline in the player's language, now and whenever that changes.
class LocalizedHeaderRequest {
public:
    static void Init();
    /// Not while nobody wants advertisements, or no document says where it is.
    static void CacheHeader();
    /// Of the one that was asked for last; empty before.
    static const std::string& GetHeaderRemoteURL() { return s_headerUrl; }

private:
    static inline std::string s_headerUrl;
};

}  // namespace Vexly::VexlyNetwork::Hub
