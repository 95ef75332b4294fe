#pragma once

#include "minigames/camouflage/SearchCountItem.h"
#include "minigames/common/CustomMinigameView.h"

namespace Vexly::Gameplay {

/// Base of games in which some things are to be found.
class SearchCountView : public CustomMinigameView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    int GetNbItemsFound() const { return m_NbItemsFound; }

protected:
    using ItemIDs = std::vector<std::string>;

    void LoadAssets() override;

    virtual void RepositionItemsContainer() {}
    virtual void OnItemFound(SearchCountItem& item);
    virtual void OnAllItemsFound() { OnMinigameComplete(); }
    /// Only items with one of these IDs stay in the scene.
    virtual void InitItemList(const ItemIDs& ids);

    std::vector<Engine::Ref<SearchCountItem>> m_Items;
    /// The items lie below it.
    Engine::Ref<Engine::SceneObject> m_ItemsContainer;

private:
    int m_NbItemsFound = 0;
};

}  // namespace Vexly::Gameplay
