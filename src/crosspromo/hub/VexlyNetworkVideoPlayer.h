#pragma once

#include "engine/files/Files.h"
#include "video_device/videos/views/VexlyVideoPlayer.h"

namespace Vexly::VexlyNetwork::Hub {

/// Shows films, with a player of its own.
class UIScreen : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_VideoPlayer", _videoPlayer); }
    Videos::VexlyVideoPlayer* GetVideoPlayer() const { return _videoPlayer.Get(); }

private:
    Engine::Ref<Videos::VexlyVideoPlayer> _videoPlayer;
};

/// The place of the popup's screen.
class PlayerScreenLoader : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_CurrentScreen", _currentScreen); }
    UIScreen* GetPlayableScreen() const { return _currentScreen.Get(); }
    /// Brings the screen here.
    void Setup();

private:
    Engine::Ref<UIScreen> _currentScreen;
};

/// Shows an app's film again and again, for as long as the popup is open.
class VexlyNetworkVideoPlayer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDestroyed() override;

    void ShowVideoAd(const Engine::Path& film);
    void Pause();
    void Resume();
    void StopVideoPlayback();
    /// Nothing is seen of it any more.
    void ClosePlayer();

private:
    Videos::VexlyVideoPlayer* GetPlayer() const;
    void OnPrepared(Videos::Assets::VideoResource* film) { GetPlayer()->Play(film); }
    void OnFailed(Videos::Assets::VideoResource* film, Videos::VideoPlayerErrorType);

    Engine::Ref<Engine::SceneObject> _content;
    Engine::Ref<PlayerScreenLoader> _screen;
    Engine::Ref<Videos::Assets::VideoResource> _film;
};

}  // namespace Vexly::VexlyNetwork::Hub
