/*
 * Makes films with ffmpeg whose pixels, sound and length are known in advance, and compares them
 * with what FilmPictures and ReadFilmSound return. MakePicture serves the tests of single
 * pictures, while those of whole films use MakeFilm or commands of their own. Films that are cut
 * off must throw a FormatError, whereas films that merely announce a longer time must be read to
 * their end in peace.
 */
#include "engine/video/Film.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "engine/sound/Mixer.h"
#include "engine/video/SampleFilm.h"

namespace Engine {
namespace {

class FilmTest : public testing::Test {
protected:
    /// Of one picture, without loss.
    Path MakePicture(const std::string& size, const std::string& picture,
                     const std::vector<std::string>& options = {}) {
        // ffmpeg applies options to the file named after them, so the extra ones go behind the
        // input and the output comes last. A quantizer of 0 keeps the picture without loss.
        std::vector<std::string> command{"-f",        "lavfi",  "-i",  "color=s=" + size + "," + picture,
                                         "-frames:v", "1",      "-qp", "0",
                                         "-pix_fmt",  "yuv420p"};
        command.insert(command.end(), options.begin(), options.end());
        command.push_back(Film);
        RunFfmpeg(std::move(command));
        return Film;
    }

    TemporaryFolder Folder;
    // Made from Folder, so it has to be declared after it.
    const Path Film = Folder / "film.mp4";
};

// The largest difference in one channel, without alpha. The bytes are widened to int first, so a
// negative difference does not wrap.
int GetDistance(Color32 a, Color32 b) {
    return std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b)});
}

TEST_F(FilmTest, EveryPixelIsRightAtAnyWidthAndNothingElseIsWritten) {
    constexpr int height = 48;
    constexpr std::size_t behind = 4096;
    // Widths such as 30, 426 and 854 are no multiples of 16, so a row does not end with a full
    // block.
    for (int width : {30, 360, 426, 640, 854, 1080}) {
        FilmPictures film({MakePicture(std::to_string(width) + "x" + std::to_string(height),
                                       "format=gbrp,geq=r=255*X/W:g=255*Y/H:b=100")});
        FilmPicture picture{Image(width, height)};
        // These extra bytes lie right behind the last pixel and reveal a write past the end of the
        // picture.
        picture.image.bytes.resize(picture.image.bytes.size() + behind, 123);
        ASSERT_TRUE(film.Read(picture));
        int wrong = 0;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // Red grows to the right. Film rows run downwards and image rows upwards, so y = 0
                // is film row 47 with a green of 255 * 47 / 48 = 249.
                const Color32 expected{static_cast<std::uint8_t>(255 * x / width),
                                       static_cast<std::uint8_t>(255 * (height - 1 - y) / height), 100, 255};
                // Color is stored once for two by two pixels, and at a width of 30 red grows by
                // 8.5 a pixel, so neighbours blend a little.
                wrong += GetDistance(picture.image.Get(x, y), expected) > 8;
            }
        EXPECT_EQ(wrong, 0) << "of " << width << " x " << height << " pixels";
        EXPECT_EQ(std::count(picture.image.bytes.end() - behind, picture.image.bytes.end(), 123), behind);
    }
}

TEST_F(FilmTest, ColorsAreThoseOfTheFilmsOwnMatrix) {
    // The conversion decides how the colors are stored, the tags what the file says of it. Without
    // tags the size must decide: bt601 for 64x48, bt709 for 1280x720. The last case is large but
    // tagged smpte170m, which has the matrix of bt601, so the tag must win.
    struct {
        const char* size;
        std::string conversion;
        std::vector<std::string> tags;
    } cases[] = {
        {"64x48", "out_color_matrix=bt709", {"-colorspace", "bt709"}},
        {"64x48", "out_color_matrix=bt709:out_range=pc", {"-colorspace", "bt709", "-color_range", "pc"}},
        {"64x48", "out_color_matrix=bt601", {}},
        {"1280x720", "out_color_matrix=bt709", {}},
        {"1080x1920", "out_color_matrix=bt601", {"-colorspace", "smpte170m"}},
    };
    // The matrices weigh green quite differently, 0.587 in bt601 and 0.715 in bt709, so the wrong
    // one misses by far more than 3.
    constexpr Color32 green{12, 220, 2, 255};
    for (const auto& each : cases) {
        FilmPictures film({MakePicture(
            each.size, "format=gbrp,geq=r=12:g=220:b=2,scale=" + each.conversion + ",format=yuv420p",
            each.tags)});
        FilmPicture picture;
        ASSERT_TRUE(film.Read(picture));
        Color32 color = picture.image.Get(20, 20);
        EXPECT_LE(GetDistance(color, green), 3) << each.size << " " << each.conversion << ": " << int{color.r}
                                                << " " << int{color.g} << " " << int{color.b};
    }
}

TEST_F(FilmTest, SoundIsHeardAtItsTimeInTheFilm) {
    // A tone begins one second after the sound does.
    const std::string sound = "aevalsrc=gte(t\\,1)*0.5*sin(2000*t):d=2";
    for (const char* name : {"film.mp4", "film.webm"})
        for (double delay : {0.0, 1.5, -0.4}) {
            const Path file = Folder / name;
            // The offset applies to the input after it, the sound. Without the last option ffmpeg
            // could shift both tracks to avoid times below zero, and the delay of -0.4 would be
            // lost.
            RunFfmpeg({"-f", "lavfi", "-i", "color=s=64x48:d=4", "-itsoffset", std::to_string(delay), "-f",
                       "lavfi", "-i", sound, "-avoid_negative_ts", "disabled", file});
            const auto clip = ReadFilmSound({file}, 0);
            auto samples = clip->GetSamples();
            // The tone swings up to 0.5, so a limit of 0.2 skips faint noise from the codec and is
            // passed almost at once.
            auto tone = std::ranges::find_if(samples, [](float sample) { return std::abs(sample) > 0.2; });
            // A delay of 1.5 needs silence in front, so the tone starts at 2.5 seconds. With -0.4
            // the beginning is dropped and it starts at 0.6.
            EXPECT_NEAR(static_cast<double>(tone - samples.begin()) / Mixer::Rate, 1 + delay, 0.02)
                << name << " with a delay of " << delay;
        }
}

TEST_F(FilmTest, AFilmMayPromiseMoreThanItsPicturesFill) {
    const Path chapter =
        Folder.Write("chapter.txt", ";FFMETADATA1\n[CHAPTER]\nTIMEBASE=1/1\nSTART=0\nEND=9\ntitle=All\n");
    const Path whole = MakeFilm(Folder / "whole.mp4");
    RunFfmpeg({"-i", whole, "-i", chapter, "-map_chapters", "1", "-c", "copy", Folder / "chapters.mp4"});
    // The last picture stays for a while.
    RunFfmpeg({"-i", whole, "-an", Folder / "whole.webm"});
    // WebM counts in milliseconds here, so each picture claims two seconds. The last one begins at
    // about 0.97 and ends near 2.97, beyond the 2 checked below.
    RunFfmpeg(
        {"-i", Folder / "whole.webm", "-c", "copy", "-bsf:v", "setts=duration=2000", Folder / "still.webm"});
    for (const char* name : {"chapters.mp4", "still.webm"}) {
        FilmPictures pictures({Folder / name});
        EXPECT_GT(pictures.GetLength(), 2) << name;
        FilmPicture picture;
        // The missing time must not be mistaken for a film that was cut off.
        EXPECT_NO_THROW(while (pictures.Read(picture));) << name;
    }
}

TEST_F(FilmTest, EachTrackTellsThatTheFilmWasCutOff) {
    for (const char* name : {"film.mp4", "film.webm"}) {
        const Bytes whole = Files::ReadBytes(MakeFilm(Folder / name));
        // Even a single missing byte at the end has to be noticed, by the sound and by the
        // pictures.
        for (std::size_t size : {whole.size() / 3, whole.size() - 1}) {
            SCOPED_TRACE(fmt::format("{} of {} bytes of {}", size, whole.size(), name));
            auto end = whole.begin() + static_cast<std::ptrdiff_t>(size);
            const FilmSource cut{name, std::make_shared<const std::string>(whole.begin(), end)};
            EXPECT_THROW(ReadFilmSound(cut, 0), FormatError);
            // Opening must still succeed, as an exception here would fail the test; the error
            // belongs to the reading.
            FilmPictures pictures(cut);
            FilmPicture picture;
            EXPECT_THROW(while (pictures.Read(picture));, FormatError);
        }
    }
}

}  // namespace
}  // namespace Engine
