/*
 * Makes the player's type known and adds a loader for .mp4 and .webm files, which opens a film
 * just long enough to note its length and sound tracks.
 */
#include "engine/video/Video.h"

#include "engine/content/Resources.h"
#include "engine/objects/Types.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"

namespace Engine {

std::shared_ptr<VideoClip> ReadVideoClip(const Path& file) {
    FilmPictures film({file});
    return std::make_shared<VideoClip>(VideoClip{file.stem(), file, film.GetLength(), film.GetSoundTracks()});
}

void RegisterVideoTypes() {
    Types::Register<VideoPlayer>();
    Resources::AddLoader(typeid(VideoClip), {".mp4", ".webm"}, ReadVideoClip);
}

}  // namespace Engine
