/*
 * Lets tests listen to the audio manager by recording the mix to a file. Each sound is a sine of
 * one pitch, either handed over as a clip or written as a file under a temporary folder that
 * serves as the root of the resources. Time advances by playing frames, and the recording is then
 * split into tenths of a second and measured for one pitch at a time. Sounds that overlap can so
 * be told apart as long as their pitches differ.
 */
#pragma once

#include <gmock/gmock.h>

#include <cmath>
#include <numbers>

#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundFiles.h"
#include "localisation_audio/LocalisationAudio.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio {

/// Sounds made of one pitch each, so that a recording of the mix tells how loud every one of them was.
class AudioTest : public Engine::WorldTest {
protected:
    static void SetUpTestSuite() {
        Engine::RegisterSoundTypes();
        LocalisationAudio::RegisterLocalisationAudioTypes();
    }
    void SetUp() override {
        // The root is set before a test can ship or load a sound by its path.
        Engine::Resources::SetRoot(_folder.GetPath());
        Engine::Mixer::FollowFrames();
        Engine::Mixer::RecordTo(_file);
    }
    void TearDown() override {
        // The mixer is closed before the world's own clean-up and before the folder with its
        // recording goes.
        Engine::Mixer::Close();
        WorldTest::TearDown();
    }

    // A mono clip; a length of 0.5 seconds gives Rate / 2 samples.
    static Clip Tone(const std::string& name, int frequency, float seconds) {
        auto clip = std::make_shared<Engine::AudioClip>(name, static_cast<int>(seconds * Rate), 1, Rate);
        for (std::size_t i = 0; i < clip->GetSamples().size(); ++i)
            clip->GetSamples()[i] = Amplitude * static_cast<float>(std::sin(AngleOf(frequency, i)));
        return clip;
    }

    /// Makes it a sound that ships with the program.
    void Ship(const std::string& path, int frequency, float seconds) const {
        Engine::Path file = _folder.GetPath() / (path + ".wav");
        std::filesystem::create_directories(file.parent_path());
        Engine::WriteWavFile(file, *Tone(path, frequency, seconds));
    }

    /// Tenths of a second.
    static void PlayTenths(int tenths) { Play(6 * tenths); }

    /// How loud the pitch was in each tenth of a second so far, from 0 to 1.
    std::vector<float> Heard(int frequency) const {
        auto recording = Engine::ReadSoundFile(_file);
        auto samples = recording->GetSamples();
        std::vector<float> levels;
        // The recording holds two channels in turn, of which the first is measured. An unfinished
        // last tenth is left out.
        for (std::size_t from = 0; from + Tenth <= samples.size() / 2; from += Tenth) {
            double sine = 0;
            double cosine = 0;
            for (std::size_t i = from; i < from + Tenth; ++i) {
                sine += samples[2 * i] * std::sin(AngleOf(frequency, i));
                cosine += samples[2 * i] * std::cos(AngleOf(frequency, i));
            }
            levels.push_back(static_cast<float>(2 * std::hypot(sine, cosine) / Tenth / Amplitude));
        }
        return levels;
    }

    // Compares the length too, so a list must have one level for each tenth played.
    static auto AreAbout(std::vector<float> levels) {
        return testing::Pointwise(testing::FloatNear(0.06f), std::move(levels));
    }

private:
    // Low enough for many tones at once: eleven add up to at most 0.88, below full scale.
    static constexpr float Amplitude = 0.08f;
    static constexpr int Rate = Engine::Mixer::Rate;
    static constexpr std::size_t Tenth = Rate / 10;

    static double AngleOf(int frequency, std::size_t sample) {
        return 2 * std::numbers::pi * frequency * static_cast<double>(sample) / Rate;
    }

    // Must stay above the file's path, which is built from it, since members are initialised in
    // the order of their declaration.
    Engine::TemporaryFolder _folder;
    Engine::Path _file = _folder.GetPath() / "Heard.wav";
};

}  // namespace Vexly::Audio
