#pragma once

#include "engine/base/Event.h"
#include "engine/video/VideoPlayer.h"

namespace Vexly::Videos::Output::Audio {

/// Where a video's sound goes. The player tells it what happens to the video.
class AudioTarget : public Engine::Component {
public:
    /// Tells the player that settings of this target have changed.
    Engine::Event<AudioTarget&> Modified;

    void Fields(Engine::FieldVisitor& f) override;

    float GetVolume() const { return _volume; }
    void NotifyModified() { Modified(*this); }

    virtual Engine::VideoAudioMode GetOutputMode() const = 0;
    virtual void OnPlaybackStarted() {}
    virtual void OnPlaybackPaused() {}
    virtual void OnPlaybackResumed() {}
    virtual void OnPlaybackStopped() {}
    virtual void OnPlaybackEnded() {}
    /// From 0 to 1.
    virtual void OnPlaybackPositionModified(float /*ratio*/) {}

private:
    float _volume = 1;
};

/// The video is as loud as the source, whose own clip sounds beside it.
class AudioSourceTarget : public AudioTarget {
public:
    void Fields(Engine::FieldVisitor& f) override;

    virtual Engine::AudioSource* GetAudioSource() const { return _audioSource.Get(); }
    void SetAudioSource(Engine::AudioSource* source) { _audioSource = source; }

    Engine::VideoAudioMode GetOutputMode() const override { return Engine::VideoAudioMode::AudioSource; }
    void OnPlaybackStarted() override;
    void OnPlaybackPaused() override;
    void OnPlaybackResumed() override;
    void OnPlaybackStopped() override;
    void OnPlaybackEnded() override { OnPlaybackStopped(); }
    void OnPlaybackPositionModified(float ratio) override;

private:
    Engine::Ref<Engine::AudioSource> _audioSource;
};

/// The game's own source for videos.
class AudioManagerTarget : public AudioSourceTarget {
public:
    Engine::AudioSource* GetAudioSource() const override;
};

class AudioDeviceTarget : public AudioTarget {
public:
    Engine::VideoAudioMode GetOutputMode() const override { return Engine::VideoAudioMode::Direct; }
};

}  // namespace Vexly::Videos::Output::Audio
