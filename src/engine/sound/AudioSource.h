#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/Voice.h"

namespace Engine {

/// Plays a clip, and others over it. It sounds only while its object is active; a copy starts silent.
class AudioSource : public Component {
public:
    void Fields(FieldVisitor& f) override;

    std::shared_ptr<AudioClip> GetClip() const { return _clip; }
    /// A new clip ends the old one and stands at its start; one-shots go on.
    void SetClip(std::shared_ptr<AudioClip> clip);

    /// From 0 to 1; anything beyond counts as the nearer end.
    float GetVolume() const { return _volume; }
    void SetVolume(float volume);
    bool IsMuted() const { return _isMuted; }
    void SetMuted(bool isMuted);
    bool IsLooping() const { return _isLooping; }
    void SetLooping(bool isLooping);
    /// Times the clip's own speed.
    void SetPitch(float pitch);
    /// Plays whenever it becomes active.
    void SetPlaysOnCreation(bool plays) { _playsOnCreation = plays; }

    /// From the position; a paused clip goes on, a playing one starts again.
    void Play();
    void PlayAfter(float seconds);
    /// By the mixer's clock, exact to the sample. What is past starts at once.
    void PlayAt(double time);
    /// By the same clock, for the clip that plays now; the largest double is never.
    void EndAt(double time);
    /// Over everything else, without becoming the source's clip. Sounds on a paused source too.
    void PlayOneShot(std::shared_ptr<const AudioClip> clip);
    void Pause();
    void Resume();
    void Stop();

    /// One-shots and an awaited start count.
    bool IsPlaying() const;

    /// Where the clip stands; 0 after its end.
    float GetTime() const;
    void SetTime(float seconds);
    int GetTimeSamples() const;
    void SetTimeSamples(int sample);

    /// The last 256 samples of the first channel, as they were before the volume.
    std::array<float, 256> GetLatestOutput() const;

    void OnEnabled() override;
    /// Animations may have changed the volume.
    void OnAfterFrame() override { PassControls(); }
    void OnDisabled() override;

private:
    void PassControls();

    std::shared_ptr<AudioClip> _clip;
    float _volume = 1;
    float _pitch = 1;
    bool _isMuted = false;
    bool _isLooping = false;
    bool _playsOnCreation = false;
    Voice _voice;
};

}  // namespace Engine
