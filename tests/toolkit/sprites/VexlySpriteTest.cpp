/*
 * Checks how a sprite gets its mesh, material and colour from an atlas, and what survives a change
 * of picture, atlas or material. The fixture writes two small atlases as JSON whose pictures
 * differ in width, so the renderer's bounds tell which picture is shown and the texture's name
 * tells which page it came from. Tests make their sprites with Show or load them from content of
 * their own. The screen's density is static state that chooses the resolution, so a test sets it
 * before it shows a sprite.
 */
#include "toolkit/sprites/VexlySprite.h"

#include "engine/Fixture.h"
#include "engine/device/Screen.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/objects/Scene.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"
#include "toolkit/colours/DynamicColorRamp.h"
#include "toolkit/sprites/ScreenScale.h"

namespace Vexly::Sprites {
namespace {

using Engine::Color;

class VexlySpriteTest : public Engine::WorldTest {
protected:
    VexlySpriteTest() {
        Engine::RegisterEngineModules();
        Toolkit::RegisterToolkitTypes();
        Engine::Resources::SetRoot(_content.GetPath());
        // Each page is a material with a texture of its own.
        for (const char* page : {"Large", "Small", "Other"}) {
            Write(page,
                  R"({"shader": "Sprites/Blend Alpha", "_MainTex": "Picture)" + std::string(page) + "\"}");
            _content.Write("Picture" + std::string(page) + ".png", EncodePng(Engine::Image{1, 1}));
        }
        // Ant is drawn at both scales, Bear and Cat at 1x alone, so a 2x screen has to fall back
        // for these two. At 1x the widths are 1, 3 and 4; Ant at 2x is 2 wide.
        Write("Zoo", R"({"name": "Zoo", "components": [{"type": "VexlySpriteAtlasData",
            "_createdVersion": "2.0", "_sprites": ["Ant", "Bear", "Cat"], "_resolutions": [
                {"_scale": 2, "_sprites": [
                    {"Name": "Ant", "Vertices": [[0, 0], [2, 0], [0, 2], [2, 2]], "Material": "Large"}]},
                {"_scale": 1, "_sprites": [
                    {"Name": "Ant", "Vertices": [[0, 0], [1, 0], [0, 1], [1, 1]], "Material": "Small"},
                    {"Name": "Bear", "Vertices": [[0, 0], [3, 0], [0, 3]], "Indices": [0, 2, 1],
                     "Material": "Small"},
                    {"Name": "Cat", "Vertices": [[0, 0], [4, 0], [0, 4], [4, 4]], "Material": "Other"}]}]}]})");
        // Farm shares no name with Zoo, so a sprite that switches to it cannot keep its picture.
        Write("Farm", R"({"name": "Farm", "components": [{"type": "VexlySpriteAtlasData",
            "_sprites": ["Cow"], "_resolutions": [{"_scale": 1, "_sprites": [
                {"Name": "Cow", "Vertices": [[0, 0], [5, 0], [0, 5], [5, 5]], "Material": "Other"}]}]}]})");
        // This is scale 1, so tests that set no density of their own get the 1x pictures.
        Engine::Screen::Dpi = ScreenScale::DefaultDpi;
    }
    // The density is static and would otherwise be carried over into the next tests.
    ~VexlySpriteTest() override { Engine::Screen::Dpi = 160; }

    static VexlySpriteAtlasData* Load(const char* atlas) {
        return Engine::Resources::Load<VexlySpriteAtlasData>(atlas);
    }
    static VexlySprite& Show(const std::string& name) {
        auto& sprite = Engine::SceneObject::Create("Sprite").Add<VexlySprite>();
        sprite.SwitchCollectionAndSprite(Load("Zoo"), name);
        return sprite;
    }
    // The bounds follow the vertices of the mesh, so this is the width given in the atlas, such as
    // 3 for Bear.
    static float WidthOf(const VexlySprite& sprite) { return sprite.GetMeshRenderer().GetBounds().Size().x; }
    // The page "Small" answers "PictureSmall", because the fixture names each texture after its
    // page.
    static std::string PageOf(const VexlySprite& sprite) {
        return sprite.GetMeshRenderer().GetSharedMaterial()->GetMainTexture()->GetName();
    }

    void Write(const std::string& name, const std::string& text) { _content.Write(name + ".json", text); }

    Engine::TemporaryFolder _content;
};

TEST_F(VexlySpriteTest, ShowsThePictureOfItsNameOrTheFirst) {
    VexlySprite& sprite = Show("Cat");
    EXPECT_EQ(WidthOf(sprite), 4);
    EXPECT_EQ(sprite.GetSpriteId(), 2);
    sprite.SetSpriteId(1);
    EXPECT_EQ(WidthOf(sprite), 3);
    // Zoo has the ids 0 to 2. An id past the end is ignored and Bear stays, whereas an unknown
    // name is logged and falls back to the first picture.
    sprite.SetSpriteId(3);
    EXPECT_EQ(sprite.GetCurrentSprite(), "Bear");
    sprite.SwitchSprite("Unicorn");
    EXPECT_EQ(sprite.GetCurrentSprite(), "Ant");
    EXPECT_TRUE(Logged.HasProblem("there is no sprite \"Unicorn\" in \"Zoo\""));
    // Farm has no Ant, so its first picture, Cow, takes over with a width of 5.
    sprite.SwitchCollection(Load("Farm"));
    EXPECT_EQ(WidthOf(sprite), 5);
    EXPECT_EQ(PageOf(sprite), "PictureOther");
}

TEST_F(VexlySpriteTest, AMisspeltNameInContentIsSaidWithItsPlace) {
    Write("Card", R"({"name": "Card", "components": [
        {"type": "VexlySprite", "_atlasData": "Zoo", "_currentSprite": "Beer"}]})");
    // The problem is logged for the instance, hence the "(Clone)" in the name. With several cards
    // in a scene this tells which one to look at.
    Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Card"));
    EXPECT_TRUE(Logged.HasProblem("Card(Clone): there is no sprite \"Beer\" in \"Zoo\""));
}

// A resolution suits when its scale is not above the screen's: 1.9 still takes 1x and 2 takes 2x.
// At 0.5 none suits and the smallest is used; at 3 Bear comes from 1x, because the 2x list lacks
// it.
TEST_F(VexlySpriteTest, TakesTheLargestResolutionThatSuitsTheScreenAndHasThePicture) {
    struct Case {
        const char* name;
        float scale;
        const char* page;
    };
    for (const auto& [name, scale, page] :
         {Case{"Ant", 0.5f, "PictureSmall"}, Case{"Ant", 1.9f, "PictureSmall"},
          Case{"Ant", 2, "PictureLarge"}, Case{"Bear", 3, "PictureSmall"}}) {
        Engine::Screen::Dpi = scale * ScreenScale::DefaultDpi;
        EXPECT_EQ(PageOf(Show(name)), page) << name << " at " << scale;
    }
    EXPECT_EQ(Load("Zoo")->GetResolutions().front().ToString(), "@2x");
}

// The plain lookup answers with the 1x data even on a 2x screen, while the one for the current
// resolution does not fall back: Cat, id 2, is missing at 2x and gives nothing. The id 3 is the
// first one past the end.
TEST_F(VexlySpriteTest, AnAtlasTellsHowItDrawsAPictureById) {
    const VexlySpriteAtlasData& zoo = *Load("Zoo");
    Engine::Screen::Dpi = 2 * ScreenScale::DefaultDpi;
    EXPECT_EQ(zoo.GetSpriteDataByIndex(0)->Material, "Small");
    EXPECT_EQ(zoo.GetCurrentResolutionSpriteDataByIndex(0)->Material, "Large");
    EXPECT_EQ(zoo.GetSpriteDataByIndex(2)->Name, "Cat");
    EXPECT_FALSE(zoo.GetCurrentResolutionSpriteDataByIndex(2));
    EXPECT_FALSE(zoo.GetSpriteDataByIndex(3));
}

TEST_F(VexlySpriteTest, AColourReachesEveryVertexAndOnlyWhenItChanges) {
    VexlySprite& sprite = Show("Ant");
    sprite.SetColor({1, 0, 0, 0.5f});
    EXPECT_EQ(sprite.GetAlpha(), 0.5f);
    // The version of the mesh counts its changes, so an equal number after SetAlpha proves that
    // the same alpha wrote nothing.
    auto version = sprite.GetSpriteMesh()->GetVersion();
    sprite.SetAlpha(0.5f);
    EXPECT_EQ(sprite.GetSpriteMesh()->GetVersion(), version);
    sprite.SetAlpha(1);
    sprite.SwitchSprite("Bear");
    // Bear has three vertices where Ant had four, so the colours must be made anew for the new
    // mesh, with the colour set before.
    EXPECT_EQ(sprite.GetSpriteMesh()->GetColors(), std::vector<Engine::Color32>(3, {255, 0, 0}));
}

// The sprite puts the picture into a copy of the foreign material: the shader stays, the shared
// original gets no texture. Rebuild gives the atlas's own material back.
TEST_F(VexlySpriteTest, AMaterialOfSomebodyElseStaysAndShowsTheNewPicture) {
    VexlySprite& sprite = Show("Ant");
    EXPECT_TRUE(sprite.IsUsingOriginalMaterial());
    auto rainbow = std::make_shared<Engine::Material>(Engine::Shader::Find("Unlit/Opaque"));
    sprite.GetMeshRenderer().SetSharedMaterial(rainbow);
    sprite.SwitchSprite("Cat");
    EXPECT_EQ(PageOf(sprite), "PictureOther");
    EXPECT_EQ(sprite.GetMeshRenderer().GetSharedMaterial()->GetShader(), rainbow->GetShader());
    EXPECT_EQ(rainbow->GetMainTexture(), nullptr) << "others may show it, too";
    sprite.Rebuild();
    EXPECT_TRUE(sprite.IsUsingOriginalMaterial());
}

// Picture and ramp are two textures of one material, written by two components. Neither may undo
// the other's when it updates later, so both are checked at the end.
TEST_F(VexlySpriteTest, AColourRampCanChangeAfterThePicture) {
    Engine::Shader::Add(
        {.name = "Test/Ramp",
         .properties = {{"_MainTex", Engine::TextureSlot{}}, {"_RampTex", Engine::TextureSlot{}}},
         .color = "return texture(_RampTex, uv);"});
    Write("Skin", R"({"shader": "Test/Ramp"})");
    Write("Ramp", R"({"type": "ColorRampResource", "_gradient": {"keys": [{"color": [1, 0, 0]}]}})");
    Write("Snake", R"({"name": "Snake", "components": [{"type": "MeshRenderer", "material": "Skin"},
        {"type": "VexlySprite", "_atlasData": "Zoo"}, {"type": "DynamicColorRamp", "_resource": "Ramp"}]})");
    VexlySprite& sprite = Engine::Instantiate(*Engine::Resources::Load<VexlySprite>("Snake"));
    sprite.SwitchSprite("Cat");
    auto ramp = sprite.GetObject().Get<Colors::DynamicColorRamp>();
    ramp->GetResource()->SetWidth(4);
    ramp->UpdateMaterial();
    EXPECT_EQ(PageOf(sprite), "PictureOther");
    EXPECT_EQ(sprite.GetMeshRenderer().GetSharedMaterial()->GetTexture("_RampTex")->GetWidth(), 4);
}

TEST_F(VexlySpriteTest, OlderContentChoosesThePictureByItsPlaceInTheAtlas) {
    // There is no "_currentSprite" here, so the id alone has to lead to the name, and without a
    // logged problem.
    Write("Old", R"({"name": "Old", "components": [
        {"type": "VexlySprite", "_atlasData": "Zoo", "_spriteId": 2, "UsingOriginalMaterial": true}]})");
    VexlySprite& sprite = Engine::Instantiate(*Engine::Resources::Load<VexlySprite>("Old"));
    EXPECT_EQ(sprite.GetCurrentSprite(), "Cat");
    EXPECT_EQ(WidthOf(sprite), 4);
    EXPECT_TRUE(Logged.Problems.empty()) << Logged.Problems.front();
}

TEST_F(VexlySpriteTest, AnAtlasMayTakeItsMaterialsFromADownloadedBundle) {
    Engine::TemporaryFolder downloaded;
    downloaded.Write("Small.json", R"({"shader": "Sprites/Blend Alpha", "_MainTex": "New"})");
    downloaded.Write("New.png", EncodePng(Engine::Image{1, 1}));
    // Load hands out the same atlas each time, so the bundle set here is seen by Show. It has to
    // be set before the sprite asks for its material.
    Load("Zoo")->SourceBundle = std::make_shared<Engine::AssetBundle>(downloaded.GetPath());
    VexlySprite& sprite = Show("Ant");
    EXPECT_EQ(PageOf(sprite), "New");
    // Bear lies on the same page as Ant, and both sprites share one material from the bundle
    // instead of loading it twice.
    EXPECT_EQ(Show("Bear").GetMeshRenderer().GetSharedMaterial(),
              sprite.GetMeshRenderer().GetSharedMaterial());
    // The bundle belongs to Zoo, not to the sprite, so Farm's material comes from the resources
    // again.
    sprite.SwitchCollection(Load("Farm"));
    EXPECT_EQ(PageOf(sprite), "PictureOther");
}

// Mesh and colour must not be shared between a sprite and its copy, or changing one would repaint
// the other. The material may be: the copy uses the loaded resource itself.
TEST_F(VexlySpriteTest, ACopyHasAPictureOfItsOwn) {
    VexlySprite& sprite = Show("Ant");
    VexlySprite& copy = Engine::Instantiate(sprite);
    EXPECT_TRUE(copy.IsUsingOriginalMaterial());
    copy.SwitchSprite("Cat");
    copy.SetColor(Color::Black);
    EXPECT_EQ(WidthOf(sprite), 1);
    EXPECT_EQ(sprite.GetSpriteMesh()->GetColors().front(), Engine::Color32(Color::White));
    EXPECT_EQ(copy.GetMeshRenderer().GetSharedMaterial(), Engine::Resources::Load<Engine::Material>("Other"));
}

}  // namespace
}  // namespace Vexly::Sprites
