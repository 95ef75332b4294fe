/*
 * Counts the finds among the items below a container. LoadAssets lets the container be moved
 * first, then InitItemList hides the items with other IDs and observes the rest, whose messages
 * come back through OnNotify to OnItemFound.
 */
#include "minigames/camouflage/SearchCountView.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponentState;

void SearchCountView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_ItemsContainer", m_ItemsContainer);
}

void SearchCountView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    RepositionItemsContainer();
    if (GetMinigameData()) InitItemList({GetMinigameData()->Item});
}

void SearchCountView::InitItemList(const ItemIDs& ids) {
    if (!m_ItemsContainer) return;
    for (SearchCountItem* item : m_ItemsContainer->GetAllBelow<SearchCountItem>(Inactive::Included)) {
        if (std::ranges::count(ids, item->GetItemID()) == 0) {
            item->GetObject().SetActive(false);
            continue;
        }
        item->RegisterObserver(*this);
        m_Items.emplace_back(item);
    }
}

void SearchCountView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    auto* item = dynamic_cast<SearchCountItem*>(&subject);
    if (!item) return;
    const auto* state = args.As<TouchableComponentState>();
    // Either message counts as a find. An item has to send just one of them for each find, as
    // nothing here checks whether it was counted before.
    if (args == SearchCountItem::ITEM_FOUND || (state && *state == TouchableComponentState::TouchBegan))
        OnItemFound(*item);
}

void SearchCountView::OnItemFound(SearchCountItem&) {
    ++m_NbItemsFound;
}

}  // namespace Vexly::Gameplay
