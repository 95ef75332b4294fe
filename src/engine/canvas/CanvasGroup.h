#pragma once

#include "engine/objects/Component.h"

namespace Engine {

/// Holds for everything below it.
class CanvasGroup : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override { UpdateControls(); }
    void OnDisabled() override { UpdateControls(); }

    /// Unset, pointers go through to what lies behind.
    bool BlocksRaycasts() const { return _blocksRaycasts; }
    void SetBlocksRaycasts(bool blocksRaycasts) { _blocksRaycasts = blocksRaycasts; }
    /// Unset, no control below can be used.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable);

    static bool IsInteractionForbidden(const SceneObject& object);
    /// Whether pointers meet what the object shows.
    static bool IsReachable(const SceneObject& object);

private:
    void UpdateControls() const;

    bool _blocksRaycasts = true;
    bool _isInteractable = true;
};

}  // namespace Engine
