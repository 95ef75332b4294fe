#pragma once

#include <vector>

#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Locales {

/// What the published standards say of languages, regions and scripts: all their codes, and their English
/// names.
class ReferenceData {
public:
    /// Loaded on first use. While the program has no such resources, codes keep standing for themselves.
    static const ReferenceData& Get();

    /// Replaces each by its record, if there is one.
    void Complete(Language& language, Region& region, Script& script) const;

private:
    bool IsLoaded() const { return !_languages.empty() && !_regions.empty() && !_scripts.empty(); }
    void Load();

    std::vector<Language> _languages;
    std::vector<Region> _regions;
    std::vector<Script> _scripts;
};

}  // namespace Vexly::Localization::Locales
