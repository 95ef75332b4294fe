/*
 * Declares the startup step for the cameras together with the settings it reads. The settings are
 * filled through Fields, and InitializeModule then uses them to decide which objects to create
 * beside the manager.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Cameras::Initialization {

class CamerasSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        // The base class has to visit its own fields as well, since this override replaces its
        // version.
        ModuleSettings::Fields(f);
        f("_isOverlayEnabled", _isOverlayEnabled);
        f("_overlayObjectTemplates", _overlayObjectTemplates);
    }

    bool IsOverlayEnabled() const { return _isOverlayEnabled; }
    /// Objects that are there for the whole run.
    const std::vector<Engine::Ref<Engine::SceneObject>>& GetOverlayObjectTemplates() const {
        return _overlayObjectTemplates;
    }

private:
    bool _isOverlayEnabled = true;
    // Has no effect while _isOverlayEnabled is false.
    std::vector<Engine::Ref<Engine::SceneObject>> _overlayObjectTemplates;
};

/// Comes before the first scene with something to touch.
class CamerasInitializer : public Vexly::Initialization::ModuleInitializer<CamerasSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Cameras::Initialization
