#pragma once

#include "flow_ui/flow/View.h"
#include "video_device/videos/legacy/VideoResource.h"

namespace Vexly::Videos::Legacy {

/// A screen that plays its movie as soon as it opens.
class VideoView : public Flow::View {
public:
    static constexpr const char* VideoResourceKey = "VIDEO_RESOURCE";

    Engine::Ref<Assets::VideoResource> VideoResource;

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    void OnViewClosed() override;

    /// Without a movie, it goes on at once.
    virtual void Play(Assets::VideoResource* resource);

private:
    void LogFirstView() const;
};

}  // namespace Vexly::Videos::Legacy
