/*
 * Builds a small game on disk, with pack configuration, bundles, catalogue and scenes, and starts
 * it through the Preload scene. The tests follow the asset delivery service from there: bundles
 * are read from packs or plain paths, and the Initialization scene comes in once the packs are
 * dealt with. How it comes in depends on which scenes are already loaded, which the last two tests
 * vary.
 */
#include "core/services/CoreServices.h"
#include "engine/content/SceneLoader.h"
#include "localisation_audio/LocalisationAudio.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"
#include "online/OnlineFixture.h"
#include "online/packs/DefaultWorker.h"
#include "online/packs/VexlyAssetBundleProvider.h"

namespace Vexly::AssetDelivery {
namespace {

using CatalogAssets::VexlyAssetBundleProvider;
using Engine::TextAsset;
using Services::IAssetDeliveryService;

class PacksTest : public OnlineTest {
protected:
    PacksTest() {
        LocalisationAudio::RegisterLocalisationAudioTypes();
        Vexly::CatalogAssets::SyncCatalogAssets::Init();
        // The configuration holds odd entries that must not stop the start: a bare 3 among the
        // bundles and a delivery mode in lower case. "lion" is named both as a bundle and as a
        // pack.
        WriteAsset("Configs/PlayAssetPackConfig.json", R"({
            "assetBundles": [{"name": "lion", "deliveryMode": "InstallTime"}, 3],
            "assetPacks": [{"name": "CatalogAssets", "deliveryMode": "FastFollow"},
                           {"name": "later", "deliveryMode": "OnDemand"},
                           {"name": "lion", "deliveryMode": "OnDemand"},
                           {"name": "odd", "deliveryMode": "installtime"}]})");
        WriteAsset("Configs/PlayCatalogAssets.json", R"(["Animals"])");
        WriteAsset("AssetPacks/lion/Android/lion/Roar.txt", "a lion's roar");
        WriteAsset("AssetPacks/CatalogAssets/Android/animals_assets_all.bundle/Lion.json",
                   R"({"name": "Lion"})");
        WriteAsset("Bundles/plain.bundle/Text.txt", "no pack");
        // The catalogue names a path under "Bundles/Android", yet the bundle was written into the
        // CatalogAssets pack. Instantiating "TheLion" therefore works only if the bundle is found
        // through its pack.
        WriteAsset("AssetCatalogue.json", R"({"type": "AssetCatalogue", "locations": [
            {"key": "TheLion", "provider": "SyncBundledAssetProvider", "internalId": "Lion",
             "bundles": ["Bundles/Android/animals_assets_all.bundle"]}]})");
        WriteAsset("Scenes/Order.json", R"(["Preload", "Initialization", "Another"])");
        WriteAsset("Scenes/Preload.json", R"({"objects": [
            {"name": "Packs", "components": [{"type": "AssetDeliveryService"}]},
            {"name": "View", "components": [{"type": "PreloadView", "m_AssetDeliveryService": "#Packs"}]}]})");
        WriteAsset("Scenes/Initialization.json", R"({"objects": [{"name": "Game"}]})");
        WriteAsset("Scenes/Another.json", R"({"objects": [{"name": "Other"}]})");
    }

    void WriteAsset(const std::string& path, const std::string& text) {
        Folder.Write("assets/" + path, text);
    }

    // A missing asset gives "nothing", so a failed load shows as a wrong text and not as a crash
    // on a null pointer.
    static std::string Read(const Engine::AssetBundle& bundle, const char* name) {
        auto text = std::static_pointer_cast<TextAsset>(bundle.Load(typeid(TextAsset), name));
        return text ? text->text : "nothing";
    }
};

TEST_F(PacksTest, TheGameStartsWithAllItsPacks) {
    // A worker can hand out the bundle before a scene has been loaded.
    EXPECT_EQ(Read(Workers::DefaultWorker::GetAssetBundle("lion", "lion"), "Roar"), "a lion's roar");
    Engine::SceneLoader::Load("Preload", Engine::LoadMode::Single);
    // Loading Preload on its own doesn't bring the game at once; that takes some frames, and
    // Initialization then replaces Preload, so View is gone.
    EXPECT_EQ(Engine::FindObject("Game"), nullptr);
    EXPECT_TRUE(Engine::PlayUntil([] { return Engine::FindObject("Game") != nullptr; }));
    EXPECT_EQ(Engine::FindObject("View"), nullptr);

    // The folder doesn't matter for a bundle in a pack: "any/folder/lion.bundle" leads to "lion".
    // A bundle outside the packs is read from its path.
    EXPECT_EQ(Read(VexlyAssetBundleProvider::Provide("any/folder/lion.bundle"), "Roar"), "a lion's roar");
    EXPECT_EQ(Read(VexlyAssetBundleProvider::Provide("Bundles/plain.bundle"), "Text"), "no pack");
    auto& lion = Vexly::CatalogAssets::SyncCatalogAssets::Instantiate("TheLion", nullptr, false);
    EXPECT_EQ(lion.GetName(), "Lion(Clone)");

    // The files of "later" are not there yet, so asking for it at once gives an empty bundle and a
    // logged problem. Once they are written, the asynchronous way delivers them.
    EXPECT_FALSE(VexlyAssetBundleProvider::Provide("later").Exists());
    EXPECT_TRUE(Logged.HasProblem("Error Getting Asset Location for Pack: later"));
    WriteAsset("AssetPacks/later/Android/later/Late.txt", "here now");
    std::string late;
    VexlyAssetBundleProvider::ProvideAsync("later", [&](const auto& bundle) { late = Read(bundle, "Late"); });
    EXPECT_TRUE(Engine::PlayUntil([&] { return !late.empty(); }));
    EXPECT_EQ(late, "here now");

    auto plain = VexlyAssetBundleProvider::Provide("Bundles/plain.bundle");
    // Release empties the caller's handle, which is why a second release with the same variable is
    // reported as null. The log has to be checked in between to tell the two apart.
    VexlyAssetBundleProvider::Release("Bundles/plain.bundle", plain);
    EXPECT_FALSE(plain.Exists());
    EXPECT_FALSE(Logged.HasProblem("Releasing null asset bundle"));
    VexlyAssetBundleProvider::Release("Bundles/plain.bundle", plain);
    EXPECT_TRUE(Logged.HasProblem("Releasing null asset bundle from location Bundles/plain.bundle.  This"));
}

TEST_F(PacksTest, ADevelopersSceneStays) {
    Engine::SceneLoader::Load("Another", Engine::LoadMode::Single);
    Engine::SceneLoader::Load("Preload", Engine::LoadMode::Additive);
    // Next to a scene that is already open, Initialization is added within the load itself, with
    // no frame played. The frames after it show that "Other" isn't thrown out later.
    EXPECT_NE(Engine::FindObject("Game"), nullptr);
    Play(5);
    EXPECT_NE(Engine::FindObject("Other"), nullptr);
    EXPECT_TRUE(Core::CoreServices::Get<IAssetDeliveryService>()->IsAssetPack("lion"));
}

// Initialization is already open when Preload joins it. The frames played give a second copy time
// to appear, and there must still be just one.
TEST_F(PacksTest, AStartWithoutThePacksHappensOnce) {
    Engine::SceneLoader::Load("Initialization", Engine::LoadMode::Single);
    Engine::SceneLoader::Load("Preload", Engine::LoadMode::Additive);
    Play(5);
    EXPECT_EQ(std::ranges::count(Engine::Scenes::GetAll(), "Initialization", &Engine::Scene::GetName), 1);
}

}  // namespace
}  // namespace Vexly::AssetDelivery
