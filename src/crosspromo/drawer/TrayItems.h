#pragma once

#include "crosspromo/drawer/CrossPromoConfiguration.h"
#include "crosspromo/drawer/CrossPromoItem.h"
#include "touch_ui/scrolling/ScrollData.h"

namespace Vexly::CrossPromo {

/// The apps in the drawer: each that the configuration has, if its icon has come.
class TrayItems : public Engine::Tracked {
public:
    /// With the app's code.
    Engine::Event<const std::string&> ButtonFired;

    /// Adds and removes items below the scroller's list, and gives all their pictures.
    void Update(const CrossPromoConfiguration& configuration, UI::Scrollers::ScrollData& entries);

    std::size_t GetCount() const { return m_Items.size(); }
    /// In the order in which they came.
    std::vector<std::string> GetApps() const;

private:
    struct Item {
        std::string App;
        Engine::Ref<CrossPromoItem> Icon;
        /// What the scroller knows of it.
        Engine::Ref<Engine::SceneObject> Entry;
    };
    void Add(const std::string& app, UI::Scrollers::ScrollData& entries);
    static void Remove(const Item& item);

    std::vector<Item> m_Items;
};

}  // namespace Vexly::CrossPromo
