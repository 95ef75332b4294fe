#pragma once

#include "engine/objects/SettingsAsset.h"
#include "online/packs/AssetDeliveryService.h"

namespace Vexly::AssetDelivery {

namespace Configuration {

/// Which scene follows when the packs are there.
class PreloadSettings : public Engine::SettingsAsset {
public:
    static constexpr std::string_view ResourcePath = "Initialization/PreloadSettings";

    /// "Initialization", unless the asset names another.
    static std::string GetInitialScene();

    void Fields(Engine::FieldVisitor& f) override { f("_initialScene", _initialScene); }

private:
    static constexpr const char* UsualScene = "Initialization";
    std::string _initialScene = UsualScene;
};

}  // namespace Configuration

namespace Views {

/// Fetches the store's packs before anything needs them, and then opens the scene with which the game starts.
class PreloadView : public Engine::Component {
public:
    void OnCreated() override;
    void OnFirstFrame() override;

    void Fields(Engine::FieldVisitor& f) override { f("m_AssetDeliveryService", m_AssetDeliveryService); }

private:
    bool IsAddedToAnotherScene() const;
    Engine::Routine Preload();

    Engine::Ref<Services::AssetDeliveryService> m_AssetDeliveryService;
};

}  // namespace Views

}  // namespace Vexly::AssetDelivery
