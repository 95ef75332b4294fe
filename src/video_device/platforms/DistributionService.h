#pragma once

#include <string>
#include <vector>

#include "engine/device/ExitPass.h"

namespace Vexly::Platforms::Distribution {

/// The store that the program came from. The platforms module registers one.
class IDistributionService {
public:
    /// A name may come several times.
    struct Parameter {
        std::string Name;
        std::string Value;
    };
    using Parameters = std::vector<Parameter>;

    virtual ~IDistributionService() = default;
    /// Shows what the store tells of a program.
    virtual void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                                 Parameters parameters = {}) = 0;
};

class DistributionService : public IDistributionService {
public:
    void OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                         Parameters parameters = {}) override;

    /// "a=1&b=2", safe as a part of an address.
    static std::string ToQueryString(const Parameters& parameters);

protected:
    /// The page's address without its query, and the name under which that tells the program.
    DistributionService(std::string page, std::string key) : _page(std::move(page)), _key(std::move(key)) {}

private:
    std::string _page;
    std::string _key;
};

class GoogleDistributionService : public DistributionService {
public:
    GoogleDistributionService() : DistributionService("https://play.google.com/store/apps/details", "id") {}
};

class AmazonDistributionService : public DistributionService {
public:
    AmazonDistributionService() : DistributionService("https://www.amazon.com/gp/mas/dl/android", "p") {}
};

}  // namespace Vexly::Platforms::Distribution
