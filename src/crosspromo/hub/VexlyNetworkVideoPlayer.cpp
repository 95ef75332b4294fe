#include "crosspromo/hub/VexlyNetworkVideoPlayer.h"

#include "core/debugging/Devevid.h"

namespace Vexly::VexlyNetwork::Hub {

void VexlyNetworkVideoPlayer::Fields(Engine::FieldVisitor& f) {
    f("m_VideoPlayer", _player);
}

void VexlyNetworkVideoPlayer::OnDestroyed() {
    Engine::Destroy(_film);
}

void VexlyNetworkVideoPlayer::ShowVideoAd(const Engine::Path& film) {
    if (!_player || film.empty()) return Debugging::Devevid::LogError("No video or ad available");
    _film = Engine::CreateAsset<Videos::Assets::VideoResource>();
    _film->Source = Engine::VideoSource::Url;
    _film->Url = film.string();
    _film->IsLooping = true;
    _player->PrepareCompleted.AddOnce(this, &VexlyNetworkVideoPlayer::OnPrepared);
    _player->Prepare(_film.Get());
}

void VexlyNetworkVideoPlayer::Pause() {
    if (_player) _player->Pause();
}

void VexlyNetworkVideoPlayer::Resume() {
    if (_player && _player->IsPaused()) _player->Resume();
}

}  // namespace Vexly::VexlyNetwork::Hub
