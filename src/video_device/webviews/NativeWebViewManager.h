#pragma once

#include <map>
#include <optional>
#include <vector>

#include "core/patterns/SingletonComponent.h"
#include "engine/canvas/EventSystem.h"
#include "video_device/webviews/NativeWebViewConfiguration.h"
#include "video_device/webviews/NativeWebViewOption.h"
#include "video_device/webviews/NativeWebViewWorker.h"

namespace Vexly::WebViews {

/// What the device tells of a page.
enum class NativeWebViewCallbackKey { Close, Timeout, PageLoad };
constexpr auto EnumNames(NativeWebViewCallbackKey) {
    using enum NativeWebViewCallbackKey;
    return std::to_array<Engine::EnumName<NativeWebViewCallbackKey>>(
        {{Close, "Close"}, {Timeout, "Timeout"}, {PageLoad, "PageLoad"}});
}

struct NativeWebViewTelemetry {
    /// Opening exactly this page is reported.
    static inline std::string PrivacyPolicyUrl;
};

/// Shows web pages over the game, which takes no input from its canvases meanwhile, and from one finger only:
///     manager.OpenNativeWebView(url, pass, {NativeWebViewOption::OnClose(GoOn)});
class NativeWebViewManager : public Patterns::Singleton::SingletonComponent<NativeWebViewManager> {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// Until a page is closed, another one with a callback of the same kind is an ArgumentError.
    void OpenNativeWebView(const std::string& url, const Engine::ExitPass& pass,
                           const std::vector<NativeWebViewOption>& options = {});
    static void NativeWebViewShowView(const std::string& url, const Engine::ExitPass& pass) {
        GetInstance().OpenNativeWebView(url, pass);
    }
    void CloseNativeWebView();

    // Straight to the device's web view.

    static void OpenUrlInNativeWebView(const std::string& url, const Engine::ExitPass& pass) {
        Worker::OpenURL(url, pass);
    }
    static std::string GetCurrentURL() { return Worker::GetCurrentURL(); }
    static void SetupDomainWhitelist(const std::string& csv) { Worker::SetupDomainWhitelist(csv); }
    static void SetupDomainBlacklist(const std::string& csv) { Worker::SetupDomainBlacklist(csv); }
    static void SetupPageLoadJavascript(const std::string& source) {
        Worker::SetupPageLoadJavascript(source);
    }
    static void SetupAllowScrolling(bool isAllowed) { Worker::SetupAllowScrolling(isAllowed); }
    static void SetupAllowZooming(bool isAllowed) { Worker::SetupAllowZooming(isAllowed); }

    // The device calls these by name.

    /// With the name of a NativeWebViewCallbackKey; others are ignored.
    void HandleWebViewCallback(const std::string& callbackName);
    void CloseCurrentWebView(const std::string& /*message*/) { CloseNativeWebView(); }

protected:
    void Initialize() override;

private:
    using Callback = NativeWebViewOption::Callback;
    using Worker = Android::NativeWebViewWorker;

    void Apply(const NativeWebViewOption& option);
    void Register(NativeWebViewOptionType type, const Callback& callback);
    void Invoke(NativeWebViewOptionType type);
    void PassDomains() const;
    void HoldInput();
    void ReleaseInput();

    Engine::Ref<NativeWebViewConfiguration> _configuration;
    /// Those of the page that is open.
    std::map<NativeWebViewOptionType, Callback> _callbacks;
    Engine::Ref<Engine::EventSystem> _currentDisabledBehaviour;
    /// What the setting was before the page was opened.
    std::optional<bool> _isMultiTouchEnabled;
};

}  // namespace Vexly::WebViews
