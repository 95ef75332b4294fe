#pragma once

#include <optional>

#include "core/patterns/SingletonComponent.h"
#include "crosspromo/drawer/CrossPromoConfiguration.h"
#include "crosspromo/drawer/CrossPromoController.h"
#include "engine/content/Resources.h"
#include "engine/device/ExitPass.h"
#include "engine/objects/Types.h"

namespace Vexly::CrossPromo {

/// The tray with the maker's other apps, for screens that want one:
///     CrossPromoDrawer::GetInstance().Enable("LandingPage");
/// It comes once the server has said how, and Disable takes it away, as a rule for good.
class CrossPromoDrawer : public Patterns::Singleton::SingletonComponent<CrossPromoDrawer> {
public:
    /// The server has answered. Enabling has an effect from then on.
    static inline Engine::Event<CrossPromoConfiguration&> ConfigurationUpdated;

    /// Of a grown-up who is asked only once here.
    std::optional<Engine::ExitPass> Pass;

    CrossPromoConfiguration& GetConfiguration() const { return *m_Configuration; }
    /// None before the server has answered.
    CrossPromoController* GetController() const { return m_IsConfigured ? m_Controller.Get() : nullptr; }
    /// Also of the last place after the drawer has left it.
    const std::string& GetCurrentLocationName() const { return m_Controller->GetCurrentLocationName(); }

    void Enable(const std::string& location);
    void Disable();
    /// Out of sight it stays open, or closed, as it is.
    void SetVisible(bool isVisible, bool instant = true);
    /// While the game is still too new to the player, and when nobody wants advertisements.
    bool ShouldSkipLocation(const std::string& locationName) const;

    /// Begins to load a configuration: the program's own, if it has one at the path.
    template <class T>
    static T& Load(const std::string& overrideResourcePath) {
        T* own = Engine::Resources::Load<T>(overrideResourcePath);
        T& configuration = own ? *own : Configurations::DynamicConfiguration::Create<T>();
        configuration.SetName(own ? Engine::Path(overrideResourcePath).stem().string()
                                  : Engine::ShortTypeName(typeid(T)));
        configuration.Load();
        return configuration;
    }

    /// For games that have rounds to count.
    static void GameLoopCompleted() { IncrementAndSaveCounter(GameLoopsKey); }
    /// By what the place counts.
    static int GetCount(FrequencyType type);

protected:
    void Initialize() override;

private:
    static constexpr const char* LaunchKey = "CrossPromoLaunchCount";
    static constexpr const char* GameLoopsKey = "CrossPromoGameLoopsCount";

    static void IncrementAndSaveCounter(const char* saveKey);
    void OnConfigurationUpdated(Configurations::DynamicConfiguration&);

    Engine::Ref<CrossPromoConfiguration> m_Configuration;
    Engine::Ref<CrossPromoController> m_Controller;
    bool m_IsConfigured = false;
};

}  // namespace Vexly::CrossPromo
