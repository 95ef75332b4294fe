/*
 * Checks how JSON documents become advertisement settings: damaged places, defaults, writing an
 * entry back and the forms that the helper's fields may take. Read makes a configuration and loads
 * a text into it, without starting the helper. It returns a reference, so a test can load a second
 * document into the same object.
 */
#include "ads/AdsFixture.h"

namespace Vexly::Advertising {
namespace {

using AdEntry = AdConfig::AdEntry;
using Configurations::AdvertisementHelperConfiguration;

class AdConfigurationsTest : public AdsTest {
protected:
    template <class T>
    static T& Read(const std::string& document) {
        T& configuration = Vexly::Configurations::DynamicConfiguration::Create<T>();
        configuration.LoadFromJsonString(document);
        return configuration;
    }
};

TEST_F(AdConfigurationsTest, ADamagedPlaceCostsNoOther) {
    // Places 0 to 3 are damaged: a wrong type for Enabled, a bare number, an unknown Type and a
    // text as Priority. Each keeps its position but is switched off, so five go in and five come
    // out.
    auto& configuration = Read<ScriptedConfiguration>(R"({"ShowExitGate": false, "Locations": [
        {"Enabled": "yes", "Location": "A"}, 7, {"Type": "Poster", "Enabled": true}, {"Priority": "high"},
        {"Location": "B", "Enabled": true, "Priority": "", "CloseButtonTimer": 2.5, "Id": 9}]})");
    ASSERT_EQ(configuration.Locations.size(), 5);
    for (int i = 0; i < 4; ++i)
        EXPECT_FALSE(configuration.Locations[static_cast<std::size_t>(i)].Enabled) << i;
    const AdEntry& last = configuration.Locations.back();
    EXPECT_TRUE(last.Enabled);
    // The entry doesn't mention the exit gate; the false comes from the top of the document.
    EXPECT_FALSE(last.ShowExitGate);
    EXPECT_EQ(last.Location, "B");
    // The field holds whole numbers, so 2.5 ends as 2.
    EXPECT_EQ(last.CloseButtonTimer, 2);
    EXPECT_EQ(last.EntryPoint, "Interstitial");
}

TEST_F(AdConfigurationsTest, WhatADocumentLeavesOutIsTheDefault) {
    auto& configuration = Read<ScriptedConfiguration>(R"({"AdHandlerWaitTime": 4, "Parameters": ["a"]})");
    configuration.LoadFromJsonString(R"({"Enabled": true})");
    EXPECT_TRUE(configuration.Enabled);
    // The 4 of the first document is gone: a plain value missing from the second falls back to its
    // default, while a list keeps what it had.
    EXPECT_EQ(configuration.AdHandlerWaitTime, 10);
    EXPECT_THAT(configuration.Parameters, testing::ElementsAre("a")) << "lists stay";
}

TEST_F(AdConfigurationsTest, AnEntryIsWrittenAsItIsRead) {
    AdEntry entry;
    entry.Location = "MainMenu";
    entry.Priority = 3;
    entry.RequiredKeys = Engine::MakeTable({{"Bought", true}});
    // Compares whole entries, so a field lost on either way would show, the nested table of keys
    // included.
    EXPECT_EQ(AdEntry::FromHashtable(entry.ToHashtable()), entry);
    EXPECT_EQ(entry.ToList()[1].key, "LocationPrefix");
}

TEST_F(AdConfigurationsTest, TheHelpersDocumentIsReadWhateverItsForm) {
    // Names come in lower case, the warning action as text, the challenge as a number, and the
    // intervals mix a number, a text and a key that isn't a number. None of it may upset the other
    // fields.
    auto& configuration = Read<AdvertisementHelperConfiguration>(
        R"({"ListOfAdServices": ["vexlynetworkhub"], "PriorityType": "cycle", "WarningViewAction": "AGE_GATE",
            "ChallengeType": 2, "BaseTimedAdCooldown": 60, "CooldownIntervals": {"0": 90, "10": "120", "x": 1}})");
    EXPECT_THAT(configuration.AdServices, testing::ElementsAre("VEXLYNETWORKHUB"));
    EXPECT_EQ(configuration.GetAdPriorityType(), AdvertisementHelperConfiguration::PriorityType::CYCLE);
    EXPECT_EQ(configuration.WarningViewAction, AdvertisementHelperConfiguration::WarningAction::AGE_GATE);
    EXPECT_EQ(configuration.ChallengeType, AgeGates::AgeGateChallengeType::BirthYear);
}

}  // namespace
}  // namespace Vexly::Advertising
