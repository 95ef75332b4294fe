#include "video_device/platforms/AndroidApplicationService.h"

#include "engine/base/Try.h"
#include "engine/device/Application.h"
#include "engine/device/Bridge.h"

namespace Vexly::Platforms::Android::Applications {

namespace Application = Engine::Application;
namespace Bridge = Engine::Bridge;

bool AndroidStreamingAssets::FileExists(const std::string& uri) const {
    if (uri.empty()) throw Engine::ArgumentNullError("uri");
    bool exists = false;
    Engine::Try("AndroidStreamingAssets", [&] {
        constexpr const char* plugin = "com.vexly.platforms.android.AndroidStreamingAssets";
        exists = Bridge::CallStatic(plugin, "fileExists", {uri}).Get<bool>();
    });
    return exists;
}

std::string AndroidApplicationService::GetRevision() const {
    int code = Bridge::GetStatic(Application::Identifier + ".BuildConfig", "VERSION_CODE").Get<int>();
    return std::to_string(std::max(code, 0));
}

std::string AndroidApplicationService::GetVersion() const {
    return Application::Version;
}

std::string AndroidApplicationService::GetName() const {
    return Application::Name;
}

}  // namespace Vexly::Platforms::Android::Applications
