/*
 * Turns a reason for failure into a text for the player in two steps: the reason selects a key,
 * and the localisation service looks up the text in the active language.
 */
#include "online/asset_downloader/FailReason.h"

#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Downloads {

std::string ErrorMessages::GetErrorMessageKey(FailReason reason) {
    switch (reason) {
        case FailReason::Cancelled:
            return "ERROR_DOWNLOAD_CANCELLED";
        case FailReason::CannotConnectToInternet:
            return "ERROR_NO_INTERNET";
        case FailReason::DiskFull:
            return "ERROR_DISK_FULL";
        case FailReason::InvalidResponse:
            return "ERROR_RETRIEVE_CONTENT";
        case FailReason::TimeOut:
            return "ERROR_DOWNLOAD_TIMEOUT";
        // Also taken by None, InvalidRequest and ManifestOfflineRequiresDownload, so each value
        // yields a key.
        default:
            return "ERROR_UNEXPECTED";
    }
}

std::string ErrorMessages::GetDownloadFailureErrorMessage(FailReason reason) {
    std::string key = GetErrorMessageKey(reason);
    return Localization::Services::ILocalizationService::GetActiveText(key, key);
}

}  // namespace Vexly::Downloads
