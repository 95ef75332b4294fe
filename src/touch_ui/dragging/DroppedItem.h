#pragma once

#include <map>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"
#include "toolkit/touch/TouchPriority.h"

namespace Vexly::UI::Scrollers::Draggable {

/// What becomes of an item that was dropped somewhere: an object of its own, which fingers can move, scale
/// and turn.
class DroppedItem : public Engine::Component {
public:
    /// For items that keep settings of their own.
    using Parameters = std::map<std::string, std::string>;

    TouchInput::TouchPriority Priority = TouchInput::TouchPriority::High;
    std::shared_ptr<Engine::AudioClip> SfxTouchBegin;
    std::shared_ptr<Engine::AudioClip> SfxTouchEnd;

    void Fields(Engine::FieldVisitor& f) override;

    const std::string& GetItemId() const { return _itemId; }
    /// False when nobody knows the item, which then destroys this object.
    bool LoadDropItem(const std::string& itemId);
    bool LoadDropItem(const std::string& itemId, const Parameters& parameters);

    virtual Parameters GetParameters() const { return {}; }
    virtual void LoadParameters(const Parameters&) {}

private:
    void CopyCollider(const Engine::SceneObject& dropItem);
    void AddController();

    std::string _itemId;
};

}  // namespace Vexly::UI::Scrollers::Draggable
