#pragma once

#include "core/patterns/Observer.h"

namespace Vexly::Gameplay {

/// Shows the steps of a press of the UIButton beside it.
class UIButtonEffect : public Patterns::Observer::Observer {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    virtual void OnButtonDown() {}
    virtual void OnButtonUp() {}
    virtual void OnButtonFire() {}
    virtual void OnButtonCancel() {}

protected:
    /// Its own object unless set.
    Engine::Ref<Engine::SceneObject> SceneNodeToEffect;
};

/// Gives an object another scale while the button is held, and a third one when it fires. Content places it
/// by its full name, as the touch UI has an effect of the same short one.
class UIButtonScaleEffect : public UIButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;

    void OnButtonDown() override;
    void OnButtonUp() override { ScaleTo({1, 1, 1}); }
    void OnButtonFire() override { ScaleTo(_fireScale); }
    void OnButtonCancel() override { OnButtonUp(); }

protected:
    virtual void SetScale(Engine::Vector3 scale);

private:
    void ScaleTo(Engine::Vector3 factor);

    Engine::Vector3 _downScale{1, 1, 1};
    Engine::Vector3 _fireScale{1, 1, 1};
    /// Taken at the first press, when the object has grown to its size.
    std::optional<Engine::Vector3> _initialScale;
};

/// Reaches the new size gradually.
class UIButtonScaleSmoothEffect : public UIButtonScaleEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    void SetScale(Engine::Vector3 scale) override;

private:
    float _tweenTime = 0.2f;
};

}  // namespace Vexly::Gameplay
