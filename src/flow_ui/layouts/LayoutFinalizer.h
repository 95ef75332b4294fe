/*
 * Combines a bit mask of component kinds with a switch for whole object trees. When a layout
 * completes, FinalizeLayout calls SwitchOff once for each kind it handles; the mask decides
 * whether that kind is touched, and the two include settings decide on which objects. The static
 * helpers use no instance state, so other code can call them with a mask or root of its own.
 */
#pragma once

#include "engine/objects/Fields.h"
#include "flow_ui/widgets/CanvasElementEvents.h"

namespace Vexly::UI::Layouts {

enum class LayoutComponentMask {
    AspectRatioFitter = 1,
    /// Has no effect here.
    CanvasScaler = 2,
    ContentSizeFitter = 4,
    LayoutElement = 8,
    LayoutGroup = 16,
    // Has all 31 lower bits set, so it contains every kind above.
    Default = 0x7FFFFFFF
};
constexpr auto EnumNames(LayoutComponentMask) {
    using enum LayoutComponentMask;
    return std::to_array<Engine::EnumName<LayoutComponentMask>>({{AspectRatioFitter, "AspectRatioFitter"},
                                                                 {CanvasScaler, "CanvasScaler"},
                                                                 {ContentSizeFitter, "ContentSizeFitter"},
                                                                 {LayoutElement, "LayoutElement"},
                                                                 {LayoutGroup, "LayoutGroup"},
                                                                 {Default, "Default"}});
}

/// Switches layout components off for good once the canvas is laid out, so that everything stays where it is.
class LayoutFinalizer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    // Demands all bits of the flag. A mask of 5 contains 4, since 5 & 4 is 4, but not 8, since 5 &
    // 8 is 0.
    static bool IsFlagSet(LayoutComponentMask mask, LayoutComponentMask flag) {
        return (static_cast<int>(mask) & static_cast<int>(flag)) == static_cast<int>(flag);
    }
    /// Inactive children count, too.
    template <class T>
    static void SetBehavioursEnabled(Engine::SceneObject& root, bool isEnabled, bool includeChildren,
                                     bool includeSelf) {
        auto behaviours =
            includeChildren ? root.GetAllBelow<T>(Engine::Inactive::Included) : root.GetAll<T>();
        for (T* behaviour : behaviours) {
            // Comparing addresses leaves out the root's own components when only its children are
            // meant. With neither children nor self included, nothing changes.
            if (includeSelf || &behaviour->GetObject() != &root) behaviour->SetEnabled(isEnabled);
        }
    }

private:
    void FinalizeLayout();
    template <class T>
    void SwitchOff(LayoutComponentMask kind) {
        if (IsFlagSet(_componentsMask, kind))
            SetBehavioursEnabled<T>(GetObject(), false, _includeChildren, _includeSelf);
    }

    LayoutComponentMask _componentsMask = LayoutComponentMask::Default;
    bool _includeChildren = false;
    bool _includeSelf = true;
    Engine::Ref<Utilities::CanvasElementEvents> _canvasElementEvents;
};

}  // namespace Vexly::UI::Layouts
