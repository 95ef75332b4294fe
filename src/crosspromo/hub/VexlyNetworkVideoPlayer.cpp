/*
 * Plays an app's film in a loop on the screen that PlayerScreenLoader holds. OnCreated brings that
 * screen under the loader and hides the content; ShowVideoAd shows the content, builds a film
 * resource and asks the player to prepare it. Playing starts only in OnPrepared, while a failure
 * ends in OnFailed. Pause, Resume and StopVideoPlayback look the player up anew and do nothing
 * without one.
 */
#include "crosspromo/hub/VexlyNetworkVideoPlayer.h"

#include "core/debugging/Devevid.h"

namespace Vexly::VexlyNetwork::Hub {

using Debugging::Devevid;

void PlayerScreenLoader::Setup() {
    if (!_currentScreen) return Devevid::LogException("PlayerScreenLoader", "Player screen is null");
    Engine::Transform& screen = _currentScreen->GetTransform();
    _currentScreen->GetObject().SetParent(&GetObject());
    screen.SetLocalScale({1, 1, 1});
    screen.SetLocalPosition({1, 1, 1});
}

void VexlyNetworkVideoPlayer::Fields(Engine::FieldVisitor& f) {
    f("m_Content", _content);
    f("m_Screen", _screen);
    f.Operation("StopVideoPlayback", this, &VexlyNetworkVideoPlayer::StopVideoPlayback);
    f.Operation("ClosePlayer", this, &VexlyNetworkVideoPlayer::ClosePlayer);
}

void VexlyNetworkVideoPlayer::OnCreated() {
    if (_screen) _screen->Setup();
    if (_content) _content->SetActive(false);
}

void VexlyNetworkVideoPlayer::OnDestroyed() {
    // ShowVideoAd made this resource with CreateAsset, so it goes together with its owner.
    Engine::Destroy(_film);
}

Videos::VexlyVideoPlayer* VexlyNetworkVideoPlayer::GetPlayer() const {
    // Loader, screen and player may each be missing; the result is then null.
    const UIScreen* screen = _screen ? _screen->GetPlayableScreen() : nullptr;
    return screen ? screen->GetVideoPlayer() : nullptr;
}

void VexlyNetworkVideoPlayer::ShowVideoAd(const Engine::Path& film) {
    auto* player = GetPlayer();
    if (!player || film.empty())
        return Devevid::LogError("VexlyNetworkVideoPlayer", "No video or ad available");
    if (_content) _content->SetActive(true);
    _film = Engine::CreateAsset<Videos::Assets::VideoResource>();
    _film->Source = Engine::VideoSource::Url;
    _film->Url = film.string();
    _film->IsLooping = true;
    // Both handlers are in place before Prepare, which may answer at once.
    player->PrepareCompleted.AddOnce(this, &VexlyNetworkVideoPlayer::OnPrepared);
    player->ErrorReceived.AddOnce(this, &VexlyNetworkVideoPlayer::OnFailed);
    player->Prepare(_film.Get());
}

/// The file would fail each time. Without it, the next download brings a new one.
void VexlyNetworkVideoPlayer::OnFailed(Videos::Assets::VideoResource* film, Videos::VideoPlayerErrorType) {
    // Url holds the path that ShowVideoAd was given, so it names the file to delete.
    if (film) Engine::Files::Delete(film->Url);
}

void VexlyNetworkVideoPlayer::Pause() {
    if (auto* player = GetPlayer()) player->Pause();
}

void VexlyNetworkVideoPlayer::Resume() {
    auto* player = GetPlayer();
    // Only a paused player goes on; a film that was stopped isn't started by this.
    if (player && player->IsPaused()) player->Resume();
}

void VexlyNetworkVideoPlayer::StopVideoPlayback() {
    if (auto* player = GetPlayer()) player->Stop();
}

void VexlyNetworkVideoPlayer::ClosePlayer() {
    StopVideoPlayback();
    if (_content) _content->SetActive(false);
}

}  // namespace Vexly::VexlyNetwork::Hub
