#include "crosspromo/apps/AppCycle.h"

#include "core/extensions/EnumExtensions.h"
#include "core/saving/SaveManager.h"

namespace Vexly::VexlyNetwork::Hub {

using Saving::SaveManager;

VexlyNetworkHubCycle::eType VexlyNetworkHubCycle::CycleType(std::string_view type) {
    return Vexly::Extensions::ParseEnum<eType>(type, true).value_or(eType::NoCycle);
}

void AppCycle::Load(int appCount) {
    using enum VexlyNetworkHubCycle::eType;
    if (Type == NoCycle) Index = 0;
    if (Type == ResumeCycle) Index = SaveManager::GetInstance().Load(SaveKey, Index);
    if (Index < 0 || Index >= appCount) Index = 0;
}

void AppCycle::Save() const {
    SaveManager::GetInstance().Save(SaveKey, Index);
}

}  // namespace Vexly::VexlyNetwork::Hub
