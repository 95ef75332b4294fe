#include "online/analytics/AndroidAppSecurity.h"

#include "engine/base/Try.h"
#include "engine/device/Bridge.h"

namespace Vexly::Analytics::Android {

std::vector<std::string> AndroidAppSecurity::GetInstalledPackages() {
    std::vector<std::string> packages;
    Engine::Try("The list of installed programs", [&] {
        const Engine::Value names =
            Engine::Bridge::CallStatic("com.vexly.analytics.AndroidAppSecurity", "getInstalledPackageNames");
        for (const Engine::Value& name : *names.Get<Engine::ListPtr>())
            packages.push_back(name.Get<std::string>());
    });
    return packages;
}

}  // namespace Vexly::Analytics::Android
