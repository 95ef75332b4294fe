/*
 * Switches one root object on or off and then tells the listeners.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Initialization {

/// What the player sees while the program starts.
class InitializationScreen : public Engine::Component {
public:
    Engine::Event<InitializationScreen&> Hidden;
    Engine::Event<InitializationScreen&> Shown;

    void Fields(Engine::FieldVisitor& f) override { f("_root", _root); }

    // An override has to reach OnHidden in the end, because AppInitializer destroys the screen
    // only on the Hidden event. That event comes even when no root is set.
    virtual void Hide() {
        if (_root) _root->SetActive(false);
        OnHidden();
    }
    virtual void Show() {
        if (_root) _root->SetActive(true);
        OnShown();
    }
    // Destroys the object that carries this component, not just the root.
    void Destroy() { Engine::Destroy(GetObject()); }

protected:
    virtual void OnHidden() { Hidden(*this); }
    virtual void OnShown() { Shown(*this); }

private:
    Engine::Ref<Engine::SceneObject> _root;
};

}  // namespace Vexly::Initialization
