#pragma once

#include "engine/files/Files.h"
#include "video_device/videos/views/VexlyVideoPlayer.h"

namespace Vexly::VexlyNetwork::Hub {

/// Shows an app's film again and again, for as long as the popup is open.
class VexlyNetworkVideoPlayer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnDestroyed() override;

    void ShowVideoAd(const Engine::Path& film);
    void Pause();
    void Resume();

private:
    void OnPrepared(Videos::Assets::VideoResource* film) { _player->Play(film); }

    Engine::Ref<Videos::VexlyVideoPlayer> _player;
    Engine::Ref<Videos::Assets::VideoResource> _film;
};

}  // namespace Vexly::VexlyNetwork::Hub
