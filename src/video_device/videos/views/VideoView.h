#pragma once

#include "flow_ui/flow/View.h"
#include "video_device/videos/assets/VideoResource.h"

namespace Vexly::Videos::Views {

/// A place in the flow at which a video plays, on a screen of its own, before the game goes on.
class VideoView : public Flow::View {
public:
    struct FlowParameterKeys {
        static constexpr const char* FlowActionOnClosed = "FLOW_ACTION_ON_CLOSED";
    };

    Engine::Ref<Assets::VideoResource> Resource;
    /// How the game goes on.
    std::string FlowActionOnClosed;

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    void OnViewClosed() override;

    void Play(Assets::VideoResource& resource);
    virtual void OnVideoCompleted(Assets::VideoResource*) { TriggerFlowActionOnClosed(); }
    virtual void OnVideoSkipped(Assets::VideoResource*) { TriggerFlowActionOnClosed(); }

private:
    void TriggerFlowActionOnClosed() const;
};

}  // namespace Vexly::Videos::Views
