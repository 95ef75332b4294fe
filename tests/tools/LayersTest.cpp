/*
 * Writes small drawings, lists of colours and a bitmap into a temporary folder and checks what the
 * tools make of them. For layers, Draw() writes the drawing and Build() plans its step, runs it
 * and returns the JSON of the whole, so Draw() has to come first. The remaining tests call the
 * drawing check, the PNG writer, the plan for ramps and the Drawing class directly.
 */
#include "Layers.h"

#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "Drawing.h"
#include "DrawingCheck.h"
#include "Ramps.h"

namespace ContentBuild {
namespace {

class LayersTest : public testing::Test {
protected:
    ~LayersTest() override { std::filesystem::remove_all(_folder); }

    void Draw(const std::string& text) {
        std::ofstream(_folder / "Cat.layers.svg")
            << R"(<svg xmlns="http://www.w3.org/2000/svg" width="100" height="80" data-depth="1">)" << text
            << "</svg>";
    }
    // Runs the step without a build around it, so the folders of its outputs are made here first.
    nlohmann::json Build() {
        Step step = PlanLayers(_folder / "Cat.layers.svg", "Animals/Cat");
        for (const Path& output : step.outputs)
            std::filesystem::create_directories((_folder / output).parent_path());
        step.make(_folder);
        for (const Path& output : step.outputs)
            EXPECT_TRUE(std::filesystem::exists(_folder / output)) << output;
        return Read("Animals/Cat.json");
    }
    nlohmann::json Read(const Path& file) const { return nlohmann::json::parse(ReadText(_folder / file)); }
    static std::vector<double> PlaceOf(const nlohmann::json& object) {
        return object.at("transform").at("position");
    }

    Path _folder = [] {
        std::string name = std::filesystem::temp_directory_path() / "layers_XXXXXX";
        return Path(mkdtemp(name.data()));
    }();
};

TEST_F(LayersTest, GroupsStandWhereTheyAreDrawnAndCoverWhatComesBefore) {
    Draw(R"(<g id="Head" data-pivot="20 40">
              <g id="Ear"><rect x="10" y="10" width="10" height="20"/></g>
              <rect x="10" y="20" width="40" height="40"/>
              <g id="Eye" display="none"><rect x="30" y="30" width="4" height="4"/></g>
            </g>)");
    nlohmann::json head = Build().at("children").at(0), ear = head.at("children").at(0),
                   eye = head.at("children").at(1);
    // The middle of the page is (50, 40), and y counts upwards in the result. The head's pivot
    // (20, 40) gives 20 - 50 = -30 and 40 - 40 = 0. The ear has no pivot and takes its middle (15,
    // 20), seen from the head's pivot: -5 and 20. The eye's middle (32, 32) gives 12 and 8. The
    // ear is drawn before the head's own shape and lies behind it at 1, the eye comes after and
    // lies in front at -1.
    EXPECT_EQ(PlaceOf(head), (std::vector<double>{-30, 0, -1}));
    EXPECT_EQ(PlaceOf(ear), (std::vector<double>{-5, 20, 1}));
    EXPECT_EQ(PlaceOf(eye), (std::vector<double>{12, 8, -1}));
    EXPECT_FALSE(head.contains("active"));
    EXPECT_EQ(eye.at("active"), false);
    // With the ear counted in, it would reach from 10 to 60 and be 50 high.
    EXPECT_EQ(Read("Animals/Cat/Parts/Head.json").at("rectangle").at(3), 40) << "only what it draws itself";
}

TEST_F(LayersTest, WhatHasAnOutlineGetsAMask) {
    // The name makes the outline: "EarLine" belongs to "Ear" and gets no mask itself.
    Draw(
        R"(<g id="Ear"><rect width="10" height="20"/></g><g id="EarLine"><rect width="10" height="20"/></g>)");
    Build();
    EXPECT_TRUE(std::filesystem::exists(_folder / "Animals/Cat/Masks/Ear.png"));
    EXPECT_FALSE(std::filesystem::exists(_folder / "Animals/Cat/Masks/EarLine.png"));
}

TEST_F(LayersTest, AGroupThatShowsNothingIsAMistake) {
    // Starts at 200 on a page 100 wide, so none of it is visible.
    Draw(R"(<g id="Ear"><rect x="200" width="10" height="20"/></g>)");
    EXPECT_THROW(Build(), ContentError);
}

TEST_F(LayersTest, AShapeOutsideAllGroupsIsAMistake) {
    // A group without an id doesn't count as one, so its rectangle lies outside.
    Draw(R"(<g id="Ear"><rect width="10" height="20"/></g><g><rect width="10" height="20"/></g>)");
    EXPECT_THROW(Build(), ContentError);
}

TEST_F(LayersTest, WhatIsMisspeltIsNamedWithItsLine) {
    const std::pair<const char*, const char*> cases[] = {
        {R"(data-pivot="20")", R"("20" isn't a pivot)"},
        {R"(data-pivt="20 40")", R"(nothing reads "data-pivt")"},
        {R"(fill="#6f74g8")", R"("#6f74g8" isn't a colour)"},
        {R"(fill='url(#Fir)')", R"(there is no "Fir")"},
        {R"(href="#Fir")", R"(there is no "Fir")"},
    };
    for (const auto& [attribute, mistake] : cases) {
        Draw(std::string(R"(<defs><linearGradient id="Fur"/></defs>
            <g id="Ear" )") +
             attribute + R"(><rect width="10" height="20" fill='url(#Fur)'/></g>)");
        try {
            Build();
            ADD_FAILURE() << attribute;
        } catch (const ContentError& error) {
            const std::string place = (_folder / "Cat.layers.svg").string() + ", line 2: ";
            EXPECT_TRUE(std::string(error.what()).starts_with(place + mistake)) << error.what();
        }
    }
}

TEST_F(LayersTest, ADrawingMayNameAllItsElements) {
    std::ofstream(_folder / "Fox.svg")
        << R"(<svg xmlns="http://www.w3.org/2000/svg" id="Fox" width="9" height="9"><g id="Ear"/></svg>)";
    EXPECT_NO_THROW(CheckDrawing(_folder / "Fox.svg"));
}

TEST_F(LayersTest, RoundAShapeLiesItsOwnColour) {
    Bitmap page(9, 1);
    page.At(0, 0) = {255, 0, 0, 255};
    page.At(8, 0) = {0, 0, 255, 255};
    // Writing fills in the page itself, so it can be checked without reading the file. Clear
    // pixels take the colour of the nearer end but keep an alpha of 0; otherwise smoothing could
    // mix a foreign colour into the edge.
    WritePng(page, _folder / "Page.png");
    EXPECT_EQ(page.At(1, 0).r, 255);
    EXPECT_EQ(page.At(7, 0).b, 255);
    EXPECT_EQ(page.At(7, 0).a, 0);
}

TEST_F(LayersTest, ARampNeedsTwoColours) {
    // A single colour, a digit that isn't hexadecimal and the short form with three digits are all
    // refused.
    for (const char* colours : {R"(["#ffffff"])", R"(["#ffffff", "#6f74g8"])", R"(["#ffffff", "#fff"])"}) {
        std::ofstream(_folder / "Fur.ramps.json") << R"({"Snow": )" << colours << "}";
        EXPECT_THROW(PlanRamps(_folder / "Fur.ramps.json", "Fur"), ContentError) << colours;
    }
}

TEST_F(LayersTest, ADrawingThatNobodyCouldShowIsNamed) {
    for (const char* size : {R"(width="40000" height="8")", R"(width="0" height="0")"}) {
        std::ofstream(_folder / "Whale.svg") << R"(<svg xmlns="http://www.w3.org/2000/svg" )" << size << "/>";
        try {
            Drawing whale(_folder / "Whale.svg");
            ADD_FAILURE() << size;
        } catch (const ContentError& error) {
            EXPECT_NE(std::string(error.what()).find("Whale.svg"), std::string::npos) << error.what();
        }
    }
}

}  // namespace
}  // namespace ContentBuild
