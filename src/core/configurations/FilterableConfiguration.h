#pragma once

#include "core/configurations/DynamicConfiguration.h"
#include "core/services/IAuthenticationService.h"

namespace Vexly::Configurations::Filtering {

/// A configuration whose document may hold rules, in its section "Filters", that replace some of its values
/// on the devices, dates, regions or saved states that they name. All configurations are of this kind:
///     class RatingConfiguration : public FilterableConfiguration {
///     public:
///         std::string GetKey() const override { return "Rating"; }
///         int Interval = 7;
///
///     protected:
///         void ReadFields(ConfigurationReader& read) override { read("Interval", Interval); }
///     };
class FilterableConfiguration : public DynamicConfiguration {
public:
    static constexpr std::string_view RootJsonKey = "Filters";
    static constexpr std::string_view PriorityKey = "Priority";
    static constexpr std::string_view ContentKey = "Content";

    /// Runs the filters again on the document that applies.
    virtual void ReloadOverrides() { ApplyFilters(Configuration); }
    /// Loads everything anew once the device turns out to be a test device, or no longer one.
    void WatchDevice(Authentication::Services::IAuthenticationService& service);

    void OnEnabled() override;

protected:
    void Preprocess(const Vexly::Json::JsonFilePtr& document) override { ApplyFilters(document); }
    /// Replaces whole values of the document and reads the fields.
    virtual void ApplyOverrides(const Vexly::Json::JsonFilePtr& document, const Engine::TablePtr& overrides);

private:
    void ApplyFilters(const Vexly::Json::JsonFilePtr& document);
    void OnDeviceRecognised(Authentication::Services::IAuthenticationService& service);
};

/// Code that changes what filters test calls this afterwards.
class FilterStatusHandler {
public:
    static inline Engine::Event<> ReloadRequired;
    static void UpdateFilterStatuses() { ReloadRequired(); }
};

}  // namespace Vexly::Configurations::Filtering
