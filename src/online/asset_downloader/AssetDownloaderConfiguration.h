#pragma once

#include <string>
#include <vector>

#include "core/patterns/ScriptableSingleton.h"

namespace Vexly::Downloads::Settings {

/// Where assets are downloaded from and to.
class AssetDownloaderConfiguration
    : public Patterns::Singleton::ScriptableSingleton<AssetDownloaderConfiguration> {
public:
    static constexpr std::string_view ResourcePath = "Initialization/AssetDownloaderConfiguration";
    static constexpr const char* DefaultContentDirectory = "Content";

    /// Without the asset, one that names no server.
    static const AssetDownloaderConfiguration& Get();

    /// With the path below which everything lies there, if any.
    std::string GetRemoteHost() const;
    const std::string& GetContentDirectory() const;
    /// Each "name=value"; every request sends them.
    const std::vector<std::string>& GetSignedCookiePairs() const { return _signedCookiePairs; }

    void Fields(Engine::FieldVisitor& f) override;

private:
    std::string _remoteHost;
    bool _useSubDirectory = false;
    std::string _subDirectory;
    bool _customContentDirectory = false;
    std::string _contentDirectory;
    std::vector<std::string> _signedCookiePairs;
};

}  // namespace Vexly::Downloads::Settings
