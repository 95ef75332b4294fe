/*
 * Keeps the tray's items in step with the configuration. Update first adds an item for each app
 * that has none, then goes over all items once, giving pictures to those with an icon and removing
 * the rest. An app whose icon hasn't come is therefore added and removed within one call, and gets
 * another try at the next. Taps on an icon are passed on through ButtonFired.
 */
#include "crosspromo/drawer/TrayItems.h"

#include <algorithm>

#include "crosspromo/apps/AppIcons.h"
#include "engine/content/Resources.h"

namespace Vexly::CrossPromo {

using UI::Scrollers::ScrollData;

void TrayItems::Update(const CrossPromoConfiguration& configuration, ScrollData& entries) {
    for (const std::string& app : configuration.Apps) {
        // An app listed twice gets one item, as the second search finds the first.
        if (std::ranges::find(m_Items, app, &Item::App) == m_Items.end()) Add(app, entries);
    }
    auto mask = VexlyNetwork::Hub::AppPictures::Get(configuration.Mask);
    auto highlight = VexlyNetwork::Hub::AppPictures::Get(configuration.Highlight);
    // The test does work of its own: each item either gets its pictures or loses its entry, and is
    // dropped from the list in the latter case.
    std::erase_if(m_Items, [&](const Item& item) {
        const bool isWanted = std::ranges::count(configuration.Apps, item.App) > 0;
        auto icon = isWanted ? VexlyNetwork::Hub::AppIcons::Draw(item.App) : nullptr;
        icon ? item.Icon->SetTextures(icon, mask, highlight) : Remove(item);
        return !icon;
    });
    entries.Initialization(true);
}

void TrayItems::Add(const std::string& app, ScrollData& entries) {
    auto* original = Engine::Resources::Load<Engine::SceneObject>("Prefabs/CrossPromoScrollDataItem");
    if (!original) return;
    Engine::SceneObject& entry = Engine::Instantiate(*original, &entries.GetObject());
    entry.Get<UI::Scrollers::ScrollDataItem>()->SetItemID(app);
    auto* icon = entry.GetBelow<CrossPromoItem>(Engine::Inactive::Included);
    icon->SetApp(app);
    icon->ButtonFired.Add([this](const std::string& tapped) { ButtonFired(tapped); }, this);
    // New items go to the end, so a changed order in the configuration doesn't move those already
    // here.
    m_Items.push_back({app, icon, entry});
}

// Takes away only the scene object. The item itself is erased by Update, which calls this from
// within its pass.
void TrayItems::Remove(const Item& item) {
    // The scroller forgets it before it is gone.
    item.Entry->SetActive(false);
    Engine::Destroy(item.Entry);
}

std::vector<std::string> TrayItems::GetApps() const {
    std::vector<std::string> apps;
    for (const Item& item : m_Items) apps.push_back(item.App);
    return apps;
}

}  // namespace Vexly::CrossPromo
