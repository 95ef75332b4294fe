/*
 * Adds one to a saved total, which begins at 0, whenever the period runs out, then restarts it.
 */
#include "ads/timing/PlayTimeTracker.h"

#include "core/saving/SaveManager.h"

namespace Vexly::Advertisements::Utilities {

void PlayTimeTracker::OnTimeOut() {
    auto& saved = Saving::SaveManager::GetInstance();
    saved.Save(TOTAL_PLAY_TIME, saved.Load(TOTAL_PLAY_TIME, 0) + 1);
    Restart();
}

}  // namespace Vexly::Advertisements::Utilities
