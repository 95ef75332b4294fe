/*
 * Compares the libraries and fonts that the project names in its build file, font list and font
 * source with the entries of the credits document. Names are picked out by regular expressions,
 * gathered in one set, translated by a table into the names used in the credits, and then searched
 * for. A new dependency therefore fails the test until both the table and the credits know it.
 */
#include <gtest/gtest.h>

#include <regex>
#include <sstream>

#include "engine/files/Files.h"

namespace Vexly::Settings::Credits {
namespace {

/// How the project and its credits call the same thing.
const std::map<std::string, std::string> CreditedNames = {
    {"sdl2", "SDL"},
    {"xscrnsaver", "libXss"},
    {"egl", "libglvnd"},
    {"glesv2", "libglvnd"},
    {"freetype2", "FreeType"},
    {"harfbuzz", "HarfBuzz"},
    {"libcurl", "cURL"},
    {"openssl", "OpenSSL"},
    {"pugixml", "pugixml"},
    {"nlohmann_json", "nlohmann JSON"},
    {"icu-i18n", "ICU"},
    {"icu-uc", "ICU"},
    {"fmt", "fmt"},
    {"libpng", "libpng"},
    {"libjpeg", "libjpeg-turbo"},
    {"zlib", "zlib"},
    {"sndfile", "libsndfile"},
    {"libavformat", "FFmpeg"},
    {"libavcodec", "FFmpeg"},
    {"libavutil", "FFmpeg"},
    {"libswresample", "FFmpeg"},
    {"libswscale", "FFmpeg"},
    {"Quicksand", "Quicksand"},
    {"NotoSans", "Noto Sans"},
    {"NotoSansCJK", "Noto Sans CJK"},
    {"NotoSansDevanagari", "Noto Sans Devanagari"},
    {"NotoSansThai", "Noto Sans Thai"},
};

// Returns the first group of each match, with duplicates merged by the set. The text is kept in a
// variable because the match iterators point into it.
std::set<std::string> FindAll(const char* file, const char* pattern) {
    std::string text = Engine::Files::ReadText(file);
    std::set<std::string> found;
    std::regex expression(pattern);
    for (std::sregex_iterator match(text.begin(), text.end(), expression), end; match != end; ++match)
        found.insert((*match)[1]);
    return found;
}

TEST(CreditsTest, EveryLibraryAndFontIsNamedWithItsLicence) {
    // A path that ends in "/NotoSans-Regular.ttf" yields "NotoSans": the part between the slash
    // and the hyphen.
    std::set<std::string> used = FindAll("content/Fonts/Friendly.font", R"(/(\w+)-\w+\.tt)");
    used.merge(FindAll("src/engine/text/Font.cpp", R"(/(\w+)-\w+\.tt)"));
    // The group is the whole list up to the closing bracket; the stream then splits it at white
    // space.
    std::istringstream libraries(
        *FindAll("CMakeLists.txt", R"(LIBRARIES REQUIRED IMPORTED_TARGET\s([^)]*)\))").begin());
    for (std::string library; libraries >> library;) used.insert(library);
    // Guards against patterns that no longer match and would leave the loop below little to check.
    EXPECT_GT(used.size(), 20u);
    std::string credits = Engine::Files::ReadText("content/Configs/Credits.json");
    for (const std::string& name : used) {
        auto credited = CreditedNames.find(name);
        // An unknown name has to end the test here, because the next line reads the table's entry.
        ASSERT_NE(credited, CreditedNames.end()) << name << " needs a line in the credits";
        // The opening quote and the colon make the name count only at the start of an entry, as in
        // "SDL: .
        EXPECT_NE(credits.find("\"" + credited->second + ": "), credits.npos) << credited->second;
    }
}

}  // namespace
}  // namespace Vexly::Settings::Credits
