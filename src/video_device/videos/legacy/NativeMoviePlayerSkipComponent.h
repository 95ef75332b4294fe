#pragma once

#include "video_device/videos/legacy/NativeMoviePlayerComponent.h"

namespace Vexly::Videos::Legacy {

/// With a button that skips the movie.
class NativeMoviePlayerSkipComponent : public NativeMoviePlayerComponent {
public:
    /// Seconds until the movie can be skipped.
    float SkipTimer = 0;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
    bool OnTapped(const TouchInput::TouchEvent& touchEvent) override;

    void Skip() const;

private:
    bool IsSkippedByTap() const;

    Engine::Ref<Engine::Transform> _landscapeButtonAnchor;
    Engine::Ref<Engine::Transform> _portraitButtonAnchor;
};

}  // namespace Vexly::Videos::Legacy
