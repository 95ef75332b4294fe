/*
 * Holds the brand and app name that identify the game to the data server, and the switch for
 * offline use; Fields passes them to a visitor by name, after those of the base class.
 */
#pragma once

#include <string>

#include "core/initialization/ModuleSettings.h"
#include "engine/objects/Fields.h"

namespace Vexly::Configurations::Initialization {

class ConfigurationsSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("brandName", _brandName);
        f("appName", _appName);
        f("isOffline", _isOffline);
    }

    const std::string& GetBrandName() const { return _brandName; }
    const std::string& GetAppName() const { return _appName; }
    /// The copies that ship with the program then count as the server's answers.
    bool IsOffline() const { return _isOffline; }
    void SetOffline(bool isOffline) { _isOffline = isOffline; }
    // Both names are needed: with one of them empty the module's start fails.
    bool HasAppKeys() const { return !_brandName.empty() && !_appName.empty(); }

private:
    std::string _brandName;
    std::string _appName;
    bool _isOffline = false;
};

}  // namespace Vexly::Configurations::Initialization
