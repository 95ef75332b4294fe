/*
 * Resolves the curves of a clip once into pairs of functions that read and write one number, and
 * later feeds them the values of the curves. A value name is tried as the active state, then as a
 * part of the transform, then as a field of a component. Apply needs the clip that the binding was
 * made for, since it finds the curves by index. The functions point into the driven objects and
 * into the stored angles, so the binding can't be copied.
 */
#include "engine/frame/ClipBinding.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

struct FoundField {
    Component* owner = nullptr;
    void* address = nullptr;
    const FieldKind* kind = nullptr;
};

/// Finds a field that is a number, or the number that one letter names inside a colour or vector.
class FieldFinder : public FieldVisitor {
public:
    FieldFinder(std::string_view name, std::string_view part) : _name(name), _part(part) {}

    FoundField FindOn(const SceneObject& object) {
        for (const auto& component : object.GetComponents()) {
            component->Fields(*this);
            // Visit isn't told whose field it sees, so the owner is filled in here. It means
            // something only together with an address.
            _found.owner = component.get();
            if (_found.address) break;
        }
        return _found;
    }

private:
    void Visit(std::string_view name, void* field, const FieldKind& kind) override {
        if (name != _name || _found.address) return;
        if (_part.empty() && kind.setNumber) _found = {nullptr, field, &kind};
        // Several letters could match as a run, such as "gb" in "rgba", and would pass for one
        // part.
        if (_part.size() != 1) return;
        auto index = PartsOf(kind).find(_part);
        // The place of the letter is the offset in floats: "b" in "rgba" is at 2 and leads to the
        // third float of the colour.
        if (index != std::string_view::npos)
            _found = {nullptr, static_cast<float*>(field) + index, &FieldKindOf<float>()};
    }

    static std::string_view PartsOf(const FieldKind& kind) {
        if (&kind == &FieldKindOf<Color>()) return "rgba";
        if (&kind == &FieldKindOf<Vector3>()) return "xyz";
        return &kind == &FieldKindOf<Vector2>() ? "xy" : "";
    }

    std::string_view _name;
    std::string_view _part;
    FoundField _found;
};

float Vector3::*AxisOf(std::string_view part) {
    return part == "x" ? &Vector3::x : part == "y" ? &Vector3::y : part == "z" ? &Vector3::z : nullptr;
}

/// By the shorter way round.
float MixAngles(float from, float to, float share) {
    // From 350 to 10 the remainder is 20 and not -340, so half the way is 360, the same as 0, and
    // not 180.
    return from + std::remainder(to - from, 360.0f) * share;
}

}  // namespace

ClipBinding::ClipBinding(SceneObject& object, const AnimationClip& clip) {
    for (std::size_t i = 0; i < clip.GetCurves().size(); ++i) {
        const ClipCurve& curve = clip.GetCurves()[i];
        // A curve without keys gives 0 at any time and would force its target to 0.
        if (curve.keys.GetKeys().empty()) continue;
        SceneObject* target = curve.object.empty() ? &object : object.FindChild(curve.object);
        if (target && Bind(*target, i, curve.value)) continue;
        Log::Warning("The clip \"" + clip.GetName() + "\" drives \"" + curve.value + "\" of \"" +
                     (target ? target->GetName() : curve.object) + "\", which \"" + object.GetName() +
                     "\" doesn't have");
    }
}

bool ClipBinding::Bind(SceneObject& object, std::size_t curve, std::string_view value) {
    if (value == "active") {
        _numbers.push_back({curve, object, [&object] { return object.IsActive() ? 1.0f : 0.0f; },
                            [&object](float number) {
                                // A curve may give fractions, so 0.5 is the border, and SetActive
                                // is called only for a change.
                                if (object.IsActive() != (number >= 0.5f)) object.SetActive(number >= 0.5f);
                            }});
        return true;
    }
    std::size_t point = std::min(value.find('.'), value.size());
    std::string_view name = value.substr(0, point);
    // "color.r" gives "color" and "r". Without a dot both cuts stop at the size, which leaves the
    // part empty instead of reaching past the end.
    std::string_view part = value.substr(std::min(point + 1, value.size()));
    // A value such as "offset.x" has an axis but is no placement, so it goes on to the fields of
    // the components.
    if (float Vector3::*axis = AxisOf(part); axis && BindPlacement(object.GetTransform(), curve, name, axis))
        return true;
    FoundField field = FieldFinder(name, part).FindOn(object);
    if (!field.address) return false;
    _numbers.push_back({curve, *field.owner, [=] { return field.kind->getNumber(field.address); },
                        [=](float number) { field.kind->setNumber(field.address, number); }});
    return true;
}

bool ClipBinding::BindPlacement(Transform& transform, std::size_t curve, std::string_view name,
                                float Vector3::*axis) {
    auto bind = [&](auto get, auto set) {
        _numbers.push_back({curve, transform, [=, &transform] { return (transform.*get)().*axis; },
                            [=, &transform](float number) {
                                // The transform takes whole vectors, so the other two axes are
                                // read and written back as they are.
                                Vector3 vector = (transform.*get)();
                                vector.*axis = number;
                                (transform.*set)(vector);
                            }});
        return true;
    };
    if (name == "position") return bind(&Transform::GetLocalPosition, &Transform::SetLocalPosition);
    if (name == "scale") return bind(&Transform::GetLocalScale, &Transform::SetLocalScale);
    if (name != "rotation") return false;
    // The rotation curves of one transform share this triple: each writes its own axis and sets
    // the whole. References into a map stay valid while it grows, so the functions may hold one.
    Vector3& euler = _eulers.try_emplace(&transform, transform.GetLocalEuler()).first->second;
    _numbers.push_back({curve, transform, [=, &transform] { return transform.GetLocalEuler().*axis; },
                        [=, &transform, &euler](float degrees) {
                            euler.*axis = degrees;
                            transform.SetLocalEuler(euler);
                        },
                        true});
    return true;
}

void ClipBinding::Apply(const AnimationClip& clip, float time, float weight) const {
    for (const Number& number : _numbers) {
        // The functions use bare addresses that belong to the owner, so they are called only while
        // it is there.
        if (!number.owner) continue;
        float value = clip.GetCurves()[number.curve].keys.At(time);
        // At full weight the present value has no influence and isn't read.
        if (weight < 1)
            value =
                number.isAngle ? MixAngles(number.get(), value, weight) : Mix(number.get(), value, weight);
        number.set(value);
    }
}

}  // namespace Engine
