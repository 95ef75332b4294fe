#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"

namespace Vexly::Authentication::Legacy {

class NetworkFileRequest;

/// What the device's plug-in tells of it. The maker's own devices have the maker's name in theirs, or a file
/// in a hidden folder.
class AndroidDevice {
public:
    static std::string GetDeviceName();
    static bool HasInternalFile(const std::string& folder, const std::string& fileName);
    /// In the maker's hidden folder.
    static bool HasVexlyGameFile(const std::string& fileName);

    static bool IsInternal();
    static std::string ToString();
};

/// The device that the program runs on. It also counts as the maker's own once it was seen in the maker's own
/// network.
class Device {
public:
    static inline Engine::Event<> FileRequestComplete;

    static bool IsInternal();
    /// Looks for the maker's network, unless it was seen before. One look at a time.
    static void UpdateStatus();

private:
    static void LogStatus();
    static void OnRequestComplete(bool isSuccess);

    static inline bool s_isInNetwork = false;
    static inline std::shared_ptr<NetworkFileRequest> s_request;
};

}  // namespace Vexly::Authentication::Legacy
