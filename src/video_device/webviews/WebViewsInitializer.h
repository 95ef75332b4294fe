#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::WebViews::Initialization {

/// The module's place in the start-up. Its manager is made when the first page is opened.
class WebViewsInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override { OnSuccess(); }
    bool IsModuleInitialized() override { return true; }
};

}  // namespace Vexly::WebViews::Initialization
