/*
 * Keeps one list per frame hook of the running components whose type has that hook, and calls them
 * in the order in which they joined. A component with any such hook first waits in a separate
 * list; RunFirstFrameHooks moves it into its hook lists and calls OnFirstFrame. Each component
 * remembers its index in each list, so leaving takes no search and only empties that place.
 * CloseHookGaps later removes the empty places and renumbers the rest, so it must not run during a
 * walk.
 */
#include <algorithm>
#include <array>

#include "engine/base/Log.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

namespace {

/// Components that one frame hook is called on. Leaving empties a place, so a walk over the list stays valid;
/// empty places are closed between walks.
struct HookList {
    std::vector<Component*> components;
    bool hasGaps = false;
};

constexpr const char* HookNames[] = {"OnFrame",     "OnAfterFrame", "OnDrawGui",
                                     "OnAppPaused", "OnAppFocused", "OnAppQuit"};

struct Frame {
    std::array<HookList, FrameHookCount> hooks;
    std::vector<Component*> awaitingFirst;
};

/// Never destroyed, as components may live until the very end of the program.
Frame& GetFrame() {
    static Frame& frame = *new Frame;
    return frame;
}

template <class Call>
void WalkHooks(FrameHook hook, Call call) {
    const auto& components = GetFrame().hooks[static_cast<std::size_t>(hook)].components;
    // Components that join during the walk have their turn in the next frame.
    std::size_t count = components.size();
    // Goes by index, as a hook that enables another component may make the vector reallocate.
    for (std::size_t i = 0; i < count; ++i) {
        Component* component = components[i];
        if (!component) continue;
        try {
            call(*component);
        } catch (const std::exception& error) {
            Log::Exception(component->GetType().name + "::" + HookNames[static_cast<int>(hook)] + " of \"" +
                               component->GetName() + "\"",
                           error);
        }
    }
}

}  // namespace

void Lifecycle::JoinFrame(Component& component) {
    const ComponentType& type = component.GetType();
    bool needsFirstFrame = type.hasFirstFrameHook || type.hooks != 0;
    if (!component._hadFirstFrame && needsFirstFrame) {
        // A component that is disabled and enabled again before its first frame is still in the
        // list, and the flag keeps it from being added twice.
        if (!component._awaitsFirstFrame) GetFrame().awaitingFirst.push_back(&component);
        component._awaitsFirstFrame = true;
        return;
    }
    for (int hook = 0; hook < FrameHookCount; ++hook) {
        if (!(type.hooks & (1u << hook))) continue;
        auto& components = GetFrame().hooks[static_cast<std::size_t>(hook)].components;
        component._hookSlots[static_cast<std::size_t>(hook)] = static_cast<int>(components.size());
        components.push_back(&component);
    }
}

void Lifecycle::LeaveFrame(Component& component) {
    // Without a first frame it has no slots to empty. If it still waits, its entry stays and
    // RunFirstFrameHooks passes over it while it is at rest.
    if (!component._hadFirstFrame) return;
    for (std::size_t hook = 0; hook < FrameHookCount; ++hook) {
        if (!(component.GetType().hooks & (1u << hook))) continue;
        HookList& list = GetFrame().hooks[hook];
        list.components[static_cast<std::size_t>(component._hookSlots[hook])] = nullptr;
        list.hasGaps = true;
    }
}

void Lifecycle::ForgetFirstFrame(Component& component) {
    // Empties the entry instead of erasing it, since RunFirstFrameHooks may be walking this list
    // by index.
    if (component._awaitsFirstFrame) std::ranges::replace(GetFrame().awaitingFirst, &component, nullptr);
}

void Lifecycle::RunFirstFrameHooks() {
    auto& awaiting = GetFrame().awaitingFirst;
    // The hooks may bring in more objects, which get theirs at once.
    for (std::size_t i = 0; i < awaiting.size(); ++i) {
        Component* component = awaiting[i];
        if (!component) continue;
        // Cleared before the check below, so that a component at rest can queue again when it is
        // next enabled.
        component->_awaitsFirstFrame = false;
        if (!component->_isRunning) continue;
        component->_hadFirstFrame = true;
        // With _hadFirstFrame set, this now fills the hook lists. It comes before OnFirstFrame so
        // that LeaveFrame finds valid slots if that hook disables the component.
        JoinFrame(*component);
        Call(*component, "OnFirstFrame", &Component::OnFirstFrame);
    }
    awaiting.clear();
}

void Lifecycle::RunHooks(FrameHook hook, const std::function<void(Component&)>& call) {
    WalkHooks(hook, call);
}

void Lifecycle::RunFrameHooks() {
    WalkHooks(FrameHook::Frame, [](Component& component) { component.OnFrame(); });
}

void Lifecycle::RunAfterFrameHooks() {
    WalkHooks(FrameHook::AfterFrame, [](Component& component) { component.OnAfterFrame(); });
}

void Lifecycle::CloseHookGaps() {
    for (HookList& list : GetFrame().hooks) {
        if (!list.hasGaps) continue;
        std::erase(list.components, nullptr);
        list.hasGaps = false;
        std::size_t hook = static_cast<std::size_t>(&list - GetFrame().hooks.data());
        for (std::size_t i = 0; i < list.components.size(); ++i) {
            // After [A, none, B] closes to [A, B], the slot of B must go from 2 to 1, or
            // LeaveFrame would write past the end.
            list.components[i]->_hookSlots[hook] = static_cast<int>(i);
        }
    }
}

}  // namespace Engine
