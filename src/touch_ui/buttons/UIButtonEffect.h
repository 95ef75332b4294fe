#pragma once

#include <optional>

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// Changes an object with the presses of the UIButton beside it. Without a button it does nothing.
class UIButtonEffect : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("SceneNodeToEffect", SceneNodeToEffect); }
    void OnCreated() override;

    virtual void OnButtonDown() = 0;
    virtual void OnButtonUp() = 0;
    virtual void OnButtonFire() = 0;
    virtual void OnButtonCancel() = 0;

protected:
    /// Its own object unless set.
    Engine::Ref<Engine::SceneObject> SceneNodeToEffect;
};

/// Has another size while the button is held.
class UIButtonScaleEffect : public UIButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override { OnButtonUp(); }
    void OnButtonCancel() override { OnButtonUp(); }
    /// As it was when it was created.
    void ResetSize() { OnButtonUp(); }

private:
    Engine::Vector3 _downScale{1, 1, 1};
    /// The factor on the object's own scale takes the place of the scale above.
    bool _useScaleByFactor = false;
    float _scaleByFactor = 1;
    Engine::Vector3 _initialScale{1, 1, 1};
};

/// When an effect takes an object's place as the one where it rests.
enum class SetupTiming { AtCreation, AtFirstFrame, OneFrameLater };
constexpr auto EnumNames(SetupTiming) {
    using enum SetupTiming;
    return std::to_array<Engine::EnumName<SetupTiming>>(
        {{AtCreation, "AtCreation"}, {AtFirstFrame, "AtFirstFrame"}, {OneFrameLater, "OneFrameLater"}});
}

/// Moves a little, too.
class UIButtonScaleAndOffsetEffect : public UIButtonScaleEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;

    void OnButtonDown() override;
    void OnButtonUp() override;

private:
    void TakePlace();
    void MoveBy(Engine::Vector3 offset) const;

    Engine::Vector3 _offset;
    SetupTiming _setupTiming = SetupTiming::AtCreation;
    /// Until it is known, the object doesn't move.
    std::optional<Engine::Vector3> _initialPosition;
};

}  // namespace Vexly::UI::Components
