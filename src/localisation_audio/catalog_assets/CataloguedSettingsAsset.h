#pragma once

#include <string>
#include <vector>

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::CatalogAssets {

/// Labels for whoever builds the asset catalogue. The program itself doesn't read them.
class CataloguedSettingsAsset : public Engine::SettingsAsset {
public:
    const std::vector<std::string>& GetLabels() const { return _labels; }

    void Fields(Engine::FieldVisitor& f) override { f("_labels", _labels); }

private:
    std::vector<std::string> _labels;
};

}  // namespace Vexly::CatalogAssets
