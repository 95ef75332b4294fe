#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Vexly::Platforms {

struct NativeDialogButton {
    /// Its place among the buttons.
    int Index = 0;
    std::string Text;
    std::function<void()> Action;
};

/// A message box of the system.
class INativeDialog {
public:
    virtual ~INativeDialog() = default;
    virtual void SetMessage(const std::string& text) = 0;
    virtual void SetTitle(const std::string& text) = 0;
    virtual void AddButton(NativeDialogButton button) = 0;
    virtual void Show() = 0;
};

/// What the operating system offers. The platforms module registers one.
class IPlatformService {
public:
    virtual ~IPlatformService() = default;
    virtual std::shared_ptr<INativeDialog> CreateNativeDialog() = 0;
};

}  // namespace Vexly::Platforms
