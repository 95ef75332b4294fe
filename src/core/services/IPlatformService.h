#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "core/projects/Version.h"
#include "engine/device/ExitPass.h"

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

/// The system's sign that something takes a while. Each system has its own ways to use it.
class INativeSpinner {
public:
    virtual ~INativeSpinner() = default;
};

class IUriHandler {
public:
    virtual ~IUriHandler() = default;
    /// In the browser, or in the program that this kind of address belongs to.
    virtual void Open(const std::string& uri, const Engine::ExitPass& pass) = 0;
};

/// What the operating system offers. The platforms module registers one.
class IPlatformService {
public:
    virtual ~IPlatformService() = default;
    virtual IUriHandler& GetUriHandler() = 0;
    /// Of the operating system; none where it names itself otherwise, also by a single number.
    virtual std::optional<Projects::Version> GetVersion() const = 0;
    /// Whether the device has the program with this identifier.
    virtual bool IsInstalled(const std::string& id) const = 0;
    virtual std::shared_ptr<INativeDialog> CreateNativeDialog() = 0;
};

}  // namespace Vexly::Platforms
