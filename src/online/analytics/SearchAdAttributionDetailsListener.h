#pragma once

#include "core/analytics/TelemetryEvent.h"
#include "core/configurations/DynamicConfiguration.h"
#include "core/patterns/SingletonComponent.h"

namespace Vexly::Analytics::iOS {

/// Hears from the app store's plug-in whether an advertisement in the store's search led to the game, and
/// tells telemetry.
class SearchAdAttributionDetailsListener
    : public Patterns::Singleton::SingletonComponent<SearchAdAttributionDetailsListener> {
public:
    /// An advertisement did, which is then true: everything that the store says of it.
    Engine::Event<const Engine::TablePtr&, bool> Result;

    /// All properties that an advertisement's details may have, with this value.
    static TelemetryParameters CreateUserProperties(const std::string& defaultValue);
    static std::vector<std::string> GetKeysForValue(const Engine::Table& dictionary,
                                                    const Engine::Value& value);
    static void RemoveKeys(Engine::Table& dictionary, const std::vector<std::string>& keys);

    void Fields(Engine::FieldVisitor& f) override;

    // Messages of the plug-in.

    void AttributionTokenReceived(const std::string& token);
    void AdAttributionDetailsJson(const std::string& attributionJson);
    void UserLimitedAdTracking(const std::string& isLimited);

protected:
    void Initialize() override;

private:
    void OnServerResponseReceived(Vexly::Configurations::DynamicConfiguration&);
    void TakeDetails(const std::string& version, const Engine::TablePtr& details);
};

}  // namespace Vexly::Analytics::iOS
