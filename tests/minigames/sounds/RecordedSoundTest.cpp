/*
 * Checks the plain functions behind a recording: how loud samples are, which silence is cut from
 * them, and how they are written as a WAV file. They work on bare samples and paths, so no scene
 * or microphone is needed.
 */
#include "minigames/sounds/RecordedSound.h"

#include <gmock/gmock.h>

#include "engine/files/TemporaryFolder.h"

namespace Vexly::Gameplay {
namespace {

using Samples = std::vector<float>;

TEST(RecordedSoundTest, VolumeIsThatOfTheFirstSamples) {
    EXPECT_FLOAT_EQ(RecordedSound::AnalyseVolume(Samples(256, 0.5f)), 1);
    // The 185 samples after the first 256 are as loud as can be, and still the volume is 0.
    Samples longer(441, 1);
    std::fill_n(longer.begin(), 256, 0.0f);
    EXPECT_EQ(RecordedSound::AnalyseVolume(longer), 0);
}

TEST(RecordedSoundTest, SilenceIsCutButForShortRests) {
    // Blocks of 300 samples, of which a rest may have three. The number tells the block.
    const struct {
        const char* Blocks;
        const char* Kept;
    } cases[] = {{"..ab", "ab"},     {"a...b", "a...b"}, {"a.....b", "a...b"},
                 {"a.....", "a..."}, {".....", ""},      {"", ""}};
    for (const auto& [blocks, kept] : cases) {
        // Block a has samples of 0.25 and b of 0.5, both above the limit of 0.2. Reading back,
        // 0.25 * 4 - 1 is 0, which gives a again.
        Samples sound;
        for (const char* block = blocks; *block; ++block)
            sound.insert(sound.end(), 300, *block == '.' ? 0 : static_cast<float>(*block - 'a' + 1) / 4);
        // What is no whole block stays.
        sound.insert(sound.end(), 20, 0.01f);
        Samples rest = RecordedSound::TrimSilence(sound, 0.2f, 900, 300);
        std::string found;
        // Only whole blocks are read, so the 20 samples at the end add no letter. They are checked
        // by the remainder, which is 20 even where no block is left.
        for (std::size_t i = 0; i + 300 <= rest.size(); i += 300)
            found += rest[i] == 0 ? '.' : static_cast<char>('a' + rest[i] * 4 - 1);
        EXPECT_EQ(found, kept) << blocks;
        EXPECT_EQ(rest.size() % 300, 20u) << blocks;
    }
}

TEST(RecordedSoundTest, TheFileIsPlainAndWhole) {
    Engine::TemporaryFolder folder;
    const Engine::Path file = folder / "Animals/Sounds/Wolf";
    // 4410 samples of two bytes are 8820, and with a header of 44 the file has 8864.
    Engine::AudioClip clip("Howl", Samples(4410), 1, 44100);
    const float samples[] = {1, -1, 0.5f, -0.5f, 2};
    std::ranges::copy(samples, clip.GetSamples().begin());
    // The longer sound is saved first, into folders that don't exist yet. If its end were left
    // behind, the file would have 18044 bytes.
    RecordedSound::Save(file, Engine::AudioClip("Longer", 9000, 1, 44100));
    RecordedSound::Save(file, clip);
    const std::string content = Engine::Files::ReadText(file);
    ASSERT_EQ(content.size(), 8864u);
    // Reads a number with its lowest byte first. Without the cast to unsigned char a byte from 128
    // up would be negative and spoil the higher bits.
    auto number = [&](std::size_t place, int bytes) {
        int value = 0;
        for (int i = 0; i < bytes; ++i) value |= static_cast<unsigned char>(content[place + i]) << 8 * i;
        return value;
    };
    EXPECT_EQ(content.substr(0, 4) + content.substr(8, 8) + content.substr(36, 4), "RIFFWAVEfmt data");
    // The size in the header leaves out the first eight bytes: 8864 - 8.
    EXPECT_EQ(number(4, 4), 8856);
    EXPECT_EQ(number(16, 4), 16);
    EXPECT_EQ(number(20, 2), 1);
    EXPECT_EQ(number(22, 2), 1);
    EXPECT_EQ(number(24, 4), 44100);
    EXPECT_EQ(number(28, 4), 88200);
    EXPECT_EQ(number(32, 2), 2);
    EXPECT_EQ(number(34, 2), 16);
    EXPECT_EQ(number(40, 4), 8820);
    // number() gives 0 to 65535, and the cast to 16 bits brings the sign back: 32769 becomes
    // -32767. Half of 32767 is 16383.5, of which the fraction is dropped, and 2 is held at the
    // highest value.
    std::vector<int> values;
    for (std::size_t i = 0; i < std::size(samples); ++i)
        values.push_back(static_cast<std::int16_t>(number(44 + 2 * i, 2)));
    // What is too loud doesn't turn over.
    EXPECT_THAT(values, testing::ElementsAre(32767, -32767, 16383, -16383, 32767));
}

}  // namespace
}  // namespace Vexly::Gameplay
