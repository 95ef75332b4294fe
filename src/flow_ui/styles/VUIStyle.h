#pragma once

#include "core/patterns/ScriptableSingleton.h"
#include "flow_ui/styles/VUIStyleResource.h"

namespace Vexly::UI::Styles {

/// Names the style of all screens that have none of their own.
class VUIStyle : public Patterns::Singleton::ScriptableSingleton<VUIStyle> {
public:
    static constexpr std::string_view ResourcePath = "UI/VUIStyle";

    void Fields(Engine::FieldVisitor& f) override { f("_styleResource", _styleResource); }

    /// None when the asset names none.
    VUIStyleResource* GetStyle() const { return _styleResource.Get(); }

private:
    Engine::Ref<VUIStyleResource> _styleResource;
};

}  // namespace Vexly::UI::Styles

namespace Vexly::UI::Interfaces {

/// For components that take colours from a style. A view sets its style on all of them below it.
template <class T>
class IVUIStylableWith {
public:
    virtual ~IVUIStylableWith() = default;
    /// None changes nothing.
    virtual void SetStyle(T* style) = 0;
};
using IVUIStylable = IVUIStylableWith<Styles::VUIStyleResource>;

/// Marks the toolkit's widgets.
class IVUIElement {
public:
    virtual ~IVUIElement() = default;
};

}  // namespace Vexly::UI::Interfaces
