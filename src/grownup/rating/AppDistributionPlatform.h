#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/device/ExitPass.h"
#include "engine/objects/Routine.h"

namespace Vexly::Ratings::Distribution {

/// A store that shows the pages of its products.
class AppDistributionPlatform {
public:
    using Parameters = std::map<std::string, std::string>;

    /// The store of this device. An empty address is an ArgumentNullError.
    static std::unique_ptr<AppDistributionPlatform> Create(const std::string& baseProductPageUri);

    explicit AppDistributionPlatform(std::string baseProductPageUri)
        : BaseProductPageUri(std::move(baseProductPageUri)) {}
    virtual ~AppDistributionPlatform() = default;

    const std::string BaseProductPageUri;

    /// An empty identifier is an ArgumentNullError.
    virtual void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                                 Parameters parameters = {}) const = 0;

    /// "?id=com.vexly.animals&reviews=all"; nothing is escaped.
    static std::string ToQueryString(const Parameters& parameters);

protected:
    void Open(const char* identifierKey, const std::string& appIdentifier, const Engine::ExitPass& pass,
              Parameters parameters) const;
};

class GooglePlay : public AppDistributionPlatform {
public:
    using AppDistributionPlatform::AppDistributionPlatform;
    void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                         Parameters parameters) const override {
        Open("id", appIdentifier, pass, std::move(parameters));
    }
};

class AmazonAppStore : public AppDistributionPlatform {
public:
    using AppDistributionPlatform::AppDistributionPlatform;
    void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                         Parameters parameters) const override {
        Open("p", appIdentifier, pass, std::move(parameters));
    }
};

/// Names its products by numbers, which it has to be asked for.
class AppleAppStore : public AppDistributionPlatform {
public:
    /// In place of the store's own one.
    static inline std::string LookupUri = "https://itunes.apple.com/lookup";

    using AppDistributionPlatform::AppDistributionPlatform;
    void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                         Parameters parameters) const override;

private:
    static Engine::Routine LookUp(std::string baseUri, std::string appIdentifier, std::string query,
                                  Engine::ExitPass pass);

    /// Whose pages are being opened.
    static inline std::set<std::string> s_activeAppIdentifiers;
};

}  // namespace Vexly::Ratings::Distribution
