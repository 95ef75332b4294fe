#include "engine/sound/SoundFiles.h"

#include <cmath>
#include <cstdlib>

#include "engine/Fixture.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"

namespace Engine {
namespace {

class SoundFilesTest : public WorldTest {
protected:
    void SetUp() override {
        RegisterSoundTypes();
        _root = std::filesystem::temp_directory_path() / ("sound_files_test_" + std::to_string(getpid()));
        std::filesystem::create_directories(_root);
        Resources::SetRoot(_root);
    }
    void TearDown() override {
        WorldTest::TearDown();
        std::filesystem::remove_all(_root);
    }

    static AudioClip Hum(int channels) {
        AudioClip clip("Hum", 22050, channels, 22050);
        for (std::size_t i = 0; i < clip.GetSamples().size(); ++i)
            clip.GetSamples()[i] = 0.5f * std::sin(float(i) * 0.05f);
        return clip;
    }

    Path _root;
};

TEST_F(SoundFilesTest, AWavFileComesBackAsItWas) {
    for (int channels : {1, 2}) {
        AudioClip hum = Hum(channels);
        WriteWavFile(_root / "Hum.wav", hum);
        auto clip = Resources::Load<AudioClip>("Hum");
        ASSERT_TRUE(clip);
        EXPECT_EQ(clip->GetName(), "Hum");
        EXPECT_EQ(clip->GetChannels(), channels);
        EXPECT_EQ(clip->GetRate(), 22050);
        EXPECT_EQ(clip->GetLength(), 1);
        float error = 0;
        for (std::size_t i = 0; i < hum.GetSamples().size(); ++i)
            error = std::max(error, std::abs(clip->GetSamples()[i] - hum.GetSamples()[i]));
        EXPECT_LT(error, 1.0f / 20000);
        Resources::Clear();
    }
}

TEST_F(SoundFilesTest, CompressedSoundIsDecoded) {
    WriteWavFile(_root / "Hum.wav", Hum(1));
    std::string command = "cd " + _root.string() + " && sox Hum.wav Small.ogg && rm Hum.wav";
    if (std::system(command.c_str()) != 0) GTEST_SKIP() << "sox is missing";
    auto clip = Resources::Load<AudioClip>("Small");
    ASSERT_TRUE(clip);
    EXPECT_NEAR(clip->GetLength(), 1, 0.02f);  // compression works in blocks
    float loudest = *std::ranges::max_element(clip->GetSamples());
    EXPECT_NEAR(loudest, 0.5f, 0.02f);
}

TEST_F(SoundFilesTest, DamagedFilesAreReportedAndGiveNoClip) {
    WriteWavFile(_root / "Whole.wav", Hum(1));
    std::string whole = Files::ReadText(_root / "Whole.wav");
    std::string noChannels = whole;
    noChannels[22] = 0;
    std::string noRate = whole;
    noRate.replace(24, 4, 4, '\0');
    const std::pair<const char*, std::string> cases[] = {
        {"Empty", ""},
        {"Text", "This is no sound at all"},
        {"Cut", whole.substr(0, 30)},
        {"HeaderOnly", whole.substr(0, 44)},
        {"NoChannels", noChannels},
        {"NoRate", noRate},
        {"Playlist", "#EXTM3U\n#EXTINF:1,\nWhole.wav\n"},
    };
    for (const auto& [name, content] : cases) {
        std::ofstream(_root / (std::string(name) + ".wav"), std::ios::binary) << content;
        EXPECT_FALSE(Resources::Load<AudioClip>(name)) << name;
        EXPECT_TRUE(Logged.HasProblem(name)) << name;
    }
}

TEST_F(SoundFilesTest, ContentPlaysASourceWhenItIsCreated) {
    WriteWavFile(_root / "Hum.wav", Hum(1));
    std::ofstream(_root / "Bird.json") << R"({"name": "Bird", "components": [
        {"type": "AudioSource", "clip": "Hum", "volume": 0.5, "loop": true, "playOnCreation": true}]})";
    auto& source = Instantiate(*Resources::Load<AudioSource>("Bird"));
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_TRUE(source.IsLooping());
    EXPECT_EQ(source.GetClip()->GetName(), "Hum");
}

}  // namespace
}  // namespace Engine
