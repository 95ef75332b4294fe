/*
 * Stores small sounds in a temporary folder and checks what the sound readers and the resource
 * loader make of them. Most tests take a sine wave from Hum, write it with WriteWavFile and load
 * it by its bare name, which works because SetUp makes the folder the resource root. Damaged files
 * must be logged and give no clip.
 */
#include "engine/sound/SoundFiles.h"

#include <cmath>
#include <sndfile.hh>

#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"

namespace Engine {
namespace {

class SoundFilesTest : public WorldTest {
protected:
    void SetUp() override {
        RegisterSoundTypes();
        Resources::SetRoot(_root.GetPath());
    }
    // One second of sound: 22050 samples a channel at that same rate. The wave runs on through the
    // interleaved values, so left and right differ by up to about 0.025 and swapped channels would
    // be noticed.
    static AudioClip Hum(int channels) {
        AudioClip clip("Hum", 22050, channels, 22050);
        for (std::size_t i = 0; i < clip.GetSamples().size(); ++i)
            clip.GetSamples()[i] = 0.5f * std::sin(float(i) * 0.05f);
        return clip;
    }

    TemporaryFolder _root;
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
        // One step of a 16-bit sample is 1/32768, so an error of one step passes and one of two
        // steps, about 0.00006, fails.
        EXPECT_LT(error, 1.0f / 20000);
        // Both rounds use the name "Hum", so the mono clip must be forgotten before the stereo
        // file is loaded.
        Resources::Clear();
    }
}

TEST_F(SoundFilesTest, WhatOnlyTemplatesHoldIsReadAgainWhenItIsPlayed) {
    WriteWavFile(_root / "Hum.wav", Hum(1));
    _root.Write("Bee.json", R"({"name": "Bee", "components": [{"type": "AudioSource", "clip": "Hum"}]})");
    SceneObject& bee = Instantiate(*Resources::Load<SceneObject>("Bee"));
    auto clip = bee.Get<AudioSource>()->GetClip();
    auto release = [&] {
        Resources::ReleaseUnused();
        Play(1);
        // Sample 9 of the hum is about 0.22. Sample 0 would not do, as the sine starts at zero and
        // looks silent in either file.
        return clip->GetSamples()[9] == 0;
    };
    // Only what is read again can be silent.
    WriteWavFile(_root / "Hum.wav", AudioClip("Hum", 22050, 1, 22050));
    // The living bee still uses the clip, so its samples must stay. Once she is gone they must be
    // given up, although the pointer held in this test remains.
    EXPECT_FALSE(release());
    DestroyNow(bee);
    Play(1);
    EXPECT_TRUE(release());
}

TEST_F(SoundFilesTest, CompressedSoundIsDecoded) {
    // 64 samples that rise from 0 in steps of 1/128, as FLAC.
    constexpr unsigned char rising[] = {
        0x66, 0x4C, 0x61, 0x43, 0x80, 0x00, 0x00, 0x22, 0x10, 0x00, 0x10, 0x00, 0x00, 0x00, 0x16, 0x00,
        0x00, 0x16, 0x03, 0xE8, 0x00, 0xF0, 0x00, 0x00, 0x00, 0x40, 0xCC, 0x76, 0x69, 0x6C, 0x65, 0x2F,
        0x41, 0x5A, 0xB6, 0x20, 0x2F, 0x35, 0x3F, 0x75, 0xD4, 0xD4, 0xFF, 0xF8, 0x65, 0x08, 0x00, 0x3F,
        0x48, 0x15, 0x01, 0x00, 0x01, 0x00, 0x3F, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0x94, 0x78};
    _root.Write("Rising.flac", rising);
    auto clip = ReadSoundFile(_root / "Rising.flac");
    EXPECT_EQ(clip->GetRate(), 16000);
    ASSERT_EQ(clip->GetSampleCount(), 64);
    // FLAC loses nothing and a float holds these fractions exactly, so plain equality is right;
    // the last value is 63/128.
    for (std::size_t i = 0; i < 64; ++i) EXPECT_EQ(clip->GetSamples()[i], float(i) / 128);
}

TEST_F(SoundFilesTest, ALongSoundBeginsBeforeItIsReadToTheEnd) {
    AudioClip hum("Hum", 3 * 22050, 2, 22050);
    for (std::size_t i = 0; i < hum.GetSamples().size(); ++i)
        hum.GetSamples()[i] = 0.5f * std::sin(float(i) * 0.05f);
    // The temporary handle closes the file at the end of this statement, before it is read below.
    // Here write counts single values, not pairs of them.
    SndfileHandle((_root / "Hum.ogg").c_str(), SFM_WRITE, SF_FORMAT_OGG | SF_FORMAT_VORBIS, 2, 22050)
        .write(hum.GetSamples().data(), static_cast<sf_count_t>(hum.GetSamples().size()));
    // Vorbis changes the samples, so the clip read in two steps is compared with one read at once,
    // not with the hum.
    const auto whole = ReadSoundFile(_root / "Hum.ogg");
    std::function<void()> rest;
    const auto clip = ReadSoundBeginning(_root / "Hum.ogg", rest);
    ASSERT_TRUE(rest);
    EXPECT_EQ(clip->GetSampleCount(), whole->GetSampleCount());
    EXPECT_EQ(clip->GetSamples()[5000], whole->GetSamples()[5000]);
    // Value 5000 lies 0.11 seconds into the stereo sound and must be there at once; value 50000,
    // at 1.13 seconds, stays zero until rest fills the same clip.
    EXPECT_EQ(clip->GetSamples()[50000], 0);
    rest();
    EXPECT_TRUE(std::ranges::equal(clip->GetSamples(), whole->GetSamples()));
}

TEST_F(SoundFilesTest, DamagedFilesAreReportedAndGiveNoClip) {
    WriteWavFile(_root / "Whole.wav", Hum(1));
    std::string whole = Files::ReadText(_root / "Whole.wav");
    std::string noChannels = whole;
    noChannels[22] = 0;
    std::string noRate = whole;
    noRate.replace(24, 4, 4, '\0');
    // A note whose length leads back to its own beginning.
    std::string endless = whole;
    // The explicit length of 20 keeps the zeros inside the literal. The list claims 0x14 = 20
    // bytes: INFO, the note's name, its length and eight zeros. That length is -8 when read as
    // signed, just the size of the note's own header.
    endless.insert(36, std::string("LIST\x14\0\0\0INFOecho\xF8\xFF\xFF\xFF", 20) + std::string(8, '\0'));
    // A float with all bits set is not a number, and the 400 bytes make 100 of them.
    std::string noNumbers = whole.substr(0, 44) + std::string(400, '\xFF');
    noNumbers[20] = 3;   // floats
    noNumbers[32] = 4;   // bytes each
    noNumbers[34] = 32;  // bits
    const std::pair<const char*, std::string> cases[] = {
        {"Endless", endless},
        {"NoNumbers", noNumbers},
        {"Empty", ""},
        {"Text", "This is no sound at all"},
        {"Cut", whole.substr(0, 30)},
        {"HeaderOnly", whole.substr(0, 44)},
        {"NoChannels", noChannels},
        {"NoRate", noRate},
        {"Playlist", "#EXTM3U\n#EXTINF:1,\nWhole.wav\n"},
    };
    for (const auto& [name, content] : cases) {
        _root.Write(std::string(name) + ".wav", content);
        // The playlist names a sound that exists, yet must not lead to it.
        EXPECT_FALSE(Resources::Load<AudioClip>(name)) << name;
        EXPECT_TRUE(Logged.HasProblem(name)) << name;
    }
}

TEST_F(SoundFilesTest, ContentPlaysASourceWhenItIsCreated) {
    WriteWavFile(_root / "Hum.wav", Hum(1));
    _root.Write("Bird.json", R"({"name": "Bird", "components": [
        {"type": "AudioSource", "clip": "Hum", "volume": 0.5, "loop": true, "playOnCreation": true}]})");
    auto& source = Instantiate(*Resources::Load<AudioSource>("Bird"));
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_TRUE(source.IsLooping());
    EXPECT_EQ(source.GetClip()->GetName(), "Hum");
}

}  // namespace
}  // namespace Engine
