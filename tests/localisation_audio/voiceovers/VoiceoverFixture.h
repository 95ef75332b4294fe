/*
 * Builds voice lines and collections as assets, asks the manager for them and keeps a log of the
 * callbacks. A test makes its resources with Line and Collection, passes them to Say, lets time
 * pass and compares what TakeReports returns.
 */
#pragma once

#include "localisation_audio/audio/AudioFixture.h"
#include "localisation_audio/voiceovers/Voiceover.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"
#include "localisation_audio/voiceovers/VoiceoverResourceCollection.h"

namespace Vexly::Audio::Voiceovers {

/// Somebody who asks for lines and writes down what happens to them.
class VoiceoverTest : public AudioTest {
protected:
    static Assets::Voiceover& Line(const std::string& name, float seconds = 0.5f, int frequency = 300) {
        auto& line = Engine::CreateAsset<Assets::Voiceover>();
        line.SetName(name);
        // With zero seconds the line gets no clip, which is how tests make a missing recording.
        if (seconds > 0) line.SetAudioClip(Tone(name, frequency, seconds));
        return line;
    }
    template <class T>
    static T& Collection(std::vector<Engine::Ref<Assets::VoiceoverResource>> members) {
        auto& collection = Engine::CreateAsset<T>();
        collection.SetName("Collection");
        collection.SetVoiceovers(std::move(members));
        return collection;
    }

    void Say(Assets::VoiceoverResource& resource, const std::string& who = "") {
        // The name is captured by value because the callbacks run after Say has returned. Without
        // one, the report uses the name of the resource handed to the callback.
        auto report = [this, who](const char* what) {
            return [=, this](Assets::VoiceoverResource* line) {
                Reports.push_back((who.empty() ? line->GetName() : who) + what);
            };
        };
        // These are positional, so their order has to match the fields of VoiceoverCallbacks.
        Manager.Play(&resource, {report(" starts"), report(" ends"), report(" pauses"), report(" resumes"),
                                 report(" is interrupted"), report(" is ignored")});
    }
    /// What was reported since the last call.
    std::vector<std::string> TakeReports() { return std::exchange(Reports, {}); }

    VoiceoverManager& Manager = VoiceoverManager::GetInstance();
    std::vector<std::string> Reports;
};

}  // namespace Vexly::Audio::Voiceovers
