#pragma once

#include <string>
#include <string_view>

#include "core/patterns/SingletonComponent.h"

namespace Vexly::Audio::Interop {

/// Remembers where the device's sound comes out. The platform's own code reports it by message.
class AudioRouteListener : public Patterns::Singleton::SingletonComponent<AudioRouteListener> {
public:
    static constexpr std::string_view SpeakerRoute = "Speaker";
    static constexpr std::string_view HeadphonesRoute = "Headphones";
    static constexpr std::string_view AirplayRoute = "Airplay";

    Engine::Event<const std::string&> OnAudioRouteChanged;

    void Fields(Engine::FieldVisitor& f) override {
        SingletonComponent::Fields(f);
        f.Operation("AudioRouteChangedCallback", this, &AudioRouteListener::AudioRouteChangedCallback);
    }

    const std::string& GetCurrentAudioRoute() const { return _currentAudioRoute; }
    void AudioRouteChangedCallback(const std::string& newAudioRoute) {
        if (newAudioRoute == _currentAudioRoute) return;
        _currentAudioRoute = newAudioRoute;
        OnAudioRouteChanged(_currentAudioRoute);
    }

protected:
    void Initialize() override {
        // The first instance stays, as others have subscribed to its events.
        if (!IsInstanceNull()) return;
        SingletonComponent::Initialize();
        KeepAcrossScenes();
    }

private:
    std::string _currentAudioRoute = "Unknown";
};

}  // namespace Vexly::Audio::Interop
