/*
 * Loads and places assets by key, from a catalogue of bundles or straight from the resources
 * folder, against documents written to a temporary folder. A test writes its files, loads or
 * instantiates by key, and gives each key back with Release. The log then shows whether a release
 * found no handle.
 */
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

#include "engine/Fixture.h"
#include "engine/base/Errors.h"
#include "engine/files/TemporaryFolder.h"
#include "localisation_audio/LocalisationAudio.h"

namespace Vexly::CatalogAssets {
namespace {

using Engine::TextAsset;

class SyncCatalogAssetsTest : public Engine::WorldTest {
protected:
    static void SetUpTestSuite() { LocalisationAudio::RegisterLocalisationAudioTypes(); }
    SyncCatalogAssetsTest() {
        Engine::Resources::SetRoot(Content.GetPath());
        // Init runs before a test has written its catalogue, so the catalogue has to be read
        // later, when a key is asked for.
        SyncCatalogAssets::Init();
    }

    Engine::TemporaryFolder Content;
};

TEST_F(SyncCatalogAssetsTest, AssetsComeOutOfTheirBundles) {
    // No folder "Sea" is written. "Fact" still loads because its first bundle is "Land", while
    // "Lost" names "Sea" first and fails.
    Content.Write("AssetCatalogue.json", R"({"type": "AssetCatalogue", "locations": [
        {"key": "Fact", "provider": "SyncBundledAssetProvider", "internalId": "Facts/Lion", "bundles": ["Land", "Sea"]},
        {"key": "Facts", "provider": "SyncBundledAssetProvider", "internalId": "Facts", "bundles": ["Land"]},
        {"key": "Lost", "provider": "SyncBundledAssetProvider", "internalId": "Squid", "bundles": ["Sea", "Land"]}]})");
    Content.Write("Land/Facts/Lion.txt", "Lions sleep a lot.");
    Content.Write("Land/Facts/Hare.txt", "Hares don't.");
    EXPECT_EQ(SyncCatalogAssets::LoadAsset<TextAsset>("Fact")->text, "Lions sleep a lot.");
    // The internal id "Facts" is a folder, so both texts in it come back, by name: "Hare" before
    // "Lion", though "Lion" was written first.
    auto facts = SyncCatalogAssets::LoadAssets<TextAsset>("Facts");
    ASSERT_EQ(facts.size(), 2);
    EXPECT_EQ(facts[0]->name, "Hare");
    try {
        SyncCatalogAssets::LoadAsset<TextAsset>("Lost");
        FAIL();
    } catch (const Engine::Error& error) {
        EXPECT_STREQ(error.what(),
                     "Sync LoadAsset has null result Lost Exception: Unable to load dependent bundle from "
                     "location Squid");
    }
    // "Lost" isn't released, since its failed load left nothing to give back.
    for (const char* key : {"Fact", "Facts"}) SyncCatalogAssets::Release(key);
    EXPECT_FALSE(Logged.HasProblem("No Handle"));
}

TEST_F(SyncCatalogAssetsTest, AnObjectIsPlacedInTheWorldOrBelowItsParent) {
    Content.Write("AssetCatalogue.json", R"({"type": "AssetCatalogue", "locations": [
        {"key": "Nest", "provider": "SyncBundledAssetProvider", "internalId": "Eggs", "bundles": ["Air"]}]})");
    Content.Write("Air/Eggs.json", R"({"name": "Eggs"})");
    Content.Write("Bird.json", R"({"name": "Bird", "transform": {"position": [1, 0, 0]}})");
    auto& tree = Engine::SceneObject::Create("Tree");
    tree.GetTransform().SetPosition({10, 0, 0});
    for (bool isInWorld : {true, false}) {
        auto& bird = SyncCatalogAssets::Instantiate("Bird", &tree, isInWorld);
        EXPECT_EQ(bird.GetParent(), &tree);
        // The bird's document puts it at x = 1 and the tree stands at 10. Kept in the world it
        // stays at 1; placed below its parent it lands at 10 + 1 = 11.
        EXPECT_EQ(bird.GetTransform().GetPosition().x, isInWorld ? 1 : 11);
        SyncCatalogAssets::Release("Bird");
    }
    EXPECT_EQ(SyncCatalogAssets::Instantiate("Nest", nullptr, true).GetName(), "Eggs(Clone)");
    // "Bird" isn't in the catalogue either, but a document of that name lies in the root. "Dragon"
    // is in neither place.
    EXPECT_THROW(SyncCatalogAssets::Instantiate("Dragon", &tree, true), Engine::KeyNotFoundError);
    EXPECT_FALSE(Logged.HasProblem("No Handle"));
}

}  // namespace
}  // namespace Vexly::CatalogAssets
