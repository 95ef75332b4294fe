#pragma once

#include <functional>
#include <memory>

#include "engine/objects/Object.h"

namespace Engine {

/// Data with behaviour that content describes and the program loads once by path: module settings, start-up
/// actions, styles.
class SettingsAsset : public Object {
public:
    const std::string& GetName() const override { return _name; }
    void SetName(std::string name) override { _name = std::move(name); }

    // Hooks, each called inside the call that makes, loads or destroys the asset.

    virtual void OnCreated() {}
    /// After the fields were read.
    virtual void OnLoaded() {}
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

private:
    std::string _name;
};

namespace Assets {

/// Takes the asset in, sets its fields and runs its hooks.
SettingsAsset& Adopt(std::unique_ptr<SettingsAsset> asset,
                     const std::function<void(SettingsAsset&)>& setFields);

}  // namespace Assets

/// The asset lives until it is destroyed. Its hooks have run when this returns.
template <class T>
T& CreateAsset() {
    return static_cast<T&>(Assets::Adopt(std::make_unique<T>(), {}));
}

}  // namespace Engine
