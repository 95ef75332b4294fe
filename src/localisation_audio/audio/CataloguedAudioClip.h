#pragma once

#include <memory>
#include <string>

#include "engine/sound/AudioClip.h"

namespace Vexly::Audio {

/// A narrator's line out of the asset catalogue, which keeps it as long as this object does.
class CataloguedAudioClip {
public:
    CataloguedAudioClip() = default;
    CataloguedAudioClip(const CataloguedAudioClip&) = delete;
    CataloguedAudioClip& operator=(const CataloguedAudioClip&) = delete;
    ~CataloguedAudioClip() { Unload(); }

    /// False, with a line in the log, when the catalogue has no such clip.
    bool Load(const std::string& path);
    void Unload();

    /// None unless it is loaded.
    const std::shared_ptr<Engine::AudioClip>& GetAudio() const { return _audio; }
    const std::string& GetPath() const { return _path; }

private:
    std::shared_ptr<Engine::AudioClip> _audio;
    std::string _path;
};

}  // namespace Vexly::Audio
