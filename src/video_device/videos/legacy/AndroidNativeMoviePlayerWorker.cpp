/*
 * Drives one Java movie player that the whole program shares. Settings are static: they are
 * remembered here for reading back and sent over the bridge when set. The getters never ask the
 * player, so their answers hold only while changes go through these setters.
 */
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Videos::Legacy {

const Engine::BridgeObject& AndroidNativeMoviePlayerWorker::GetPlayer() {
    // Created at the first call and then kept, so all settings and movies reach the same Java
    // object.
    static const Engine::BridgeObject player = Engine::Bridge::Create(JavaClassName);
    return player;
}

void AndroidNativeMoviePlayerWorker::Setting::Set(bool value) {
    _value = value;
    // The variable travels as its position in the enumeration, SkipEnabled as 0, so inserting or
    // reordering entries would make the player change a different one.
    GetPlayer().Call("SetBooleanVariable", {static_cast<int>(_variable), value});
}

void AndroidNativeMoviePlayerWorker::SetSkipDelay(float seconds) {
    s_skipDelay = seconds;
    // The player takes whole milliseconds: 1.5 seconds become 1500, and a remaining fraction is
    // cut off.
    GetPlayer().Call("SetDelayValue", {static_cast<int>(seconds * 1000)});
}

void AndroidNativeMoviePlayerWorker::SetVolume(float volume) {
    s_volume = volume;
    GetPlayer().Call("SetVolume", {volume});
}

void AndroidNativeMoviePlayerWorker::SetShowWatermark(bool isShown) {
    s_showWatermark = isShown;
    Debugging::Devevid::Log("AndroidNativeMoviePlayerWorker",
                            "NativeMoviePlayerWorker_Android: SetShowWatermark is not implmented!");
}

void AndroidNativeMoviePlayerWorker::Play(const std::string& videoPath, const std::string& audioPath,
                                          const std::string& sceneNodeName) {
    // The receiver's name, scale and volume go ahead of the movie, so they are in place when it
    // starts. ScaleType is a plain field without a setter, which is why it is sent here.
    GetPlayer().Call("SetEngineObjectName", {sceneNodeName});
    GetPlayer().Call("SetScale", {static_cast<int>(ScaleType)});
    GetPlayer().Call("SetVolume", {s_volume});
    GetPlayer().Call("PlayFromAsset", {videoPath, audioPath});
}

void AndroidNativeMoviePlayerWorker::PlayURL(const std::string& url, const std::string& sceneNodeName) {
    GetPlayer().Call("SetEngineObjectName", {sceneNodeName});
    GetPlayer().Call("PlayURL", {url});
    GetPlayer().Call("SetVolume", {s_volume});
}

bool AndroidNativeMoviePlayerWorker::AssetExists(const std::string& path) {
    return GetPlayer().Call("AssetExists", {path}).Get<bool>();
}

}  // namespace Vexly::Videos::Legacy
