#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>

#include "../PlayedScript.h"

namespace Engine {
namespace {

/// Finds the program's sounds in what a run has recorded.
class Recording {
public:
    explicit Recording(const char* script) : _sound(PlayedScript(Path(SCRIPTS) / script).GetSound()) {}

    /// How loud a sound was in each second since it began, 1 being its own level. It may have been looping.
    std::vector<float> FindLevels(const char* path, std::size_t seconds) const {
        auto sound = ReadSoundFile(Path(CONTENT) / "Audio" / path);
        std::size_t start = FindStart(*sound);
        std::vector<float> levels;
        for (std::size_t from = 0; from < seconds * Rate; from += Rate) {
            Likeness likeness = Compare(*sound, start + from, from);
            levels.push_back(static_cast<float>(likeness.product / likeness.power));
        }
        return levels;
    }

private:
    static constexpr std::size_t Rate = 48000;
    static constexpr std::size_t Frame = Rate / 60;
    struct Likeness {
        double product = 0;
        double power = 1e-9;
        double recordedPower = 1e-9;
    };

    static float SampleAt(const AudioClip& sound, std::size_t place) {
        auto channels = static_cast<std::size_t>(sound.GetChannels());
        std::size_t sample = place * static_cast<std::size_t>(sound.GetRate()) / Rate * channels;
        return sound.GetSamples()[sample % sound.GetSamples().size()];
    }
    /// One second of each, or all of a shorter sound.
    Likeness Compare(const AudioClip& sound, std::size_t recordedFrom, std::size_t from,
                     std::size_t step = 1) const {
        Likeness likeness;
        auto length = static_cast<std::size_t>(sound.GetLength() * Rate);
        for (std::size_t i = 0; i < std::min(Rate, length); i += step) {
            float recorded = SampleAt(*_sound, recordedFrom + i);
            float own = SampleAt(sound, from + i);
            likeness.product += recorded * own;
            likeness.power += own * own;
            likeness.recordedPower += recorded * recorded;
        }
        return likeness;
    }
    /// Where the recording begins to be like it: a roll is like itself in many places. Sounds begin with a
    /// frame.
    std::size_t FindStart(const AudioClip& sound) const {
        double best = 0;
        std::size_t start = 0;
        for (std::size_t from = 0; from + Rate <= _sound->GetSamples().size() / 2; from += Frame) {
            Likeness likeness = Compare(sound, from, 0, 7);
            double similarity = likeness.product / std::sqrt(likeness.recordedPower * likeness.power);
            if (similarity > 1.1 * best) {
                best = similarity;
                start = from;
            }
        }
        return start;
    }

    std::shared_ptr<AudioClip> _sound;
};

auto AreAbout(std::vector<float> levels) {
    return testing::Pointwise(testing::FloatNear(0.2f), std::move(levels));
}

TEST(SoundRunTest, EverySecondIsAsLoudAsItShouldBe) {
    Recording recording("sound.txt");
    // One piece fades into the next within a second.
    EXPECT_THAT(recording.FindLevels("Music/ANIMALS_Music_MM_Music.ogg", 5), AreAbout({.5f, 1, 1, .5f, 0}));
    EXPECT_THAT(recording.FindLevels("Music/Evening.ogg", 2), AreAbout({.5f, 1}));
    // The bells give their source to the eleventh effect.
    EXPECT_THAT(recording.FindLevels("SFX/Success.ogg", 3), AreAbout({1, 1, 0}));
    // The lion is French.
    EXPECT_THAT(recording.FindLevels("VO/fr/Animals_Name_Lion.ogg", 1), AreAbout({1}));
    EXPECT_THAT(recording.FindLevels("VO/en/Animals_Name_Lion.ogg", 1), AreAbout({0}));
    // The drum begins, rolls for three seconds, and ends. The beginning's last half second is a roll too.
    EXPECT_THAT(recording.FindLevels("SFX/DrumRollBegin.ogg", 1), AreAbout({1}));
    EXPECT_THAT(recording.FindLevels("SFX/DrumRoll.ogg", 5), AreAbout({1, 1, 1, .5f, 0}));
    EXPECT_THAT(recording.FindLevels("SFX/DrumRollEnd.ogg", 1), AreAbout({1}));
}

}  // namespace
}  // namespace Engine
