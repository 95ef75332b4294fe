/*
 * Checks small helpers for text, callbacks, scene trees, colors and time spans. The text, color
 * and time tests are tables of inputs with expected results. The scene tests build short parent
 * and child trees in a world, apply a helper to the root or the child, and look at what changed
 * and what had to stay as it was.
 */
#include <array>
#include <functional>

#include "core/extensions/ColorExtensions.h"
#include "core/extensions/DelegateExtensions.h"
#include "core/extensions/ObjectExtensions.h"
#include "core/extensions/PlacementExtensions.h"
#include "core/extensions/SceneNodeExtensions.h"
#include "core/extensions/StringExtensions.h"
#include "core/extensions/TimeExtensions.h"
#include "engine/Fixture.h"
#include "engine/drawing/MeshRenderer.h"

namespace Vexly::Extensions {
namespace {

using Engine::Color;
using Engine::Color32;
using Engine::Material;
using Engine::MeshRenderer;
using Engine::SceneObject;
using Engine::Shader;
using Engine::Vector3;

enum class Paint { None, Blue };
constexpr auto EnumNames(Paint) {
    return std::to_array<Engine::EnumName<Paint>>({{Paint::None, "None"}, {Paint::Blue, "Blue"}});
}

TEST(TextExtensionsTest, FindsMembersByName) {
    Paint paint = Paint::Blue;
    EXPECT_FALSE(TryParse("blue", false, paint));
    // A failed parse does not leave the variable alone: Blue is overwritten with None.
    EXPECT_EQ(paint, Paint::None);
    EXPECT_TRUE(TryParse(" blue ", true, paint));
    EXPECT_EQ(paint, Paint::Blue);
}

TEST(TextExtensionsTest, WritesTitles) {
    // Letters after the first of a word are lowered, so "hANS" becomes "Hans". The given separator
    // alone starts a word, which keeps the n in "O'neil" small. Accented letters change case as
    // well.
    const std::pair<const char*, const char*> texts[] = {{"hANS", "Hans"},
                                                         {"new YORK", "New York"},
                                                         {"o'neil smith", "O'neil Smith"},
                                                         {"élan ÉTÉ", "Élan Été"}};
    for (auto [text, title] : texts) EXPECT_EQ(ToTitleCaseInvariant(text, ' '), title);
    // Empty text has no title, which is told apart from an empty title.
    EXPECT_EQ(ToTitleCaseInvariant("", ' '), std::nullopt);
}

TEST(TextExtensionsTest, TurnsAssetNamesIntoKeys) {
    // An underscore goes before a capital or a digit unless it comes first, and then the text is
    // raised to capitals. In "a1b" the digit gets one but the letter after it does not, giving
    // "A_1B". An underscore already in the name stays, so "Snow_Leopard" ends up with two.
    const std::pair<const char*, const char*> names[] = {{"Tiger", "TIGER"},
                                                         {"ColoringMinigame", "COLORING_MINIGAME"},
                                                         {"myAsset2", "MY_ASSET_2"},
                                                         {"a1b", "A_1B"},
                                                         {"Snow_Leopard", "SNOW__LEOPARD"},
                                                         {"ABC", "A_B_C"},
                                                         {"", ""}};
    for (auto [name, key] : names) EXPECT_EQ(AssetNameToEnum(name), key);
}

TEST(DelegateExtensionsTest, CallsOnlyWhatIsSet) {
    int sum = 0;
    // Calling an empty std::function directly would throw std::bad_function_call, so the helper
    // has to test it first.
    SafeInvoke(std::function<void(int, int)>(), 1, 2);
    SafeInvoke(std::function([&](int a, int b) { sum = a + b; }), 1, 2);
    EXPECT_EQ(sum, 3);
}

class SceneExtensionsTest : public Engine::WorldTest {
protected:
    static const Shader& MakeShader(const std::string& name,
                                    std::vector<Engine::ShaderSource::Property> properties) {
        // The shader must be added before it is looked up, because the result of Find is
        // dereferenced at once.
        Shader::Add({.name = name, .properties = std::move(properties), .color = ""});
        return *Shader::Find(name);
    }
};

TEST_F(SceneExtensionsTest, ChangesTheMaterialsOfAWholeTreeAndNobodyElses) {
    const Shader& colored = MakeShader("Test/Colored", {{"_Color", Color::White}});
    const Shader& plain = MakeShader("Test/Plain", {});
    auto shared = std::make_shared<Material>(&colored);
    SceneObject& root = SceneObject::Create("Root");
    SceneObject& child = SceneObject::Create("Child", &root);
    // The child is inactive on purpose: the helpers must reach such objects too.
    child.SetActive(false);
    auto& renderer = child.Add<MeshRenderer>();
    // The test holds the same material as the renderer, which lets it see whether a change leaks
    // to others who share it.
    renderer.SetSharedMaterial(shared);

    ChangeShaderMainColor(root, {1, 0, 0, 1});
    EXPECT_EQ(renderer.GetMaterial()->GetColor(), Color(1, 0, 0, 1));
    // The shader to be replaced comes first. The renderer does not use the plain one at this
    // point, so nothing changes.
    ReplaceShader(root, plain, colored);
    EXPECT_EQ(renderer.GetMaterial()->GetShader(), &colored);
    ReplaceShader(root, colored, plain);
    EXPECT_EQ(renderer.GetMaterial()->GetShader(), &plain);
    // The renderer's own material was changed, while the shared one keeps its shader and its
    // white.
    EXPECT_EQ(shared->GetShader(), &colored);
    EXPECT_EQ(shared->GetColor(), Color::White);
}

TEST_F(SceneExtensionsTest, AnUnknownLayerChangesNothing) {
    SceneObject& root = SceneObject::Create("Root");
    SceneObject& child = SceneObject::Create("Child", &root);
    ChangeLayersRecursively(root, 5);
    // The unknown name is logged as a problem, and the child keeps layer 5 from the call before.
    ChangeLayersRecursively(root, "No such layer");
    EXPECT_EQ(child.GetLayer(), 5);
    EXPECT_TRUE(Logged.HasProblem("No such layer"));
}

TEST_F(SceneExtensionsTest, ScalesInTheWorldWhateverTheParentsDo) {
    SceneObject& parent = SceneObject::Create("Parent");
    parent.GetTransform().SetLocalScale({2, 4, 0});
    Engine::Transform& child = SceneObject::Create("Child", &parent).GetTransform();
    SetIdentity(child);
    SetLossyScale(child, {6, 6, 6});
    // The local scale is the wanted one divided by the parent's: 6 / 2 = 3 and 6 / 4 = 1.5. The
    // parent's z is 0, which allows no division, and the result there is 1.
    EXPECT_EQ(child.GetLocalScale(), Vector3(3, 1.5f, 1));
}

TEST_F(SceneExtensionsTest, OnlyWhatIsThereCanBeDestroyed) {
    Engine::Ref object(SceneObject::Create("Object"));
    ObjectExtensions::Destroy(object);
    // Destruction waits for the next frame, so the reference still holds right after the call.
    EXPECT_TRUE(object);
    Play(1);
    EXPECT_FALSE(object);
    // The reference is empty by now, and destroying nothing is reported as an error instead of
    // being ignored.
    EXPECT_THROW(ObjectExtensions::Destroy(object), Engine::ArgumentNullError);
}

TEST(ColorExtensionsTest, InvertsAlphaOnlyOnRequest) {
    // Each channel becomes 255 minus itself, as 255 - 10 = 245. Alpha stays 40 here and becomes
    // 215 in the next call.
    EXPECT_EQ(Invert({10, 20, 30, 40}, false), Color32(245, 235, 225, 40));
    EXPECT_EQ(Invert({10, 20, 30, 40}, true), Color32(245, 235, 225, 215));
}

TEST(TimeExtensionsTest, CountsWholeMonths) {
    using std::chrono::days;
    // The results fit a mean month of about 30.44 days, cut towards zero. 365 days are 11.99
    // months and count as 11, and -31 days are -1.02 and count as -1, where rounding down would
    // give -2.
    const std::pair<int, int> lengths[] = {{30, 0}, {31, 1}, {365, 11}, {-31, -1}};
    for (auto [count, months] : lengths) EXPECT_EQ(GetTotalMonths(days(count)), months);
}

}  // namespace
}  // namespace Vexly::Extensions
