#pragma once

#include "touch_ui/scrolling/ScrollDataItem.h"

namespace Vexly::UI::Scrollers {

/// The items that a scroller shows, in their order. They are the ScrollDataItems below this object.
class ScrollData : public Engine::Component {
public:
    std::vector<Engine::Ref<ScrollDataItem>> ComponentList;
    /// Initialization collects the items anew; otherwise content lists them.
    bool AutoFeedComponentList = true;
    /// Collected items are put in the order of their names.
    bool ShouldSortComponentList = true;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { Initialization(false); }

    /// Collects the items, and hides what they show until a scroller takes it.
    virtual void Initialization(bool forceInitialized);
    virtual void FeedComponentList();
    /// For lists that choose their items.
    virtual void RefreshComponentList();

    /// Until then their places stay empty.
    void ForgetDestroyedItems() { std::erase(ComponentList, nullptr); }

    int GetCount() const { return static_cast<int>(ComponentList.size()); }
    /// The first item with this id, or -1.
    virtual int GetIndex(const std::string& itemId) const;
    ScrollDataItem* GetScrollDataItemItemByItemID(const std::string& itemId) const;

    // An item that is in the list already moves. Scrollers show the change after ResetScrollController.

    /// Without a next item in the list it comes last.
    virtual void InsertBefore(ScrollDataItem& toInsert, const ScrollDataItem* nextItem);
    /// Without a previous item in the list it comes first.
    virtual void InsertAfter(ScrollDataItem& toInsert, const ScrollDataItem* prevItem);

    /// One id at a time. Those that come into view later are highlighted then.
    virtual void HighlightItem(const std::string& itemId);
    virtual void UnHighlightItem();
    const std::string& GetHighlightedItemId() const { return _highlightedItemId; }

    /// Shows or hides what the item displays.
    virtual void SetComponentVisible(ScrollDataItem& item, bool visible);

protected:
    virtual void HighlightData(ScrollDataItem& item) { item.HighlightItem(true); }
    virtual void UnhighlightData(ScrollDataItem& item) { item.HighlightItem(false); }

private:
    void RefreshHighlight(ScrollDataItem& item);

    std::string _highlightedItemId;
    bool _isInitialized = false;
};

}  // namespace Vexly::UI::Scrollers
