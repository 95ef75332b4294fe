/*
 * Holds the one A/B test configuration and describes it to the data server. Initialize creates it,
 * fills in what is known locally, starts loading and adds a provider to the client. When the
 * provider is asked for its value, ParameterJsonContent gathers the facts and the first group,
 * logs them to telemetry and encodes them, and ParameterUriContent makes the text fit for an
 * address.
 */
#include "online/abtesting/ABTest.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/configurations/DataServerClient.h"
#include "core/json/VexlyJson.h"
#include "engine/base/Url.h"
#include "engine/culture/Format.h"

namespace Vexly::ABTesting {

using Configurations::ABTestConfiguration;
using Vexly::Configurations::DataServerClient;

namespace {

class ABTestParameterProvider : public Vexly::Configurations::IParameterProvider {
public:
    std::string GetKey() const override { return "ab"; }
    // Built afresh on each call, so a request carries the facts as they are at that moment.
    std::optional<std::string> GetValue() const override { return ABTest::ParameterUriContent(); }
};

}  // namespace

void ABTest::Initialize() {
    // A second call does nothing, so the installations are read and the provider is added just
    // once.
    if (s_configuration) return;
    s_configuration = Vexly::Configurations::DynamicConfiguration::Create<ABTestConfiguration>();
    // Has to come before Load, because the server's answer is laid over these values.
    // CountInstalls must have its real function by now; the default answers 0, which looks like a
    // new player.
    s_configuration->SetLocalValues(CountInstalls());
    s_configuration->Load();
    // Static, so that it is still there for requests after this call.
    static ABTestParameterProvider provider;
    if (!DataServerClient::IsInstanceNull()) DataServerClient::GetInstance().Add(provider);
}

std::string ABTest::ParameterJsonContent(bool humanReadable, bool keysAlphabetical) {
    // Needs the configuration, so Initialize has to come first.
    const ABTestConfiguration& facts = *s_configuration;
    const auto& groups = facts.GetUserGroups();
    const Configurations::ABTestUserGroup group =
        groups.empty() ? Configurations::ABTestUserGroup() : groups[0];
    auto content = Engine::MakeTable({{"StoreLocation", facts.GetStoreLocation()},
                                      {"Language", facts.GetLanguage()},
                                      {"IsUserNew", facts.IsUserNew()},
                                      {"IsUserEligible", facts.IsUserEligible()},
                                      {"IsInternal", facts.IsInternal()},
                                      {"IsUserReinstall", facts.IsUserReinstall()}});
    Analytics::TelemetryParameters parameters{{"UserGroupName", group.Name},
                                              {"UserGroupVariant", group.Variant},
                                              {"ConfigsAffected", group.JoinConfigs()}};
    // Copied before the groups join the table, so the event gets the plain facts and not a nested
    // list. The group is already in it as three texts.
    for (const auto& [name, value] : *content) parameters[name] = Engine::TextOf(value);
    Analytics::VexlyTelemetry::LogEvent("ABTest_DetailsSent", parameters, true);
    content->Set("UserGroups", group.IsComplete() ? Engine::MakeList({group.Write()}) : Engine::MakeList());
    return Json::VexlyJson::JSONEncode(content, humanReadable, keysAlphabetical);
}

std::string ABTest::ParameterUriContent(bool humanReadable, bool keysAlphabetical) {
    return Engine::PercentEncode(ParameterJsonContent(humanReadable, keysAlphabetical));
}

}  // namespace Vexly::ABTesting
