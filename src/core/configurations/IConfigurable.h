#pragma once

namespace Vexly::Configurations {

/// Takes a configuration from whoever owns it.
template <class T>
class IConfigurable {
public:
    virtual ~IConfigurable() = default;
    virtual void SetConfiguration(T& configuration) = 0;
};

}  // namespace Vexly::Configurations
