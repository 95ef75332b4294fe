/*
 * Notes in the save that a launch has taken place, and reports whether the intro was skipped.
 * Closing and disabling both end in LogIntro, whose flag lets one report through.
 */
#include "game/menu/SplashView.h"

#include <utility>

#include "core/saving/SaveManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Gameplay {

using Videos::Legacy::NativeMoviePlayer;

void SplashView::OnViewLoaded(const Engine::TablePtr& parameters) {
    VideoView::OnViewLoaded(parameters);
    Saving::SaveManager::GetInstance().Save(IS_FIRST_LAUNCH, false);
}

void SplashView::OnViewClosed() {
    VideoView::OnViewClosed();
    LogIntro();
}

/// The movie's end leads past this screen, which then goes away without being closed.
void SplashView::OnDisabled() {
    LogIntro();
}

void SplashView::LogIntro() {
    // The exchange returns the old flag: false on the first call, which reports, and true on later
    // ones.
    if (std::exchange(m_IsIntroLogged, true)) return;
    Telemetry::Intro_Vexly(NativeMoviePlayer::LastMovieSkipped ? GameConstants::INTRO_SKIPPED
                                                               : GameConstants::INTRO_NOT_SKIPPED);
}

}  // namespace Vexly::Gameplay
