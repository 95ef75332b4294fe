/*
 * Checks how a gradient becomes a row of pixels and how a component shows the resulting texture on
 * its renderer. The second part loads a ramp and an object from files, instantiates the object and
 * compares materials before and after the component is disabled.
 */
#include "toolkit/colours/DynamicColorRamp.h"

#include "engine/Fixture.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"

namespace Vexly::Colors {
namespace {

using Engine::Color;
using Engine::Color32;

const Engine::Gradient BlackToWhite({{0, Color::Black}, {1, Color::White}});

TEST(ColorRampResourceTest, EachPixelShowsItsPlaceInTheGradient) {
    auto row = ColorRampResource::RasterizeGradient(BlackToWhite, 256);
    // The place is i / 256 and not i / 255, so the last pixel is 255 / 256 and just short of
    // white.
    for (std::size_t i = 0; i < row.size(); ++i) EXPECT_FLOAT_EQ(row[i].r, static_cast<float>(i) / 256);
}

TEST(ColorRampResourceTest, WithoutPixelsThereIsNoTexture) {
    ColorRampResource ramp;
    ramp.SetGradient(BlackToWhite);
    ramp.SetWidth(0);
    EXPECT_FALSE(ramp.GetTexture());
}

class DynamicColorRampTest : public Engine::WorldTest {
protected:
    DynamicColorRampTest() {
        Engine::RegisterEngineModules();
        Toolkit::RegisterToolkitTypes();
        Engine::Resources::SetRoot(_content.GetPath());
        // A single key makes the whole gradient red, so the texture must hold 4 * 2 = 8 equal
        // pixels.
        _content.Write("Ramp.json", R"({"type": "ColorRampResource", "_textureWidth": 4,
            "_textureHeight": 2, "_gradient": {"keys": [{"color": [1, 0, 0]}]}})");
        _content.Write("Scene.json", R"({"name": "Ball", "components": [
            {"type": "MeshRenderer"},
            {"type": "DynamicColorRamp", "_resource": "Ramp", "_texturePropertyName": "_MainTex"}]})");
    }

    Engine::TemporaryFolder _content;
};

TEST_F(DynamicColorRampTest, ItsRendererShowsTheRampUntilItIsDisabled) {
    auto plain = std::make_shared<Engine::Material>(Engine::Shader::Find("Unlit/Opaque"));
    auto& original = *Engine::Resources::Load<Engine::MeshRenderer>("Scene");
    // Set on the original, so the instance starts out sharing this material. The ramp must give
    // its renderer another one and put this one back when it is disabled.
    original.SetSharedMaterial(plain);

    auto& renderer = Engine::Instantiate(original);
    auto texture = renderer.GetSharedMaterial()->GetMainTexture();
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->GetPixels(), std::vector<Color32>(8, {255, 0, 0}));
    EXPECT_FALSE(plain->GetMainTexture()) << "others show it, too";

    renderer.GetObject().Get<DynamicColorRamp>()->SetEnabled(false);
    EXPECT_EQ(renderer.GetSharedMaterial(), plain);
    EXPECT_TRUE(Logged.Problems.empty()) << Logged.Problems.front();
}

}  // namespace
}  // namespace Vexly::Colors
