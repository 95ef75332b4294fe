#pragma once

#include <string>

#include "engine/base/EnumNames.h"

namespace Vexly::Downloads {

/// Why a download brought no file.
enum class FailReason {
    None = 0,
    Cancelled = 1,
    CannotConnectToInternet = 2,
    DiskFull = 3,
    InvalidResponse = 4,
    InvalidRequest = 5,
    ManifestOfflineRequiresDownload = 6,
    TimeOut = 7
};
constexpr auto EnumNames(FailReason) {
    using enum FailReason;
    return std::to_array<Engine::EnumName<FailReason>>(
        {{None, "None"},
         {Cancelled, "Cancelled"},
         {CannotConnectToInternet, "CannotConnectToInternet"},
         {DiskFull, "DiskFull"},
         {InvalidResponse, "InvalidResponse"},
         {InvalidRequest, "InvalidRequest"},
         {ManifestOfflineRequiresDownload, "ManifestOfflineRequiresDownload"},
         {TimeOut, "TimeOut"}});
}

/// Texts that tell the player why a download failed.
namespace ErrorMessages {

std::string GetErrorMessageKey(FailReason reason);
/// The key itself when nobody knows a text for it.
std::string GetDownloadFailureErrorMessage(FailReason reason);

}  // namespace ErrorMessages

}  // namespace Vexly::Downloads
