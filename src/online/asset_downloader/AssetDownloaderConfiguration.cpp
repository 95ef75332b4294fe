/*
 * Answers where assets come from and where they go, falling back to usual values when the settings
 * asset or one of its optional parts is absent.
 */
#include "online/asset_downloader/AssetDownloaderConfiguration.h"

#include "engine/objects/Fields.h"

namespace Vexly::Downloads::Settings {

const AssetDownloaderConfiguration& AssetDownloaderConfiguration::Get() {
    // Static, so that the returned reference stays valid.
    static const AssetDownloaderConfiguration none;
    const auto* configuration = GetInstance();
    return configuration ? *configuration : none;
}

// "host" with "sub" gives "host/sub". An empty subdirectory is ignored even when switched on,
// which avoids a trailing slash.
std::string AssetDownloaderConfiguration::GetRemoteHost() const {
    return _useSubDirectory && !_subDirectory.empty() ? _remoteHost + "/" + _subDirectory : _remoteHost;
}

const std::string& AssetDownloaderConfiguration::GetContentDirectory() const {
    static const std::string usual = DefaultContentDirectory;
    return _customContentDirectory && !_contentDirectory.empty() ? _contentDirectory : usual;
}

void AssetDownloaderConfiguration::Fields(Engine::FieldVisitor& f) {
    f("_remoteHost", _remoteHost);
    f("_useSubDirectory", _useSubDirectory);
    f("_subDirectory", _subDirectory);
    f("_customContentDirectory", _customContentDirectory);
    f("_contentDirectory", _contentDirectory);
    f("_signedCookiePairs", _signedCookiePairs);
    // These names have no member behind them; they are only announced to the visitor.
    for (const char* unused : {"_showButton", "_buttonAnchor"}) f.Accept(unused);
}

}  // namespace Vexly::Downloads::Settings
