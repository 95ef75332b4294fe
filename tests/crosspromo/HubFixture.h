/*
 * Sets up a hub that tests can use without outside servers: types, prefabs, a configuration,
 * pictures in the cache and a list of creatives. The order in the constructor matters, as each
 * step builds on the ones before it. From then on the fixture listens to the hub's status and to
 * opened links, and tests choose campaigns, act, and read what was collected.
 */
#pragma once

#include "ads/Ads.h"
#include "crosspromo/CrossPromo.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/drawing/Image.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "localisation_audio/LocalisationAudio.h"
#include "network/NetworkFixture.h"
#include "toolkit/Toolkit.h"
#include "video_device/VideoDevice.h"

namespace Vexly::VexlyNetwork::Hub {

using Services::VexlyNetworkHubAdService;

/// A hub with the game's own popups, and the apps OWL and CAT, whose pictures lie on the device.
class HubTest : public NetworkTest {
protected:
    using Entry = Advertising::AdConfig::AdEntry;
    using Status = VexlyNetworkHubAdService::Status;

    HubTest() {
        Engine::RegisterEngineModules();
        Engine::RegisterCanvas();
        Toolkit::RegisterToolkitTypes();
        LocalisationAudio::RegisterLocalisationAudioTypes();
        FlowUi::RegisterFlowUiTypes();
        VideoDevice::RegisterVideoDeviceTypes();
        Advertising::RegisterAdsTypes();
        RegisterCrossPromoTypes();
        // Copying a folder creates its last part but not the parents, so this one has to exist
        // first.
        Engine::Files::CreateFolder(Folder / "content/Prefabs");
        for (const char* folder : {"Prefabs/Hub", "Prefabs/Layouts"})
            std::filesystem::copy(Engine::Path("content") / folder, Folder / "content" / folder,
                                  std::filesystem::copy_options::recursive);
        // The base leads back to this machine, and a file name takes the place of {0}.
        WriteDocument(R"({"BaseURI": "http://127.0.0.1:1/{0}"})");
        Start("2026-06-01 12:00:00", "xyz");
        // The pictures must lie in the cache before they are asked for below.
        for (const char* name : {"OWL_Ico.png", "OWL_Img.png", "CAT_Ico.png"}) SavePicture(name);
        // Only files that this run has asked for become pictures.
        Downloads::Requests::ContentProvider::Download(
            {"http://127.0.0.1:1/OWL_Ico.png", "http://127.0.0.1:1/CAT_Ico.png"});
        _creatives = Vexly::Configurations::DynamicConfiguration::Create<CreativesConfiguration>();
        // Some of the named files are not saved above: the icon of FOX, the image of CAT and the
        // video of OWL. Tests can thus meet apps that are only partly there.
        _creatives->LoadFromJsonString(R"({"Creatives": {
            "OWL": {"StoreKey": "com.owls", "IconURI": [{"URI": "OWL_Ico.png"}], "ImageURI": [{"URI": "OWL_Img.png"}],
                "VideoURI": [{"URI": "OWL_Vid.mp4"}]},
            "FOX": {"StoreKey": "com.foxes", "IconURI": [{"URI": "FOX_Ico.png"}], "ImageURI": [{"URI": "OWL_Img.png"}]},
            "CAT": {"StoreKey": "com.cats", "IconURI": [{"URI": "CAT_Ico.png"}], "ImageURI": [{"URI": "CAT_Img.png"}]}}})");
        VexlyNetworkHubAdService::Initialize();
        // The handlers hold on to this fixture, while the events belong to the program and live
        // longer. The IDs are kept so that the destructor can take them out.
        _heard = VexlyNetworkHubAdService::HubAdStatusUpdated.Add(
            [this](Status status) { Statuses.emplace_back(Engine::NameOf(status)); });
        _opened = Engine::Application::UrlOpened.Add(
            [this](const std::string& url, auto&) { Opened.push_back(url); });
    }
    ~HubTest() override {
        VexlyNetworkHubAdService::HubAdStatusUpdated.Remove(_heard);
        Engine::Application::UrlOpened.Remove(_opened);
    }

    void UseCampaigns(const std::string& campaigns) {
        // The text is put into the document as it is, so it must be valid JSON by itself.
        VexlyNetworkHubAdService::GetConfiguration()->LoadFromJsonString(R"({"Campaigns": )" + campaigns +
                                                                         "}");
    }
    static Entry MakeEntry(const char* location, const char* type, bool showExitGate) {
        // Fields that are not set here keep the values of the empty entry.
        Entry entry = Entry::Empty;
        entry.Location = location;
        entry.Type = type;
        entry.ShowExitGate = showExitGate;
        entry.EntryPoint = "Interstitial";
        return entry;
    }
    /// Until the hub has said something new.
    std::string Wait() {
        Engine::PlayUntil([this] { return !Statuses.empty(); });
        // Hands out the last status and clears the list, so the next call waits for something
        // newer. If several came at once, the earlier ones are dropped. An empty text means that
        // none came.
        return Statuses.empty() ? "" : std::exchange(Statuses, {}).back();
    }

    std::vector<std::string> Statuses;
    // Links in the order they were opened. Unlike the statuses they are not cleared by Wait.
    std::vector<std::string> Opened;

private:
    using CreativesConfiguration = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;

    static void SavePicture(const char* name) {
        // A real picture, if a tiny one, so that the cached file can be decoded.
        Engine::Image picture(2, 2);
        Engine::Files::CreateFolder(Downloads::Requests::ContentProvider::GetCacheFolder());
        Engine::Files::Replace(Downloads::Requests::ContentProvider::GetCacheFolder() / name,
                               Engine::EncodePng(picture));
    }

    Engine::Ref<CreativesConfiguration> _creatives;
    Engine::HandlerId _heard = 0;
    Engine::HandlerId _opened = 0;
};

}  // namespace Vexly::VexlyNetwork::Hub
