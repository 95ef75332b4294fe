#pragma once

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::UI::Scrollers {

/// Knows what becomes of an item that was dragged out of its list. One to a scene.
class ScrollItemAssetManager : public Engine::Component {
public:
    /// The latest one to wake, if any.
    static ScrollItemAssetManager* GetInstance() { return s_instance.Get(); }

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { s_instance = this; }

    /// A new object from the template that bears the item's id, or none.
    virtual Engine::SceneObject* LoadDropItem(const std::string& itemId);

protected:
    /// For managers that don't use the default way.
    virtual Engine::SceneObject* OnLoadDropItem(const std::string&) { return nullptr; }

private:
    std::string _objectTemplatePath;
    bool _useDefaultLoadDropItem = true;

    static inline Engine::Ref<ScrollItemAssetManager> s_instance;
};

}  // namespace Vexly::UI::Scrollers
