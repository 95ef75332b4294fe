#pragma once

#include "core/patterns/Observer.h"
#include "crosspromo/hub/UIIcon.h"
#include "online/downloads/ContentProvider.h"

namespace Vexly::VexlyNetwork::Hub::Services {

/// A part of the hub's popup. It brings what it shows while the popup is still hidden, says whether that
/// worked, and lays itself out when the popup is shown.
class MoreVexlyView : public Patterns::Observer::SubjectObserver {
public:
    Engine::Event<const IconMetadata&> ButtonTapped;
    /// Both may come within CacheAd.
    Engine::Event<> OnCachedAdSuccess;
    Engine::Event<> OnCachedAdFailed;

    /// The latest picture or film that didn't lie on the device already.
    static inline Downloads::Requests::ContentProvider::Request LastDownloadRequest;

    virtual void CacheAd(const CachedAdPtr& ad) { _ad = ad; }
    virtual void CreateLayout() {}
    /// Seconds until the popup can be closed.
    virtual int GetCloseButtonTimer() const { return 0; }
    /// For what moves all over the screen.
    virtual bool ShouldTurnOffInGameCameras() const { return false; }
    virtual bool ShouldTurnOffVexlyBranding() const { return false; }

    const CachedAdPtr& GetAd() const { return _ad; }

protected:
    /// With its icon, if that was downloaded.
    static IconMetadata Describe(AppMetadata& app, int position);

private:
    CachedAdPtr _ad;
};

/// All apps of a campaign side by side.
class MoreVexlyHubIcons : public MoreVexlyView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    /// The icons were downloaded when the program started.
    void CacheAd(const CachedAdPtr& ad) override;
    void CreateLayout() override;

private:
    void AddIcon(AppMetadata& app, int position);

    Engine::Ref<UIIcon> _template;
    Engine::Ref<Engine::SceneObject> _iconsContainer;
};

}  // namespace Vexly::VexlyNetwork::Hub::Services
