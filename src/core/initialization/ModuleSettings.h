/*
 * Holds the switch that turns a module on or off; settings with more fields derive from it.
 */
#pragma once

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Initialization {

/// What content says of one module.
class ModuleSettings : public Engine::SettingsAsset {
public:
    // An override has to call this one, as InitializationSettings does, or the switch isn't
    // visited.
    void Fields(Engine::FieldVisitor& f) override { f("_isEnabled", _isEnabled); }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled) { _isEnabled = isEnabled; }

private:
    bool _isEnabled = true;
};

class PlatformSpecificModuleSettings : public ModuleSettings {};

}  // namespace Vexly::Initialization
