/*
 * Puts questions about folders, permissions and files to Android through the engine's bridge. Each
 * question runs inside Ask, which turns a std::exception into a log entry and an empty answer.
 * GetInternalFilesPath builds on such an answer and throws when there is no data directory.
 */
#include "core/saving/AndroidFileStorage.h"

#include "core/debugging/Devevid.h"
#include "engine/device/Bridge.h"

namespace Vexly::Saving::Android {

using Engine::Bridge::CallStatic;

namespace {

constexpr std::string_view FileStorageClass = "com.vexly.saving.AndroidFileStorage";

template <class Answer, class Question>
Answer Ask(Question question) {
    try {
        return question();
    } catch (const std::exception& error) {
        Debugging::Devevid::LogException("AndroidFileStorage",
                                         std::string("The device's storage: ") + error.what());
        // An empty Answer is false for a bool and no value for an optional, so callers can't tell
        // a failed question from a plain no.
        return {};
    }
}

std::optional<Engine::Path> AskForPath(std::string_view method) {
    // The call, Get and the conversion to a Path all run inside the question, so an exception from
    // any of them is caught.
    return Ask<std::optional<Engine::Path>>(
        [&] { return Engine::Path(CallStatic(FileStorageClass, method).Get<std::string>()); });
}

}  // namespace

bool AndroidFileStorage::IsPermissionGranted(std::string_view name) {
    // Android's PERMISSION_GRANTED is 0; a refusal is -1.
    constexpr int granted = 0;
    return Ask<bool>([&] {
        return CallStatic("androidx.core.content.ContextCompat", "checkSelfPermission",
                          {Engine::Bridge::GetActivity(), name})
                   .Get<int>() == granted;
    });
}

std::optional<Engine::Path> AndroidFileStorage::GetDataDirectoryPath() {
    return Ask<std::optional<Engine::Path>>([] {
        auto info = Engine::Bridge::GetActivity().Call("getApplicationInfo").Get<Engine::BridgeObject>();
        return Engine::Path(info.GetField("dataDir").Get<std::string>());
    });
}

Engine::Path AndroidFileStorage::GetInternalFilesPath() {
    auto folder = GetDataDirectoryPath();
    if (!folder) throw Engine::ArgumentNullError("path1");
    return *folder / "files";
}

std::optional<Engine::Path> AndroidFileStorage::GetExternalFilesPath() {
    return AskForPath("getExternalFilesDir");
}

std::optional<Engine::Path> AndroidFileStorage::GetPreferredFilesPath() {
    return AskForPath("getFilesDir");
}

bool AndroidFileStorage::FileExists(const Engine::Path& path) {
    return Ask<bool>(
        [&] { return Engine::Bridge::Create("java.io.File", {path.string()}).Call("exists").Get<bool>(); });
}

}  // namespace Vexly::Saving::Android
