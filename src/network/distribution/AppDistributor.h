#pragma once

#include <map>
#include <string>

#include "engine/base/Event.h"
#include "engine/device/ExitPass.h"

namespace Vexly::VexlyNetwork::Distribution {

/// By name: "utm_campaign", "utm_medium" and "utm_source" tell the store what led to it.
using StoreParameters = std::map<std::string, std::string>;

enum class eStoreLoading { PRELOAD_STORE, OPEN_PRELOADED_STORE, OPEN_STORE };

/// A store that has the maker's other games.
class IAppDistributor {
public:
    /// A store that opens inside the game tells when it comes and goes. Those of Android never do.
    static inline Engine::Event<bool> StoreViewOpened;

    virtual ~IAppDistributor() = default;
    virtual void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                                 const Engine::ExitPass& pass) = 0;
    virtual void OpenPreloadedProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                                          const Engine::ExitPass& pass) {
        OpenProductPage(appIdentifier, parameters, pass);
    }
    virtual void PreloadProductPage(const std::string& /*appIdentifier*/,
                                    const StoreParameters& /*parameters*/) {}
    void ShowProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                         eStoreLoading loadType, const Engine::ExitPass& pass);
    virtual bool IsStoreViewActive() const { return false; }
};

class GooglePlay : public IAppDistributor {
public:
    /// Without an identifier there is no page, and nothing opens.
    void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                         const Engine::ExitPass& pass) override;
};

class AmazonAppStore : public IAppDistributor {
public:
    void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                         const Engine::ExitPass& pass) override;
};

/// Finds the program by the parameter "id". The token tells the store which maker has sent the player.
class AppleAppStore : public IAppDistributor {
public:
    explicit AppleAppStore(std::string providerToken) : _providerToken(std::move(providerToken)) {}
    void OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                         const Engine::ExitPass& pass) override;

private:
    std::string _providerToken;
};

}  // namespace Vexly::VexlyNetwork::Distribution
