#pragma once

#include "ads/legacygates/LegacyAgeGateViews.h"

namespace Vexly::Advertising::Views {

/// A gate that lets everybody through.
class AdvertisementAgeGate : public AgeGates::Legacy::Views::BirthYearAgeGateView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    /// A busy flow would remember the repeats, and lead away from the next screens, too.
    void OnAfterFrame() override;

protected:
    virtual std::string GetNextViewKey() const { return "GO_TO_MAIN_MENU"; }

private:
    Engine::Ref<Engine::SceneObject> m_AgeGateObject;
    Engine::Ref<Engine::SceneObject> m_MessageBox;
};

}  // namespace Vexly::Advertising::Views
