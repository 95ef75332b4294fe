/*
 * Reads films held in memory, as they are after a download, and checks that reading can be
 * cancelled and that false counts in an MP4 cost little memory. For the latter, Claim overwrites
 * numbers in the tables of a good film, and GetMemory compares the peak before and after.
 */
#include <gtest/gtest.h>
#include <sys/resource.h>

#include "engine/video/Film.h"
#include "engine/video/SampleFilm.h"

namespace Engine {
namespace {

class FilmStreamTest : public testing::Test {
protected:
    static FilmSource FromNetwork(std::string film) {
        return {"film", std::make_shared<const std::string>(std::move(film))};
    }

    // A film that breaks off with a FormatError and one that simply has no picture both give
    // false; other exceptions pass through.
    static bool HasPictures(const FilmSource& film) {
        FilmPicture picture;
        try {
            return FilmPictures(film).Read(picture);
        } catch (const FormatError&) {
            return false;
        }
    }

    TemporaryFolder Folder;
};

TEST_F(FilmStreamTest, WhoeverWaitsForAFilmInMemoryCanGiveUp) {
    bool isCancelled = false;
    FilmPictures pictures(FromNetwork(Files::ReadText(MakeFilm(Folder / "film.mp4"))),
                          [&] { return isCancelled; });
    FilmPicture picture;
    EXPECT_TRUE(pictures.Read(picture));
    isCancelled = true;
    // Pictures may still come after the cancelling, so this reads on. Reaching the end without an
    // exception fails the test.
    EXPECT_THROW(while (pictures.Read(picture)){}, FormatError);
}

/// In megabytes, the most so far.
long GetMemory() {
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    // Linux gives this peak in kilobytes. It never falls, so a difference shows new growth only.
    return usage.ru_maxrss / 1024;
}

/// Replaces a number in the first table of that name.
void Claim(std::string& film, const char* table, std::size_t place, std::uint32_t number) {
    // The place counts from the table's four-letter name, and the highest byte comes first. In
    // "stsz", 8 skips the name and the version to reach the common size, and 12 is the count
    // behind it.
    for (int i = 0; i < 4; ++i)
        film[film.find(table) + place + static_cast<std::size_t>(i)] =
            static_cast<char>(number >> (24 - 8 * i));
}

TEST_F(FilmStreamTest, AFilmThatClaimsMillionsOfPicturesTakesNoMemoryForThem) {
    constexpr std::uint32_t many = 44'000'000;
    std::string listed = Files::ReadText(MakeFilm(Folder / "film.mp4", {}));
    // Each picture has one byte, and all lie in one piece.
    Claim(listed, "stsz", 8, 1);
    Claim(listed, "stsz", 12, many);
    Claim(listed, "stts", 12, many);
    Claim(listed, "stsc", 16, many);
    RunFfmpeg({"-i", Folder / "film.mp4", "-c", "copy", "-movflags", "frag_keyframe+empty_moov",
               Folder / "parts.mp4"});
    std::string inParts = Files::ReadText(Folder / "parts.mp4");
    // Nothing is said of each picture.
    Claim(inParts, "trun", 4, 1);
    Claim(inParts, "trun", 8, many);
    for (const std::string& film : {listed, inParts}) {
        const long before = GetMemory();
        EXPECT_FALSE(HasPictures(FromNetwork(film)));
        // Even eight bytes kept for each of the 44 million pictures would take about 336
        // megabytes.
        EXPECT_LT(GetMemory() - before, 300);
    }
}

}  // namespace
}  // namespace Engine
