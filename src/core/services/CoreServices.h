#pragma once

#include "core/services/ServiceLocator.h"

namespace Vexly::Core {

/// The system's one registry: modules register what they offer while they start up, and all others find it by
/// its interface. Callers get on without a service that is not there.
///     CoreServices::Set<ILocalizationService>(std::make_shared<LocalizationService>());
///     if (auto texts = CoreServices::Get<ILocalizationService>()) …
class CoreServices {
public:
    template <class T>
    static std::shared_ptr<T> Get() {
        return Services().Get<T>();
    }
    template <class T>
    static void Set(std::type_identity_t<std::shared_ptr<T>> service) {
        Services().Set<T>(std::move(service));
    }
    template <class T>
    static void Set(std::type_identity_t<T>& component) {
        Services().Set<T>(component);
    }

private:
    static Patterns::Services::ServiceLocator& Services() {
        static Patterns::Services::ServiceLocator services;
        return services;
    }
};

}  // namespace Vexly::Core
