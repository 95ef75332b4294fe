#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeindex>

#include "engine/objects/Component.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

/// "Vexly::Flow::FlowManager" for the class of that name.
std::string FullTypeName(std::type_index type);
/// "FlowManager"
std::string ShortTypeName(std::type_index type);

struct ComponentType {
    std::string name;
    std::unique_ptr<Component> (*create)();
    /// One bit for each FrameHook that the class overrides.
    unsigned hooks;
    bool hasFirstFrameHook;
};

struct AssetType {
    std::string name;
    std::unique_ptr<SettingsAsset> (*create)();
};

namespace TypeTraits {

/// A hook counts as inherited only while it is still the one of Component.
template <class T>
unsigned OverriddenHooks() {
    constexpr auto bit = [](FrameHook hook) { return 1u << static_cast<int>(hook); };
    using Plain = void (Component::*)();
    using WithFlag = void (Component::*)(bool);
    unsigned hooks = 0;
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnFrame), Plain>; })
        hooks |= bit(FrameHook::Frame);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnAfterFrame), Plain>; })
        hooks |= bit(FrameHook::AfterFrame);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnDrawGui), Plain>; })
        hooks |= bit(FrameHook::DrawGui);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnAppPaused), WithFlag>; })
        hooks |= bit(FrameHook::AppPaused);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnAppFocused), WithFlag>; })
        hooks |= bit(FrameHook::AppFocused);
    if constexpr (!requires { requires std::is_same_v<decltype(&T::OnAppQuit), Plain>; })
        hooks |= bit(FrameHook::AppQuit);
    return hooks;
}

template <class T>
bool OverridesFirstFrame() {
    return !requires {
        requires std::is_same_v<decltype(&T::OnFirstFrame), void (Component::*)()>;
    };
}

}  // namespace TypeTraits

template <class T>
const ComponentType& ComponentTypeOf() {
    static const ComponentType type{ShortTypeName(typeid(T)),
                                    []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
                                    TypeTraits::OverriddenHooks<T>(), TypeTraits::OverridesFirstFrame<T>()};
    return type;
}

template <class T>
const AssetType& AssetTypeOf() {
    static const AssetType type{ShortTypeName(typeid(T)),
                                []() -> std::unique_ptr<SettingsAsset> { return std::make_unique<T>(); }};
    return type;
}

/// The classes that content may name. Each module registers its own once, from the list in src/app.
namespace Types {

void Add(const std::string& name, const ComponentType& type);
void Add(const std::string& name, const AssetType& type);

/// Makes components and settings assets known to content by their short names.
template <class... T>
void Register() {
    auto add = []<class One>(std::type_identity<One>) {
        if constexpr (std::is_base_of_v<Component, One>)
            Add(ComponentTypeOf<One>().name, ComponentTypeOf<One>());
        else
            Add(AssetTypeOf<One>().name, AssetTypeOf<One>());
    };
    (add(std::type_identity<T>{}), ...);
}

/// For a component whose short name is another's: content says "Vexly::Gameplay::UIButtonScaleEffect".
template <class T>
void RegisterByFullName() {
    Add(FullTypeName(typeid(T)), ComponentTypeOf<T>());
}

const ComponentType* FindComponent(std::string_view name);
const AssetType* FindAsset(std::string_view name);

}  // namespace Types

}  // namespace Engine
