/*
 * Exercises configuration objects that take their values from JSON documents shipped with the app,
 * while the data server client is held offline. A typical test ships a document under the name
 * "Sample", creates a SampleConfiguration, loads it and compares the fields that result. Filters
 * inside a document can replace its values, depending on the pretended date, the system version,
 * the locale, the saved values or the authentication service. These inputs are process-wide, so
 * the tests set them before loading, and several put them back at the end. The last tests cover
 * loose values, telemetry and overrides of saved data.
 */
#include "core/configurations/ConfigurationFixture.h"
#include "core/configurations/ConfigurationManager.h"
#include "core/configurations/SaveDataOverrides.h"
#include "core/services/CoreServices.h"
#include "engine/base/Clock.h"
#include "engine/device/DeviceInfo.h"

namespace Vexly::Configurations {
namespace {

class DynamicConfigurationTest : public ConfigurationTest {
protected:
    // The filter cases further down are written against this state: offline, system version 10 and
    // 15 June 2026. GoogleTest builds a new fixture for each test, so a test body can change these
    // statics without upsetting the next one here.
    DynamicConfigurationTest() {
        DataServerClient::IsOffline = true;
        Engine::DeviceInfo::SystemVersion = "10";
        Engine::Clock::Pretend(Engine::Clock::Parse("2026-06-15", "%Y-%m-%d"));
    }
    // The clock is shared by the whole process, so the pretended day is withdrawn before tests of
    // other fixtures run.
    ~DynamicConfigurationTest() override { Engine::Clock::Pretend({}); }

    // Shipping has to come before loading, because offline the shipped document is what Load
    // reads. Calls can be repeated within one test, as every call ships its own document under the
    // same name first.
    int NumberOf(const std::string& document) {
        Ship("Sample", document);
        auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
        sample.Load();
        return sample.Number;
    }
    /// What the rule of this filter makes of the number, which is 0 without it.
    int Filtered(const std::string& filter, const std::string& requirements) {
        // The requirements are spliced in front of "Overrides", so they must be empty or end with
        // a comma. RegionFilter with "Countries": ["CA"], gives {"Number": 0, "Filters":
        // {"RegionFilter": {"Content": [{"Countries": ["CA"],"Overrides": {"Number": 1}}]}}}.
        return NumberOf(R"({"Number": 0, "Filters": {")" + filter + R"(": {"Content": [{)" + requirements +
                        R"("Overrides": {"Number": 1}}]}}})");
    }
};

TEST_F(DynamicConfigurationTest, OfflineTheShippedCopyCountsAsTheAnswer) {
    Ship("Sample", R"({"Number": 3, "Metadata": {"Version": "1.2"}})");
    auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
    int updates = 0, responses = 0;
    // Both handlers are added before Load, since the single call to each is expected during it,
    // without any server.
    sample.Updated.Add([&](DynamicConfiguration&) { ++updates; });
    sample.ServerResponseReceived.Add([&](DynamicConfiguration&) { ++responses; });
    DataServerClient::GetInstance();
    sample.Load();
    EXPECT_EQ(sample.Number, 3);
    EXPECT_EQ(std::pair(updates, responses), std::pair(1, 1));
    sample.LoadFromJsonString(R"({"Number": 4, "Metadata": {"Version": "1.3"}})");
    // An empty object and text that is not JSON are both ignored as a whole: the number stays 4
    // and no further version change is recorded. The fields are not set back to their defaults
    // here, unlike with a document that has some content.
    sample.LoadFromJsonString("{}");
    sample.LoadFromJsonString("damaged");
    EXPECT_EQ(sample.Number, 4);
    EXPECT_EQ(sample.Versions, "1.2>1.3 ");
}

TEST_F(DynamicConfigurationTest, WhatADocumentLacksIsTheDefaultAgain) {
    auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
    sample.LoadFromJsonString(R"({"Number": "7", "Names": ["Mia", 3, null]})");
    EXPECT_EQ(sample.Number, 7);
    EXPECT_EQ(sample.Names, (std::vector<std::string>{"Mia", "3", ""}));
    // A value that is present but cannot be converted counts as lacking. "many" is no number, so
    // -1 returns, and a lone text is no list, so the default list with "Leo" returns instead of
    // the earlier names.
    sample.LoadFromJsonString(R"({"Number": "many", "Names": "Mia"})");
    EXPECT_EQ(sample.Number, -1);
    EXPECT_EQ(sample.Names, std::vector<std::string>{"Leo"});
}

TEST_F(DynamicConfigurationTest, FiltersAskForTheDayTheSystemTheRegionAndSavedValues) {
    auto& saved = Vexly::Saving::SaveManager::GetInstance();
    saved.Save("Level", 5);
    // The accent matters: one case below expects "Zoe", which does not equal this name, so its
    // rule fails although the level fits.
    saved.Save("Name", "Zoë");
    DataServerClient::GetLocale().SetCountryCode("CA");
    // A rule that names regions needs the region to fit as well, so "CA" with "Ontario" fails here
    // while "CA" alone is met.
    DataServerClient::GetLocale().SetRegionCode("Quebec");
    // Unreadable input does not have the same effect everywhere. A start in month 13 leaves the
    // date rule met, while a version limit of "soon" leaves its rule unmet. "AnyOSVersion" matches
    // the number 10 and the text "10" but not "10.0", although "LessThan" treats "10.0" as no
    // higher than 10. A region or save filter without requirements, and a filter with an unknown
    // name, leave the number at 0.
    struct {
        const char* filter;
        const char* requirements;
        bool isMet;
    } cases[] = {
        {"DateTimeFilter", R"("StartTime": "06/14/2026 00:00:00", "EndTime": "06/16/2026 00:00:00",)", true},
        {"DateTimeFilter", R"("StartTime": "06/16/2026 00:00:00",)", false},
        {"DateTimeFilter", R"("EndTime": "06/14/2026 00:00:00",)", false},
        {"DateTimeFilter", R"("StartTime": "13/14/2026 00:00:00",)", true},
        {"DateTimeFilter", R"("EndTime": "12/31/30 00:00:00",)", true},
        {"OSVersionFilter", R"("GreaterThanOrEqual": "9",)", true},
        {"OSVersionFilter", R"("GreaterThan": 9,)", true},
        {"OSVersionFilter", R"("LessThan": "10.0",)", false},
        {"OSVersionFilter", R"("LessThan": "soon",)", false},
        {"OSVersionFilter", R"("AnyOSVersion": ["9", "10"],)", true},
        {"OSVersionFilter", R"("AnyOSVersion": [10],)", true},
        {"OSVersionFilter", R"("AnyOSVersion": ["10.0"],)", false},
        {"RegionFilter", R"("Countries": ["CA"],)", true},
        {"RegionFilter", R"("Countries": ["CA"], "Regions": ["Ontario"],)", false},
        {"RegionFilter", R"("Countries": ["US"],)", false},
        {"RegionFilter", R"("Countries": ["*"],)", true},
        {"RegionFilter", "", false},
        {"SaveManagerFilter", R"("AnyKeyValuePairs": [{"Key": "Level", "ExpectedValue": 5}],)", true},
        {"SaveManagerFilter", R"("AllKeyValuePairs": [{"Key": "Level", "ExpectedValue": 5},
            {"Key": "Name", "ValueType": "String", "ExpectedValue": "Zoe"}],)",
         false},
        {"SaveManagerFilter", R"("AnyKeyValuePairs": [{"Key": "Unknown", "ExpectedValue": 0}],)", false},
        {"SaveManagerFilter", "", false},
        {"InternalDeviceFilter", "", false},
        {"NoSuchFilter", "", false},
    };
    // The rows share one assertion, so the filter and its requirements are printed to show which
    // row failed.
    for (const auto& [filter, requirements, isMet] : cases)
        EXPECT_EQ(Filtered(filter, requirements), isMet ? 1 : 0) << filter << " " << requirements;
}

TEST_F(DynamicConfigurationTest, TheHigherPriorityHasTheLastWord) {
    // One text serves both filters, as it holds an entry for the region and one for the system
    // version. The number tells which filter was applied last.
    auto rule = [](int number) {
        return R"([{"Countries": ["*"], "OSVersion": 0, "Overrides": {"Number": )" + std::to_string(number) +
               "}}]";
    };
    // At equal priority the result is that of RegionFilter, which stands first in the document.
    EXPECT_EQ(NumberOf(R"({"Filters": {"RegionFilter": {"Priority": 5, "Content": )" + rule(1) +
                       R"(}, "OSVersionFilter": {"Priority": 5, "Content": )" + rule(2) + "}}}"),
              1);
    // RegionFilter is given here as a bare list without a priority. That form is accepted too, and
    // it yields to a priority of 1.
    EXPECT_EQ(NumberOf(R"({"Filters": {"RegionFilter": )" + rule(1) +
                       R"(, "OSVersionFilter": {"Priority": 1, "Content": )" + rule(2) + "}}}"),
              2);
}

// Changing IsRecognised announces nothing by itself. A test has to raise Updated afterwards for
// listeners to look again.
class TestDevices : public Authentication::Services::IAuthenticationService {
public:
    bool IsAuthenticated() const override { return IsRecognised; }
    void Refresh() override {}
    bool IsRecognised = false;
};

TEST_F(DynamicConfigurationTest, ADeviceThatIsRecognisedLaterGetsItsValues) {
    using Authentication::Services::IAuthenticationService;
    auto service = std::make_shared<TestDevices>();
    // The service is in place before the configuration loads. The device is not yet recognised at
    // that point, so the first result is 0.
    Core::CoreServices::Set<IAuthenticationService>(service);
    Ship(
        "Sample",
        R"({"Number": 0, "Filters": {"InternalDeviceFilter": {"Content": [{"Overrides": {"Number": 1}}]}}})");
    auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
    sample.Load();
    EXPECT_EQ(sample.Number, 0);
    service->IsRecognised = true;
    // Raising the event is enough for the new value to appear; Load is not called a second time.
    service->Updated(*service);
    EXPECT_EQ(sample.Number, 1);
    EXPECT_TRUE(Engine::Files::Exists(*DataServerClient::GetDebugFilePath("Sample")));
    // The registry is static and would otherwise hand this service to later tests.
    Core::CoreServices::Set<IAuthenticationService>(nullptr);
}

TEST_F(DynamicConfigurationTest, TheGameReadsLooseValues) {
    Ship("Configurations", R"({"Count": "12", "Ratio": 0.5, "Name": "x"})");
    auto& manager = ConfigurationManager::GetInstance();
    // The shipped document is not consulted until LoadConfiguration runs, so the caller's default
    // of 3 comes back.
    EXPECT_EQ(manager.GetIntValue("Count", 3), 3);
    manager.LoadConfiguration();
    EXPECT_EQ(manager.GetIntValue("Count", 3), 12);
    EXPECT_EQ(manager.GetFloatValue("Ratio", 0), 0.5f);
    // "x" is no number, so the default is returned, while the text "12" above is read as 12.
    EXPECT_EQ(manager.GetIntValue("Name", 3), 3);
    // The custom text takes effect as soon as it is updated. Switching it off brings back the
    // shipped 12 without another load.
    manager.UseCustomConfigFile(true);
    manager.UpdateCustomFile(R"({"Count": 1})");
    EXPECT_EQ(manager.GetIntValue("Count", 3), 1);
    manager.UseCustomConfigFile(false);
    EXPECT_EQ(manager.GetIntValue("Count", 3), 12);
    // The manager is a single shared instance, so its values are dropped before other tests use
    // it.
    manager.Clear();
}

TEST_F(DynamicConfigurationTest, TelemetryHearsWhichCopyApplies) {
    struct Properties : Analytics::IUserProperties {
        // Pairs are appended in the order they arrive, so the final comparison also proves that
        // nothing was reported twice.
        void SetUserProperty(const std::string& key, const std::string& value) override {
            Heard += key + "=" + value + " ";
        }
        std::string Heard;
    };
    auto properties = std::make_shared<Properties>();
    DynamicConfiguration::UserProperties = properties;
    Ship("Sample", R"({"Number": 3})");
    auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
    sample.Load();
    // The document is not shipped again. After this call, loading the same configuration reports
    // "dataServer" instead of "local".
    DataServerClient::OnDataServerInitialized();
    sample.Load();
    // The static pointer is cleared before the check, while the local pointer keeps the recorder
    // alive for it.
    DynamicConfiguration::UserProperties = nullptr;
    EXPECT_EQ(properties->Heard, "CONFIG_SAMPLE=local CONFIG_SAMPLE=dataServer ");
}

TEST_F(DynamicConfigurationTest, SavedValuesCanBeOverridden) {
    // The entry with the empty key is dropped, so two entries lead to one override.
    Ship("SaveManager", R"({"SaveManagerOverrides": {"Level": 9, "": 1}})");
    auto& saved = Vexly::Saving::SaveManager::GetInstance();
    // The object that applies the overrides is a temporary. What it applied stays behind in the
    // save manager.
    Saving::SaveDataOverrides(saved).Apply();
    EXPECT_EQ(saved.Load("Level", 0), 9);
    EXPECT_EQ(saved.Overrides.size(), 1u);
}

}  // namespace
}  // namespace Vexly::Configurations
