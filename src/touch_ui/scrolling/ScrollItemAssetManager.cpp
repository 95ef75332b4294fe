/*
 * Creates the object for a dropped item, either from a template in the resources or through
 * OnLoadDropItem.
 */
#include "touch_ui/scrolling/ScrollItemAssetManager.h"

#include "engine/content/Resources.h"

namespace Vexly::UI::Scrollers {

void ScrollItemAssetManager::Fields(Engine::FieldVisitor& f) {
    f("ObjectTemplatePath", _objectTemplatePath);
    f("UseDefaultLoadDropItem", _useDefaultLoadDropItem);
}

Engine::SceneObject* ScrollItemAssetManager::LoadDropItem(const std::string& itemId) {
    if (!_useDefaultLoadDropItem) return OnLoadDropItem(itemId);
    if (_objectTemplatePath.empty()) return nullptr;
    // With the path "Drops" and the id "hat" this loads "Drops/hat"; the caller gets null if
    // nothing is found there.
    auto* found = Engine::Resources::Load<Engine::SceneObject>(_objectTemplatePath + "/" + itemId);
    return found ? &Engine::Instantiate(*found) : nullptr;
}

}  // namespace Vexly::UI::Scrollers
