#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Settings::Credits {

/// Who made the game and what it is made of, in groups within groups:
///     {"Credits": [{"Name": "Music", "Entries": ["…"], "Children": [{"Name": "Instruments", …}]}]}
class CreditsConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "Credits"; }

    const std::string& GetContent() const { return _content; }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    std::string _content;
};

}  // namespace Vexly::Settings::Credits
