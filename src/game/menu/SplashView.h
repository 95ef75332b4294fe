#pragma once

#include "video_device/videos/legacy/VideoView.h"

namespace Vexly::Gameplay {

/// The first screen. It shows how the animals come together on the globe.
class SplashView : public Videos::Legacy::VideoView {
public:
    static constexpr const char* IS_FIRST_LAUNCH = "NB_OF_LAUNCH";

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewClosed() override;
    void OnDisabled() override;

private:
    void LogIntro();

    bool m_IsIntroLogged = false;
};

}  // namespace Vexly::Gameplay
