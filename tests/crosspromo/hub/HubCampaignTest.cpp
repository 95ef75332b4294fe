/*
 * Checks how campaigns and layouts are read and which app a campaign promotes from run to run.
 * Read creates a configuration anew and loads the document into it, so it plays the part of a
 * program start: only a saved position can outlast it.
 */
#include <gmock/gmock.h>

#include "crosspromo/HubFixture.h"

namespace Vexly::VexlyNetwork::Hub {
namespace {

using Configurations::VexlyNetworkHubCampaignConfiguration;

VexlyNetworkHubCampaignConfiguration& Read(const std::string& document) {
    auto& campaigns =
        Vexly::Configurations::DynamicConfiguration::Create<VexlyNetworkHubCampaignConfiguration>();
    campaigns.LoadFromJsonString(document);
    return campaigns;
}

TEST_F(HubTest, DamagedCampaignsAreSkipped) {
    auto& campaigns = Read(R"({"Campaigns": {"A": 7, "B": {"Apps": "OWL", "Locations": "Home"},
        "C": {"Apps": ["OWL", 4, "CAT", "DOG"], "Locations": ["Home"], "MaxNbIconToShow": 2, "CycleType": "?"},
        "D": {"Locations": ["Home"]}}})");
    // A is no object and is dropped. B stays, but its Apps is no list and becomes Default, and its
    // Locations is no list either, so C serves Home. In C the number 4 is skipped and the limit of
    // 2 cuts off DOG.
    ASSERT_EQ(campaigns.GetLocations().size(), 3u);
    EXPECT_THAT(campaigns.GetLocations()[0]->Apps, testing::ElementsAre("Default"));
    EXPECT_EQ(campaigns.FindServing("Home")->Type, "C");
    EXPECT_THAT(campaigns.FindServing("Home")->Apps, testing::ElementsAre("OWL", "CAT"));
    EXPECT_EQ(campaigns.FindServing("Hom"), nullptr);
}

TEST_F(HubTest, LayoutsAreKnownByTheirNames) {
    using Layouts = Configurations::VexlyNetworkHubLayoutConfiguration;
    auto read = [](const char* name) {
        auto sections = std::make_shared<Engine::List>(Engine::List{"Top", "Bottom"});
        return Layouts::Layout::FromHashTable(Engine::MakeTable({{"Name", name}, {"Sections", sections}}));
    };
    EXPECT_EQ(read("LargeIcons").Name, Configurations::eLayout::LargeIcons);
    EXPECT_THAT(read("LargeIcons").Sections, testing::ElementsAre("Top", "Bottom"));
    // Case matters here: the misspelt name raises no error but yields a layout without sections,
    // whereas an unknown name in SupportedLayouts throws.
    EXPECT_TRUE(read("largeicons").Sections.empty());
    auto unknown = std::make_shared<Engine::List>(Engine::List{"Round"});
    EXPECT_THROW(Layouts::TargetedLocation::FromHashTable(Engine::MakeTable({{"SupportedLayouts", unknown}})),
                 Engine::ArgumentError);
}

TEST_F(HubTest, TheNextAppsTurnOutlastsTheRunWhenItShould) {
    for (auto [type, apps] : {std::pair("resumecycle", "BCA"), {"SessionCycle", "AAA"}, {"NoCycle", "AAA"}}) {
        std::string promoted;
        for (int run = 0; run < 3; ++run) {
            auto& campaigns =
                Read(std::string(R"({"Campaigns": {"M": {"Locations": ["Home"], "CycleType": ")") + type +
                     R"(", "Apps": ["A", "B", "C"]}}})");
            auto campaign = campaigns.FindServing("Home");
            // Saving before GetApp moves the turn on, so the first run already gives B, then come
            // C and A. The other types don't save here, and each run starts at A.
            if (type == std::string("resumecycle")) campaign->SaveAppCyclePosition();
            promoted += campaign->GetApp();
        }
        EXPECT_EQ(promoted, apps) << type;
    }
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub
