#pragma once

#include <memory>
#include <string>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::UI::Scrollers {

/// Where an item stands across its list. The sides are left and right in a vertical list, else bottom and
/// top.
enum class ScrollDataItemAlignment { Center, LeftOrBottom, RightOrTop };
constexpr auto EnumNames(ScrollDataItemAlignment) {
    using enum ScrollDataItemAlignment;
    return std::to_array<Engine::EnumName<ScrollDataItemAlignment>>(
        {{Center, "Center"}, {LeftOrBottom, "LeftOrBottom"}, {RightOrTop, "RightOrTop"}});
}

/// One item of a ScrollData.
class ScrollDataItem : public Engine::Component {
public:
    /// Lent to a container while the item is in view, and gone with the item wherever it is.
    Engine::Ref<Engine::SceneObject> ToBeDisplayed;
    /// Gives the item its size. Without one, what it shows does.
    Engine::Ref<Engine::Collider> ItemCollider;
    std::shared_ptr<Engine::AudioClip> SfxTouchBegin;
    std::shared_ptr<Engine::AudioClip> SfxTouchEnded;
    std::shared_ptr<Engine::AudioClip> SfxTap;
    ScrollDataItemAlignment Alignment = ScrollDataItemAlignment::Center;
    /// From the list's line, for items on one side of it.
    float AlignmentPadding = 0;
    /// Otherwise its place in the list stays empty.
    bool ShowInTray = true;

    void Fields(Engine::FieldVisitor& f) override;
    void OnDestroyed() override;

    virtual const std::string& GetItemID() const { return _itemID; }
    virtual void SetItemID(std::string itemID) { _itemID = std::move(itemID); }

    bool IsHighlighted() const { return _isHighlighted; }
    Engine::SceneObject* GetHighlightItem() const { return _highlightItem.Get(); }
    virtual void HighlightItem(bool enable);

    /// By the names of the items' objects, as a dictionary would order them.
    int CompareTo(const ScrollDataItem& other) const;

private:
    std::string _itemID;
    /// Shown while the item is highlighted.
    Engine::Ref<Engine::SceneObject> _highlightItem;
    bool _isHighlighted = false;
};

}  // namespace Vexly::UI::Scrollers
