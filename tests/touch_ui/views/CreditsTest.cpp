/*
 * Checks the reading of a credits file and the rolling of its lines through a window. The first
 * tests hand XML to ReadCredits and compare the entries. The others let Make write a file and a
 * line template and load the scene that uses them, then start the credits and play frames,
 * watching the line meshes and how often the end is told.
 */
#include "touch_ui/views/Credits.h"

#include "engine/files/Files.h"
#include "engine/text/TextMesh.h"
#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components::Text {
namespace {

using enum CreditsTextType;

// Inside the call's parentheses the braced lists can stand in EXPECT_EQ, where bare commas between
// braces would split the macro's arguments.
std::vector<CreditsInfo> MakeLines(std::initializer_list<CreditsInfo> lines) {
    return lines;
}

TEST(CreditsFileTest, SectionsHoldAllLinesWhereThereAreAny) {
    // Once there is a section, only texts directly inside an outer section count, so both that say
    // "no" are left out. An unknown type becomes Name. An image's text is read as a number, so "
    // 2.0 " gives 2 and an empty text.
    EXPECT_EQ(ReadCredits(R"(<c><text>no</text><section><text type="sectionTitle">A</text><other/>
        <text type="heading">B</text><section><text>no</text></section></section>
        <section><text type="new">C</text><text type="image"> 2.0 </text></section></c>)"),
              MakeLines({{"A", 0, SectionTitle}, {"B", 0, Heading}, {"C", 0, Name}, {"", 2, Image}}));
    EXPECT_EQ(ReadCredits(R"(<c><text type="copyright">A</text></c>)"), MakeLines({{"A", 0, Copyright}}));
}

TEST(CreditsFileTest, EndsAtAFault) {
    // The image's text is no number, so reading stops there: A is kept and B is not reached. XML
    // that can't be parsed gives no lines at all.
    EXPECT_EQ(ReadCredits(R"(<c><text>A</text><text type="image">x</text><text>B</text></c>)"),
              MakeLines({{"A", 0, Name}}));
    EXPECT_EQ(ReadCredits("<c><text>"), MakeLines({}));
}

class CreditsTest : public TouchUiTest {
protected:
    // Writes the files before it loads the scene that names them. Scroll and clip limits share the
    // same two objects, so the window reaches from -100 to 100. Extra fields begin with a comma,
    // as they follow the last one here.
    Credits& Make(int lineCount, const std::string& fields = "") {
        std::string document = "<c>";
        for (int i = 0; i < lineCount; ++i) document += "<text>Somebody</text>";
        std::filesystem::create_directories(Content / "XML/Credits/EN");
        Engine::Files::Replace(Content / "XML/Credits/EN/All.xml", document + "</c>");
        Engine::Files::Replace(Content / "Line.json",
                               R"({"name": "Line", "components": [{"type": "TextMesh"}]})");
        return *Load(R"({"name": "Credits", "components": [{"type": "BoxCollider", "size": [200, 200, 1]},
                {"type": "Credits", "FileName": "All", "CreditsTextLineObj": "Line", "IsAutoScroll": true,
                 "ScrollSpeed": 600, "NameTextSize": 2,
                 "TopLimitTransform": "#Credits/Top", "TopClipLimitTransform": "#Credits/Top",
                 "BottomLimitTransform": "#Credits/Bottom", "BottomClipLimitTransform": "#Credits/Bottom")" +
                     fields + R"(}],
            "children": [{"name": "Top", "transform": {"position": [0, 100, 0]}},
                         {"name": "Bottom", "transform": {"position": [0, -100, 0]}}]})")
                    .Get<Credits>();
    }
    static int CountLines(const Credits& credits) {
        return static_cast<int>(credits.GetObject().GetAllBelow<Engine::TextMesh>().size());
    }

    int Ends = 0;
    // Passed to StartCredits to be called at the end, so Ends tells how often that happened.
    std::function<void()> Count = [this] { ++Ends; };
};

TEST_F(CreditsTest, ShowEveryLineAndEnd) {
    Credits& credits = Make(130);
    credits.StartCredits(Count);
    // Only 100 of the 130 lines have a mesh at first, and 30 frames later there are still 100. The
    // end is told once, when no line is left.
    EXPECT_EQ(CountLines(credits), 100);
    Play(30);
    EXPECT_EQ(CountLines(credits), 100);
    EXPECT_EQ(Ends, 0);
    Play(300);
    EXPECT_EQ(CountLines(credits), 0);
    EXPECT_EQ(Ends, 1);
}

TEST_F(CreditsTest, CanBeginAgain) {
    Credits& credits = Make(3, R"(, "IsLooping": true)");
    credits.StartCredits(Count);
    Play(100);
    // With IsLooping the end is told again for further rounds, and the meshes of one round must
    // not pile up on those of the last.
    EXPECT_GT(Ends, 2);
    EXPECT_LE(CountLines(credits), 3);
}

TEST_F(CreditsTest, AFingerHoldsThem) {
    Credits& credits = Make(3);
    auto getHeight = [&] {
        return credits.GetObject().GetBelow<Engine::TextMesh>()->GetTransform().GetPosition().y;
    };
    Play(1);
    // The finger may come down after the start or be there already; the lines must stand still in
    // both cases.
    for (bool isThereFirst : {false, true}) {
        if (isThereFirst) Press(1, {0, 0});
        credits.StartCredits({});
        if (!isThereFirst) Press(1, {0, 0});
        Play(1);
        float height = getHeight();
        Play(10);
        EXPECT_EQ(getHeight(), height);
        Release(1, {0, 0});
        height = getHeight();
        Play(5);
        // Once released, the lines go on at full speed: 600 a second is 10 in each of 60 frames,
        // so 50 in five frames.
        EXPECT_NEAR(getHeight() - height, 5 * 10, 0.1) << isThereFirst;
    }
    credits.StartCredits(Count);
    Play(100);
    EXPECT_EQ(Ends, 1);
    // A touch after the end must neither start the credits again nor tell the end twice.
    Press(1, {0, 0});
    Release(1, {0, 0});
    Play(100);
    EXPECT_EQ(Ends, 1);
}

TEST_F(CreditsTest, WithoutAFileAreOverAtOnce) {
    // The file exists but holds no lines. The end must still be told, and just once.
    Credits& credits = Make(0);
    credits.StartCredits(Count);
    Play(2);
    EXPECT_EQ(Ends, 1);
}

}  // namespace
}  // namespace Vexly::UI::Components::Text
