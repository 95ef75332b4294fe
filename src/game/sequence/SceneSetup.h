#pragma once

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Gameplay {

/// Where things stand in a minigame. Its background shows with it.
class SceneSetup : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_AnimalAnchor", m_AnimalAnchor); }
    void OnEnabled() override { EnableBackground(true); }
    void OnDisabled() override { EnableBackground(false); }

    Engine::SceneObject* GetAnimalAnchor() const { return m_AnimalAnchor.Get(); }
    void SetAnimalAnchor(Engine::SceneObject* anchor) { m_AnimalAnchor = anchor; }
    Engine::SceneObject* GetBackground() const { return m_Background.Get(); }
    void SetBackground(Engine::SceneObject* background) { m_Background = background; }

protected:
    virtual void EnableBackground(bool isEnabled) {
        if (m_Background) m_Background->SetActive(isEnabled);
    }

private:
    Engine::Ref<Engine::SceneObject> m_AnimalAnchor;
    Engine::Ref<Engine::SceneObject> m_Background;
};

}  // namespace Vexly::Gameplay
