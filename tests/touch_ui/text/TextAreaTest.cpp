/*
 * Checks that a text area sets its text out in lines, puts scene objects where the text names
 * them, and sizes its box to match. The fixture writes a template for words, loads an area with
 * three lines and keeps the area and its one object. Tests measure the box, or set another text,
 * play a frame and read the meshes below the area.
 */
#include "touch_ui/text/TextArea.h"

#include "engine/files/Files.h"
#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components::Text {
namespace {

class TextAreaTest : public TouchUiTest {
protected:
    TextAreaTest() {
        // Written before the area is loaded, since NormalTextObjectTemplate names it.
        Engine::Files::Replace(
            Content / "Word.json",
            R"({"name": "Word", "components": [{"type": "TextMesh", "anchor": "MiddleLeft"}]})");
        Engine::SceneObject& story =
            Load(R"({"name": "Story", "transform": {"position": [70, 0, 0]}, "components": [
                {"type": "BoxCollider", "size": [200, 10, 4]},
                {"type": "TextArea", "DefaultText": "One #0 / two / three", "CharacterSize": 5, "LineHeight": 30,
                 "TextBounds": "#Story", "TextObjects": ["#Story/Lion"], "NormalTextObjectTemplate": "Word"}],
            "children": [{"name": "Lion", "components": [{"type": "TextMesh", "text": "lion"}]}]})");
        Area = story.Get<TextArea>();
        // The object is loaded directly below the story, but by now the area has moved it into the
        // first line, where #0 stands in the text.
        Lion = story.FindChild("Line0/Lion");
    }
    std::string Read() const {
        std::string text;
        // A space follows the last mesh too, hence the space at the end of the expected texts.
        for (auto* mesh : Area->GetObject().GetAllBelow<Engine::TextMesh>()) text += mesh->GetText() + " ";
        return text;
    }
    Engine::Bounds GetBox() const { return Area->GetObject().Get<Engine::BoxCollider>()->GetWorldBounds(); }

    TextArea* Area;
    Engine::Ref<Engine::SceneObject> Lion;
};

TEST_F(TextAreaTest, ItsBoxGrowsWithTheText) {
    // Three lines of 30 and one line height more make 120, from 30 down to -90. The story stands
    // at x = 70, so its width of 200 runs from -30 to 170.
    EXPECT_EQ(GetBox().min, Engine::Vector3(-30, -90, -2));
    EXPECT_EQ(GetBox().max, Engine::Vector3(170, 30, 2));
    EXPECT_EQ(Area->GetFlowTextHeight(), 120);
}

TEST_F(TextAreaTest, AnotherTextTakesThePlaceOfTheFirst) {
    Area->SetText("Four");
    Play(1);
    EXPECT_EQ(Read(), "Four ");
    // The object is switched off, not destroyed, so a later text with #0 can show it again.
    EXPECT_FALSE(Lion->IsActive());
    EXPECT_EQ(Area->GetFlowTextHeight(), 60);
    Area->SetText("#0 five");
    Play(1);
    EXPECT_EQ(Read(), "lion five ");
}

}  // namespace
}  // namespace Vexly::UI::Components::Text
