#pragma once

#include "crosspromo/hub/MoreVexlyView.h"
#include "crosspromo/hub/VexlyNetworkVideoPlayer.h"

namespace Vexly::VexlyNetwork::Hub::Services {

/// Promotes one app with a large picture or film.
class MoreVexlyCreativeView : public MoreVexlyView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void CacheAd(const CachedAdPtr& ad) override;
    void CreateLayout() override;
    int GetCloseButtonTimer() const override { return IsFilm() ? GetAd()->Entry.CloseButtonTimer : 0; }
    bool ShouldTurnOffInGameCameras() const override { return IsFilm(); }
    bool ShouldTurnOffVexlyBranding() const override {
        return GetAd()->App && GetAd()->App->HideVevidBranding;
    }

private:
    using Request = Downloads::Requests::ContentProvider::Request;

    bool IsFilm() const { return _videoPlayer.Get() != nullptr; }
    const std::string& GetAddress() const;
    bool IsMine(const Request& request) const;
    void StopListening();
    void OnDownloadCompleted(const Request& request);
    void OnDownloadFailed(const Request& request);
    void Fail();

    void AdjustBoard() const;
    void ShowApp();
    void ShowWaysOut();
    void OnAppTapped(const IconMetadata& metadata);
    void PauseFilm();
    void ResumeFilm();

    /// With its icon: without one nobody could tell which app it is, and the gate would have nothing to show.
    IconMetadata _app;
    Engine::Ref<UIIcon> _icon;
    Engine::Ref<UIIcon> _logo;
    Engine::Ref<Engine::SceneObject> _downloadButton;
    /// The picture itself leads to the app, too.
    Engine::Ref<UI::VUIButton> _creativeButton;
    /// Only one of these two is shown.
    Engine::Ref<UI::VUIImage> _staticImage;
    Engine::Ref<VexlyNetworkVideoPlayer> _videoPlayer;
    /// How much higher the popup's board is with this view; for layouts that have one.
    float _contentScreenOffPosition = 0;
};

}  // namespace Vexly::VexlyNetwork::Hub::Services
