#include "flow_ui/flow/FlowInitializer.h"

#include "core/services/CoreServices.h"
#include "core/services/IHardwareService.h"
#include "core/services/IPlatformService.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow::Initialization {

using Core::CoreServices;
using Platforms::IPlatformService;

void FlowInitializer::InitializeModule() {
    FlowManager& flow = FlowManager::GetInstance();
    flow.SetBackButton(&Platforms::Android::BackButton::Create());
    flow.GetCovers().SetLoadingScreenTemplate(Settings->GetLoadingScreen());
    flow.GetCovers().SetOverlayTemplate(Settings->GetOverlay());
    if (!flow.Initialize(Settings->GetFlowResourcePath(), Settings->GetInitialViewKey())) return OnFailure();
    if (HasEnoughFreeSpace()) return OnSuccess();
    if (!ShowInsufficientFreeSpaceDialog()) OnFailure();
}

bool FlowInitializer::IsModuleInitialized() {
    return !FlowManager::IsInstanceNull();
}

bool FlowInitializer::HasEnoughFreeSpace() const {
    std::int64_t required = Settings->GetRequiredFreeSpace();
    if (required < 0) return true;
    auto hardware = CoreServices::Get<Hardware::IHardwareService>();
    if (!hardware) throw Engine::ArgumentNullError("service");
    auto storage = hardware->GetDevice<Hardware::IStorage>();
    return storage && storage->GetAvailableFreeSpace() >= required;
}

bool FlowInitializer::ShowInsufficientFreeSpaceDialog() {
    auto platform = CoreServices::Get<IPlatformService>();
    auto dialog = platform ? platform->CreateNativeDialog() : nullptr;
    if (!dialog) return false;
    dialog->SetMessage(Settings->GetStorageErrorMessageKey());
    dialog->SetTitle(Settings->GetStorageErrorTitleKey());
    dialog->AddButton({0, Settings->GetStorageErrorButtonKey(), [this] { OnFailure(); }});
    dialog->Show();
    return true;
}

void FlowPostInitializationAction::Invoke() {
    if (!FlowManager::IsInstanceNull())
        FlowManager::GetInstance().LaunchFromScene(Engine::Scenes::GetActive());
}

}  // namespace Vexly::Flow::Initialization
