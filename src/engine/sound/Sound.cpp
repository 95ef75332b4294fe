#include "engine/sound/Sound.h"

#include "engine/content/Resources.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundFiles.h"

namespace Engine {

void RegisterSoundTypes() {
    Types::Register<AudioSource>();
    Resources::AddLoader(typeid(AudioClip), {".wav", ".ogg", ".mp3"}, ReadSoundFile);
}

}  // namespace Engine
