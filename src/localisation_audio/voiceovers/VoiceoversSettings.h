/*
 * Holds what content can set for the voice-over module: the parts of a bundle's path and whether
 * there is audio. Fields hands each value to the visitor under a string of its own, so a C++
 * member can be renamed freely, but a changed string is a changed key.
 */
#pragma once

#include <string>

#include "core/initialization/ModuleSettings.h"
#include "engine/objects/Fields.h"

namespace Vexly::Audio::Voiceovers::Initialization {

/// Where the bundle for a language is: "Bundles/Android/voiceovers.fr.bundle".
struct AssetBundleSettings {
    std::string BaseFileName = "voiceovers";
    // Has no leading dot; the path above has one between the parts.
    std::string FileExtension = "bundle";
    // Ends with its slash, since the next folder follows directly.
    std::string RelativePath = "Bundles/";

    void Fields(Engine::FieldVisitor& f) {
        f("_baseFileName", BaseFileName);
        f("_fileExtension", FileExtension);
        f("_relativePath", RelativePath);
    }
};

class VoiceoversSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("_assetBundleSettings", _assetBundleSettings);
        f("_isAudioEnabled", _isAudioEnabled);
    }

    const AssetBundleSettings& GetAssetBundleSettings() const { return _assetBundleSettings; }
    bool IsAudioEnabled() const { return _isAudioEnabled; }

private:
    AssetBundleSettings _assetBundleSettings;
    bool _isAudioEnabled = true;
};

}  // namespace Vexly::Audio::Voiceovers::Initialization
