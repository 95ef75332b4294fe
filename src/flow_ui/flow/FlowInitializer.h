#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "core/initialization/ScriptableAction.h"
#include "core/services/IPlatformService.h"
#include "flow_ui/flow/FlowSettings.h"

namespace Vexly::Flow::Initialization {

/// Prepares the screen flow, and makes sure that the device has room for the game.
class FlowInitializer : public Vexly::Initialization::ModuleInitializer<FlowSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;

private:
    bool HasEnoughFreeSpace() const;
    /// False when the device can't show one.
    bool ShowInsufficientFreeSpaceDialog();

    std::shared_ptr<Platforms::INativeDialog> _dialog;
};

/// Opens the first view once everything else has started.
class FlowPostInitializationAction : public Vexly::Initialization::ScriptableAction {
public:
    void Invoke() override;
};

}  // namespace Vexly::Flow::Initialization
