/*
 * Follows materials from their JSON content to the pixel on the screen, together with the
 * textures, sprites, shaders and gradients around them. The fixture makes a temporary folder the
 * root of Resources, so a test first writes files and then loads them by name without the ending.
 * Other tests register small shaders of their own and look at the stored values or at the middle
 * of the screen. Problems in content are expected in Logged, not as exceptions.
 */
#include "engine/content/AssetCatalogue.h"
#include "engine/drawing/DrawingFixture.h"
#include "engine/drawing/Gradient.h"
#include "engine/drawing/Sprite.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

class MaterialTest : public DrawingTest {
protected:
    void SetUp() override {
        DrawingTest::SetUp();
        Resources::SetRoot(Content.GetPath());
    }

    // Made anew for each test and before SetUp runs, so no test sees the files of another.
    TemporaryFolder Content;
};

TEST_F(MaterialTest, ItIsReadFromContent) {
    Content.Write("Face.png", EncodePng(Image(2, 3)));
    Content.Write("Fox.json",
                  R"({"shader": "Vexly/Unlit Transparent", "_MainTex": "Face", "_MainTexScale": [1, 0.5],
                          "_Color": [1, 0.5, 0], "_Colour": 1, "queue": 7})");
    auto material = Resources::Load<Material>("Fox");
    ASSERT_TRUE(material);
    EXPECT_EQ(material->GetMainTexture(), Resources::Load<Texture>("Face"));
    EXPECT_EQ(material->GetTextureScale("_MainTex"), Vector2(1, 0.5f));
    EXPECT_EQ(material->GetColor(), (Color{1, 0.5f, 0}));
    EXPECT_EQ(material->GetQueue(), 7);
    // A property that the shader doesn't know is reported, but the material still loads. An
    // unknown shader, as below, gives no material at all.
    EXPECT_TRUE(Logged.HasProblem("Fox.json, \"_Colour\""));
    Content.Write("Odd.json", R"({"shader": "Nobody's"})");
    EXPECT_EQ(Resources::Load<Material>("Odd"), nullptr);
}

TEST_F(MaterialTest, ADownloadedBundleBringsSpritesAndTheirPictures) {
    TemporaryFolder downloaded;
    downloaded.Write("Owl.png", EncodePng(Image(2, 3)));
    downloaded.Write("Wing.json",
                     R"({"texture": "Owl", "rectangle": [0, 0, 1, 1], "pivot": [0, 0], "pixelsPerUnit": 1})");
    AssetBundle bundle(downloaded.GetPath());
    // "Owl" is a bare picture and is still asked for as a sprite. "Wing" names that picture, which
    // has to come from the bundle, as nothing was written to the root of Resources.
    for (const char* name : {"Owl", "Wing"}) {
        // The cast fits only because the same type is asked for in the typeid.
        auto sprite = std::static_pointer_cast<Sprite>(bundle.Load(typeid(Sprite), name));
        ASSERT_TRUE(sprite) << name;
        EXPECT_EQ(sprite->GetTexture()->GetHeight(), 3);
    }
}

TEST_F(MaterialTest, ADamagedPictureIsReportedWhenItIsFirstNeededAndIsInvisible) {
    Bytes picture = EncodePng(Image(40, 30));
    picture.resize(picture.size() - 20);
    Content.Write("Torn.png", picture);
    auto torn = Resources::Load<Texture>("Torn");
    ASSERT_TRUE(torn);
    EXPECT_EQ(torn->GetWidth(), 40);
    RenderTexture screen(8, 8);
    screen.Clear(Color::White);
    // Up to here only the size was needed. The pixels are first read by the Copy below, which logs
    // the damage once and leaves the target transparent instead of white.
    EXPECT_TRUE(Logged.Problems.empty());
    screen.Copy(*torn);
    EXPECT_EQ(Logged.Problems.size(), 1u);
    EXPECT_EQ(screen.GetPixel(4, 4), Color32(0, 0, 0, 0));
    // 20 bytes hold the signature (8), the length and type of the first chunk (8) and the width
    // (4). The height is missing, so loading fails at once and not on first use.
    picture.resize(20);
    Content.Write("Stump.png", picture);
    EXPECT_FALSE(Resources::Load<Texture>("Stump"));
    EXPECT_EQ(Logged.Problems.size(), 2u);
}

TEST_F(MaterialTest, AChangeOfTheShaderKeepsTheValues) {
    Shader::Add({.name = "Test/Ramp",
                 .properties = {{"_RampTex", TextureSlot{}}, {"_HueValue", 0.25f}},
                 .color = "return texture(_RampTex, vec2(_HueValue));"});
    Material material(Shader::Find("Test/Ramp"));
    EXPECT_FLOAT_EQ(material.GetNumber("_HueValue"), 0.25f);
    EXPECT_FALSE(material.HasProperty("_Color"));
    // The ramp shader has no such property, but the value is kept and counts once a shader with
    // "_Color" is set.
    material.SetColor(Color(Red));
    material.SetShader(Shader::Find("Vexly/Unlit Transparent"));
    EXPECT_TRUE(material.HasProperty("_Color"));
    EXPECT_EQ(material.GetColor(), Color(Red));
    EXPECT_EQ(Shader::Find("Test/Missing"), nullptr);
}

TEST_F(MaterialTest, SeveralNewTexturesAreInPlaceFromTheFirstFrameOn) {
    Shader::Add({.name = "Test/Two",
                 .properties = {{"_MainTex", TextureSlot{}}, {"_SrcTex", TextureSlot{}}},
                 .color = "return vec4(texture(_MainTex, uv).r, texture(_SrcTex, uv).g, 0.0, 1.0);"});
    AddCamera();
    auto material = AddSquare({}, 64, Black, "Test/Two").GetSharedMaterial();
    for (std::string_view name : {"_MainTex", "_SrcTex"}) {
        auto texture = std::make_shared<Texture>(1, 1);
        texture->SetPixel(0, 0, name == "_MainTex" ? Red : Green);
        material->SetTexture(name, texture);
    }
    Play(1);
    // Red comes from one texture and green from the other. If both names led to the same texture,
    // one of the two channels would be 0.
    EXPECT_EQ(ScreenAt(32, 32), Color32(255, 255, 0));
}

TEST_F(MaterialTest, GreyArtIsColouredByARamp) {
    auto grey = std::make_shared<Texture>(1, 1), ramp = std::make_shared<Texture>(2, 1);
    ramp->SetPixel(0, 0, Blue);
    ramp->SetPixel(1, 0, Red);
    AddCamera();
    // Takes the ramp by reference, so setting it to null further down changes what the next call
    // draws.
    auto look = [&](std::string_view shader, std::uint8_t shade, float hue) {
        grey->SetPixel(0, 0, {shade, shade, shade});
        auto material = std::make_shared<Material>(Shader::Find(shader));
        material->SetMainTexture(grey);
        material->SetTexture("_RampTex", ramp);
        material->SetNumber("_HueValue", hue);
        AddSquare({}, 64, Black).SetSharedMaterial(material);
        Play(1);
        return ScreenAt(32, 32);
    };
    EXPECT_EQ(look("Vexly/Color Ramp", 0, 0), Blue);
    // The shade picks the place on the ramp: 0 is its left end, blue, and 255 its right end, red.
    EXPECT_EQ(look("Vexly/Color Ramp", 255, 0), Red);
    EXPECT_EQ(look("Vexly/Multi Color Ramp", 255, 0), Red);
    // A third of the way round the colour circle leads from red to green.
    EXPECT_EQ(look("Vexly/Multi Color Ramp", 255, 1 / 3.0f), Green);
    ramp = nullptr;
    // Without a ramp the grey is shown as it is.
    EXPECT_EQ(look("Vexly/Color Ramp", 102, 0), Color32(102, 102, 102));
}

TEST_F(MaterialTest, EveryStandardShaderCompiles) {
    for (std::string_view name : {"Unlit/Transparent", "Vexly/Unlit Transparent", "Sprites/Blend Alpha",
                                  "Sprites/Premultiplied Alpha", "Vexly/Color Ramp", "Vexly/Multi Color Ramp",
                                  "Unlit/Opaque", "Lit/Round", "Copy"}) {
        EXPECT_TRUE(Shader::Bind(Material(Shader::Find(name)), {})) << name;
    }
}

TEST_F(MaterialTest, AGradientMixesTheColorsAroundAPlace) {
    Gradient gradient({{0.25f, Color(Red)}, {0.75f, Color(Blue)}});
    EXPECT_EQ(gradient.Evaluate(0), Color(Red));
    // 0.5 lies halfway between the keys at 0.25 and 0.75, so each gives half. Before the first key
    // and after the last, their own colours hold.
    EXPECT_EQ(gradient.Evaluate(0.5f), (Color{0.5f, 0, 0.5f}));
    EXPECT_EQ(gradient.Evaluate(1), Color(Blue));
}

}  // namespace
}  // namespace Engine
