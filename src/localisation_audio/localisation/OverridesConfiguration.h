#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Localization::Configurations {

/// Texts that replace those of the program, by locale id and key:
///     {"fr": {"PLAY": "Jouer"}}
class OverridesConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "LocalizationOverrides"; }

    /// Those of exactly this locale, or none.
    Engine::TablePtr Get(std::string_view localeID) const {
        if (!Configuration) return nullptr;
        return Extensions::GetValue<Engine::TablePtr>(Configuration->GetValues(), localeID, nullptr);
    }
};

}  // namespace Vexly::Localization::Configurations
