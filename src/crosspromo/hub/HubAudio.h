#pragma once

#include "ads/configurations/AdConfig.h"

namespace Vexly::VexlyNetwork::Hub {

/// What the game lets be heard while the hub is open. Only what was paused here goes on afterwards.
class HubAudio {
public:
    /// Music and effects go on behind a still picture; the narrator never does.
    static void Pause(Advertising::AdConfig::AdType adType);
    static void Resume();
    /// A gate over the hub is for children who can't read, too. Whoever the hub interrupted stays silent.
    static void LetGateSpeak(bool canSpeak);

private:
    static inline bool s_isMusicPaused = false;
    static inline bool s_areEffectsPaused = false;
    static inline bool s_isNarratorPaused = false;
};

}  // namespace Vexly::VexlyNetwork::Hub
