/*
 * Checks the trimming, levelling and synthesis of sounds, and the planning of speech. Hum() makes
 * a tone of known volume between two silences, and PowerOf() and UnevennessOf() turn a sound into
 * one number, so the tests compare with bounds and not with stored sounds. The speech tests write
 * a table of texts and a list of recordings into a temporary folder and look at the steps planned
 * from them, without running these.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>

#include "Speech.h"
#include "tones/Loudness.h"
#include "tones/Synthesis.h"

namespace {

Sound Hum(float volume, double seconds, double silence) {
    Sound sound{std::vector<float>(ToSamples(silence)), 1, Rate};
    for (std::size_t i = 0; i < ToSamples(seconds); ++i)
        sound.Samples.push_back(volume * std::sin(static_cast<float>(i) * 0.05f));
    sound.Samples.resize(sound.Samples.size() + ToSamples(silence));
    return sound;
}

// The mean of the squares: a long sine of volume 0.9 has 0.9 * 0.9 / 2 = 0.405.
double PowerOf(const std::vector<float>& samples) {
    double power = 0;
    for (float sample : samples) power += sample * sample;
    return power / static_cast<double>(samples.size());
}

TEST(SoundsTest, EveryRecordingBecomesAsLoudAsAnotherAndLosesItsSilence) {
    Sound soft = Hum(0.01f, 1, 0.7), loud = Hum(0.9f, 2, 0.3);
    loud.Samples[ToSamples(1)] = 1;  // a click doesn't count
    for (Sound* sound : {&soft, &loud}) {
        Trim(*sound);
        Level(*sound, -20);
    }
    EXPECT_NEAR(PowerOf(soft.Samples) / PowerOf(loud.Samples), 1, 0.15);
    EXPECT_NEAR(static_cast<double>(soft.Samples.size()) / Rate, 1, 0.2);
}

TEST(SoundsTest, ARecordingThatBeginsAtOnceDoesNotClick) {
    Sound sound = Hum(0.9f, 1, 0);
    // After this shift the sound starts at 0.9 * sin(1.5), about 0.9, and ends almost as high, so
    // both ends would click.
    std::ranges::rotate(sound.Samples, sound.Samples.begin() + 30);
    Trim(sound);
    EXPECT_LT(std::abs(sound.Samples.front()), 0.01f);
    EXPECT_LT(std::abs(sound.Samples.back()), 0.01f);
    // The untouched hum has about 0.405, so the ends may be softened only briefly.
    EXPECT_GT(PowerOf(sound.Samples), 0.39);
}

TEST(SoundsTest, PeaksAreHeldBackWhereASoundWouldBeTooSharp) {
    Sound sound = Hum(0.05f, 1, 0);
    for (std::size_t i = 0; i < sound.Samples.size(); i += 9000) sound.Samples[i] = 0.5f;
    Level(sound, -18);
    EXPECT_LE(std::ranges::max(sound.Samples), 0.85f);
    // The hum starts at 0.05 * 0.05 / 2 = 0.00125. Four times that means about twice the volume,
    // which would take the peaks from 0.5 to about 1 if nothing held them back.
    EXPECT_GT(PowerOf(sound.Samples), 0.005);
}

TEST(SoundsTest, ALoopGoesRoundWithoutAClick) {
    Sound sound = Synthesize(Score::Read(R"(
        loop 1.5
        throat wind
            formant 400 200 1
            0   90 0 0.5 1 0 1
            0.5 90 1 0.5 1 0 1
            1.5 90 1 0.5 1 0 1
            2   90 0 0.5 1 0 1
        call wind 0)"));
    // Two channels lie interleaved, hence the 2 here and the steps of 2 below. The call goes on
    // until 2 s, but the result must be no longer than the loop.
    ASSERT_EQ(sound.Samples.size(), 2 * ToSamples(1.5));
    float largest = 0;
    for (std::size_t i = 2; i < sound.Samples.size(); ++i)
        largest = std::max(largest, std::abs(sound.Samples[i] - sound.Samples[i - 2]));
    // The jump from the end of the first channel back to its start may be no larger than the
    // largest step within the sound.
    EXPECT_LE(std::abs(sound.Samples[0] - sound.Samples[sound.Samples.size() - 2]), largest);
}

/// How much the times between two upward swings differ, as a share of their mean.
double UnevennessOf(const Sound& sound) {
    std::vector<double> swings;
    std::size_t last = 0;
    for (std::size_t i = 2; i < sound.Samples.size(); i += 2) {
        // A swing begins where the first channel passes from zero or below to above it. As i
        // starts at 2, a last of 0 means that none was found yet.
        if (sound.Samples[i - 2] > 0 || sound.Samples[i] <= 0) continue;
        if (last > 0) swings.push_back(static_cast<double>(i - last));
        last = i;
    }
    double mean = 0, spread = 0;
    for (double swing : swings) mean += swing / static_cast<double>(swings.size());
    for (double swing : swings) spread += std::abs(swing - mean) / static_cast<double>(swings.size());
    // Gaps of 100 and 120 have a mean of 110 and a spread of 10, which gives about 0.09.
    return spread / mean;
}

TEST(SoundsTest, ARoarHasNoSteadyPitch) {
    std::string whistle = "throat lion\n0 200 1 0 0 1 1\n1 200 1 0 0 1 1\n";
    EXPECT_LT(UnevennessOf(Synthesize(Score::Read(whistle + "call lion 0"))), 0.03);
    EXPECT_GT(UnevennessOf(Synthesize(Score::Read(whistle + "jitter 0.5\ncall lion 0"))), 0.1);
}

TEST(SoundsTest, AMistakeInAScoreIsNamedWithItsLine) {
    // The first line is valid in each, so the mistake is on the second.
    for (const char* score :
         {"tempo 90\ncall wolf 1", "tempo 90\n0.5 100 1 1 0 0 1", "tempo 90\npart bell 1 0"}) {
        try {
            Score::Read(score);
            FAIL() << score;
        } catch (const SoundError& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with("line 2: ")) << error.what();
        }
    }
}

class SpeechTest : public testing::Test {
protected:
    SpeechTest() {
        std::filesystem::create_directory(_folder / "en");
        // An empty file will do, as the plan is made without its sound.
        std::ofstream(_folder / "en/Hello.wav");
        std::ofstream(_folder / "en.speech.json")
            << R"({"speaker": "espeak-ng", "texts": "Texts.xml", "recorded": {"Hello": "Hello!"}})";
    }
    ~SpeechTest() override { std::filesystem::remove_all(_folder); }

    std::vector<ContentBuild::Step> PlanWith(const std::string& hello) {
        // The text goes in as it is, so "<Hello!" breaks the XML itself.
        std::ofstream(_folder / "Texts.xml")
            << "<LocalizedStrings>"
               "<LocalizedString><Key>Hello</Key><Value>" +
                   hello +
                   "</Value></LocalizedString>"
                   "<LocalizedString><Key>Bye</Key><Value>Bye!</Value></LocalizedString>"
                   "</LocalizedStrings>";
        return ContentBuild::PlanSpeech(_folder / "en.speech.json", "en", _folder, _folder / "Texts.xml");
    }

    std::filesystem::path _folder = [] {
        std::string name = std::filesystem::temp_directory_path() / "speech_XXXXXX";
        return std::filesystem::path(mkdtemp(name.data()));
    }();
};

TEST_F(SpeechTest, NobodyElseSpeaksWhatAPersonHasRecorded) {
    auto steps = PlanWith("Hello!");
    ASSERT_EQ(steps.size(), 1u);
    EXPECT_EQ(steps[0].outputs, std::vector<std::filesystem::path>{"en/Bye.ogg"});
}

TEST_F(SpeechTest, ARecordingThatSaysSomethingElseThanItsTextIsAMistake) {
    EXPECT_THROW(PlanWith("Hello, you!"), ContentBuild::ContentError);
}

TEST_F(SpeechTest, ADamagedTableOfTextsIsNamed) {
    try {
        PlanWith("<Hello!");
        FAIL();
    } catch (const ContentBuild::ContentError& error) {
        EXPECT_NE(std::string(error.what()).find("Texts.xml"), std::string::npos) << error.what();
    }
}

}  // namespace
