#pragma once

namespace Vexly::LocalisationAudio {

/// Makes this layer's components and settings assets known to content.
void RegisterLocalisationAudioTypes();

/// What this layer has to do around the program's first scene. Once for each process.
void RegisterLocalisationAudioHooks();

}  // namespace Vexly::LocalisationAudio
