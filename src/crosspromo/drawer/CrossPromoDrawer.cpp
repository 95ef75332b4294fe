/*
 * Sets up the drawer's controller and configuration, then hands requests to show or hide the
 * drawer on to the controller. Initialize counts the launch and starts the loading. The controller
 * gets the configuration only when the answer arrives; until then Enable ends in Disable, and
 * SetVisible does nothing. Launches and rounds are counted in the SaveManager, and the launch
 * count decides which places are skipped.
 */
#include "crosspromo/drawer/CrossPromoDrawer.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/saving/SaveManager.h"
#include "crosspromo/drawer/CrossPromoUI.h"

namespace Vexly::CrossPromo {

using Saving::SaveManager;

void CrossPromoDrawer::Initialize() {
    SingletonComponent::Initialize();
    auto* original = Engine::Resources::Load<Engine::SceneObject>("Prefabs/CrossPromoController");
    if (!original) throw Engine::KeyNotFoundError("The drawer has no template");
    m_Controller = Engine::Instantiate(*original, &GetObject()).Get<CrossPromoController>();
    IncrementAndSaveCounter(LaunchKey);
    m_Configuration = CrossPromoConfiguration::Create<CrossPromoConfiguration>();
    m_Configuration->ServerResponseReceived.Add(this, &CrossPromoDrawer::OnConfigurationUpdated);
    m_Configuration->Load();
}

void CrossPromoDrawer::OnConfigurationUpdated(Configurations::DynamicConfiguration&) {
    // Unsubscribes first, so a later answer doesn't initialise the controller again.
    // m_IsConfigured is set before ConfigurationUpdated goes out, so its listeners can already
    // call Enable.
    m_Configuration->ServerResponseReceived.Remove(this, &CrossPromoDrawer::OnConfigurationUpdated);
    m_IsConfigured = true;
    m_Controller->Initialize(*m_Configuration);
    ConfigurationUpdated(*m_Configuration);
}

void CrossPromoDrawer::Enable(const std::string& location) {
    if (!m_Configuration->Enabled || ShouldSkipLocation(location) || !m_IsConfigured) return Disable();
    m_Controller->Enable(location);
}

void CrossPromoDrawer::Disable() {
    Pass.reset();
    m_Controller->Disable();
    if (m_Configuration->DestroyCrossPromoOnDisable) Engine::Destroy(GetObject());
}

void CrossPromoDrawer::SetVisible(bool isVisible, bool instant) {
    if (m_IsConfigured) m_Controller->GetUI().SetVisible(isVisible, instant);
}

bool CrossPromoDrawer::ShouldSkipLocation(const std::string& locationName) const {
    if (!Advertising::Helpers::AdvertisementHelper::AreAdvertisementsWanted()) return true;
    auto location = m_Configuration->FindLocation(locationName);
    // With a SkipUntilSessionCount of 3, launches 1 and 2 are skipped and launch 3 isn't, since
    // Initialize has already counted the current one. A place without an entry isn't skipped here.
    return location && GetCount(FrequencyType::LAUNCHES) < location->SkipUntilSessionCount;
}

int CrossPromoDrawer::GetCount(FrequencyType type) {
    return SaveManager::GetInstance().Load(type == FrequencyType::LAUNCHES ? LaunchKey : GameLoopsKey, 0);
}

void CrossPromoDrawer::IncrementAndSaveCounter(const char* saveKey) {
    const int count = SaveManager::GetInstance().Load(saveKey, 0);
    // Starts again at 0 before it could overflow: 2147483646 is followed by 0.
    SaveManager::GetInstance().Save(saveKey, count >= std::numeric_limits<int>::max() - 1 ? 0 : count + 1);
}

}  // namespace Vexly::CrossPromo
