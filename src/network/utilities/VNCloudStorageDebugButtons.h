#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"

namespace Vexly::VexlyNetwork {

/// A button in the lower left corner, by which testers ask for another cloud account. As long as the save
/// manager keeps none of its own, nothing but the dialog follows.
class VNCloudStorageDebugButtons : public Engine::Component {
public:
    static constexpr float BUTTON_WIDTH = 200;
    static constexpr float BUTTON_HEIGHT = 50;

    void Fields(Engine::FieldVisitor& f) override { f("m_ShowOnProdBuild", m_ShowOnProdBuild); }
    void OnDrawGui() override;

private:
    static void ResetCloudAccount();

    bool m_ShowOnProdBuild = false;
};

}  // namespace Vexly::VexlyNetwork
