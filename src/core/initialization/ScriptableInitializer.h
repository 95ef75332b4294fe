#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Initialization {

/// Work of the start-up that reports how it ended, at once or in a later frame.
class ScriptableInitializer : public Engine::SettingsAsset {
public:
    Engine::Event<ScriptableInitializer&> Succeeded;
    Engine::Event<ScriptableInitializer&> Failed;

    void Fields(Engine::FieldVisitor& f) override { f("_haltOnFailure", _haltOnFailure); }

    bool HaltOnFailure() const { return _haltOnFailure; }
    /// What it reported last.
    bool HasSucceeded() const { return _isInitialized; }
    virtual bool IsInitialized() { return _isInitialized; }
    virtual void Initialize() = 0;

    virtual void OnSuccess() {
        _isInitialized = true;
        Succeeded(*this);
    }
    virtual void OnFailure() {
        _isInitialized = false;
        Failed(*this);
    }

private:
    bool _haltOnFailure = false;
    bool _isInitialized = false;
};

}  // namespace Vexly::Initialization
