/*
 * Sets up the flow manager from the settings and reports success or failure. The back button, the
 * covers and the cloud setting are in place before the graph is loaded, and the free space is
 * checked last. If there is too little, a native dialog says so, and its button reports the
 * failure. The launch from the active scene is a separate action.
 */
#include "flow_ui/flow/FlowInitializer.h"

#include "core/services/CoreServices.h"
#include "core/services/IHardwareService.h"
#include "flow_ui/flow/FlowManager.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Flow::Initialization {

using Core::CoreServices;
using Platforms::IPlatformService;

namespace {

/// The key itself for a text that nobody has written.
std::string GetLocalizedText(const std::string& key) {
    return Localization::Services::ILocalizationService::GetActiveText(key, key);
}

}  // namespace

void FlowInitializer::InitializeModule() {
    FlowManager& flow = FlowManager::GetInstance();
    flow.SetBackButton(&Platforms::Android::BackButton::Create());
    flow.GetCovers().SetLoadingScreenTemplate(Settings->GetLoadingScreen());
    flow.GetCovers().SetOverlayTemplate(Settings->GetOverlay());
    flow.SetCloudSyncOnSceneChangeEnabled(Settings->IsCloudSyncOnSceneChangeEnabled());
    if (!flow.Initialize(Settings->GetFlowResourcePath(), Settings->GetInitialViewKey())) return OnFailure();
    if (HasEnoughFreeSpace()) return OnSuccess();
    // While the dialog is open, neither result has been reported. Without a dialog the failure is
    // reported at once.
    if (!ShowInsufficientFreeSpaceDialog()) OnFailure();
}

bool FlowInitializer::IsModuleInitialized() {
    // Tells only that the manager exists, not that its graph was loaded or that there was enough
    // space.
    return !FlowManager::IsInstanceNull();
}

bool FlowInitializer::HasEnoughFreeSpace() const {
    auto hardware = CoreServices::Get<Hardware::IHardwareService>();
    if (!hardware) throw Engine::ArgumentNullError("service");
    auto storage = hardware->GetDevice<Hardware::IStorage>();
    // Without a storage device the -1 falls short of any requirement from 0 up. A missing service,
    // in contrast, throws.
    std::int64_t available = storage ? storage->GetAvailableFreeSpace() : -1;
    return available >= Settings->GetRequiredFreeSpace();
}

bool FlowInitializer::ShowInsufficientFreeSpaceDialog() {
    auto platform = CoreServices::Get<IPlatformService>();
    _dialog = platform ? platform->CreateNativeDialog() : nullptr;
    if (!_dialog) return false;
    _dialog->SetMessage(GetLocalizedText(Settings->GetStorageErrorMessageKey()));
    _dialog->SetTitle(GetLocalizedText(Settings->GetStorageErrorTitleKey()));
    // The button calls back after this method has returned, so the initializer has to live until
    // then.
    _dialog->AddButton({0, GetLocalizedText(Settings->GetStorageErrorButtonKey()), [this] { OnFailure(); }});
    _dialog->Show();
    return true;
}

void FlowPostInitializationAction::Invoke() {
    if (!FlowManager::IsInstanceNull())
        FlowManager::GetInstance().LaunchFromScene(Engine::Scenes::GetActive());
}

}  // namespace Vexly::Flow::Initialization
