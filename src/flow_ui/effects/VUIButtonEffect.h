#pragma once

#include "engine/objects/Fields.h"
#include "flow_ui/effects/VUIConfiguration.h"
#include "flow_ui/widgets/IVUIButton.h"

namespace Vexly::UI {

/// Does something when the button beside it is used. The configuration may change what, by the effect's id.
class VUIButtonEffect : public Engine::Component {
public:
    using IVUIButton = Interfaces::IVUIButton;
    using VexlyUIConfiguration = Configurations::VexlyUIConfiguration;

    std::string ConfigID;

    void Fields(Engine::FieldVisitor& f) override { f("ConfigID", ConfigID); }
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    IVUIButton* GetButton() const { return _button.Get(); }

    // Reactions, for effects to override.

    virtual void OnButtonDeselected(IVUIButton& /*button*/) {}
    virtual void OnButtonPressed(IVUIButton& /*button*/) {}
    virtual void OnButtonReleased(IVUIButton& /*button*/) {}
    virtual void OnButtonSelected(IVUIButton& /*button*/) {}
    /// At creation, too, and even while the effect is disabled.
    virtual void OnConfigurationUpdated(const VexlyUIConfiguration& /*configuration*/) {}

private:
    Engine::Ref<IVUIButton> _button;
};

}  // namespace Vexly::UI
