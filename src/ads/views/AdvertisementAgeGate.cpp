/*
 * Hides its own parts when created, then saves the gate as passed and triggers the next view's
 * action once the flow is free.
 */
#include "ads/views/AdvertisementAgeGate.h"

#include "ads/helper/AdvertisementHelper.h"
#include "ads/views/AdvertisementWarningView.h"
#include "core/saving/SaveManager.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Advertising::Views {

void AdvertisementAgeGate::Fields(Engine::FieldVisitor& f) {
    BirthYearAgeGateView::Fields(f);
    f("m_AgeGateObject", m_AgeGateObject);
    f("m_MessageBox", m_MessageBox);
}

void AdvertisementAgeGate::OnCreated() {
    BirthYearAgeGateView::OnCreated();
    // Called only because it counts the attempt.
    Helpers::AdvertisementHelper::ShouldShowAdvertisementWarning();
    // Content may leave either reference empty.
    for (const auto& part : {m_AgeGateObject, m_MessageBox}) {
        if (part) part->SetActive(false);
    }
}

void AdvertisementAgeGate::OnAfterFrame() {
    // Nothing is saved while the flow is busy; a later frame tries again.
    if (Flow::FlowManager::GetInstance().IsBusy()) return;
    Saving::SaveManager::GetInstance().Save(AdvertisementWarningView::PASSED_AGEGATE_KEY, true);
    Flow::FlowManager::GetInstance().TriggerAction(GetNextViewKey());
}

}  // namespace Vexly::Advertising::Views
