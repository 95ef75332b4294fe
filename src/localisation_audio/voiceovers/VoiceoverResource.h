#pragma once

#include <memory>

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Audio::Voiceovers::Assets {

using Clip = std::shared_ptr<Engine::AudioClip>;

enum class VoiceoverInterruptPriority {
    VeryLow = -2000,
    Low = -1000,
    Medium = 0,
    Default = Medium,
    High = 1000,
    VeryHigh = 2000,
};

constexpr auto EnumNames(VoiceoverInterruptPriority) {
    using enum VoiceoverInterruptPriority;
    return std::to_array<Engine::EnumName<VoiceoverInterruptPriority>>({{Default, "Default"},
                                                                        {VeryLow, "VeryLow"},
                                                                        {Low, "Low"},
                                                                        {Medium, "Medium"},
                                                                        {High, "High"},
                                                                        {VeryHigh, "VeryHigh"}});
}

/// What somebody may ask the voice-over manager to say, and how it gets along with everything else that is to
/// be said. Times are in seconds.
class VoiceoverResource : public Engine::SettingsAsset {
public:
    float DelayDuration = 0;
    /// Once said, it is ignored for its own length and so much longer; 0 is no time at all.
    float DisableDuration = 0;
    /// Silence after it before those that are still delayed.
    float PostPlaybackDelayDuration = 0;
    /// Interrupts whatever its priority.
    bool IsForced = false;
    /// Waits for what is being said, rather than to interrupt it or to be ignored.
    bool IsQueueable = false;
    /// Interrupts what has a lower one.
    VoiceoverInterruptPriority Priority = VoiceoverInterruptPriority::Default;
    /// Looked in before the player's language. Not part of the content.
    std::string LocaleOverride;

    void Fields(Engine::FieldVisitor& f) override;

    /// None when there is nothing to hear. It is kept until OnEnded.
    virtual Clip GetAudioClip() = 0;
    float GetPlaybackDuration();
    virtual void OnStarted() {}
    virtual void OnEnded() {}
    /// Back to the state before its first use.
    virtual void Reset() {}

    /// By kind, name and behaviour: two such assets mean the same.
    virtual bool Equals(const VoiceoverResource& other) const;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
