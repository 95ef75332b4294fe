#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/base/Bounds.h"
#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/base/Value.h"
#include "engine/objects/Component.h"

namespace Engine {

class FieldVisitor;

/// What reading a field from a document needs to know of the rest of the world.
class FieldReader {
public:
    virtual ~FieldReader() = default;

    /// Finds the object that `reference` names ("#Menu/Play" in this document, else a template or settings
    /// asset by resource path) and hands it over once all objects of the document exist.
    virtual void Refer(const std::string& reference, std::function<void(Object&)> found) = 0;
    /// A counted resource (texture, clip, material) by path, or none.
    virtual std::shared_ptr<void> LoadResource(std::type_index type, const std::string& path) = 0;
    /// Says what is wrong with the field being read; reading goes on.
    virtual void Complain(const std::string& problem) = 0;
};

/// Where the copies of objects are found while a tree is copied.
class FieldCopier {
public:
    virtual ~FieldCopier() = default;
    /// The copy of an object inside the copied tree; any other object stays itself.
    virtual Object* CounterpartOf(Object* original) const = 0;
};

/// What can be done with a field of one type, without knowing the type.
struct FieldKind {
    /// A value of the wrong kind is a FormatError that says what was expected.
    void (*read)(void* field, const Value& value, FieldReader& reader);
    void (*copy)(void* to, const void* from, const FieldCopier& copier);
    /// For animation curves; null for fields that no curve can drive.
    void (*setNumber)(void* field, float number);
    float (*getNumber)(const void* field);
};

template <class T>
const FieldKind& FieldKindOf();

/// Sees every field of an object: name, address and kind. Loading, copying, animating and dumping are
/// visitors.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    template <class T>
    void operator()(std::string_view name, T& field) {
        Visit(name, &field, FieldKindOf<T>());
    }
    /// Set by code, never by content, but a copy must keep it.
    template <class T>
    void CopyOnly(std::string_view name, T& field) {
        VisitCopyOnly(name, &field, FieldKindOf<T>());
    }
    /// Content may carry it for the tools that made it; the program has no use for it.
    virtual void Accept(std::string_view /*name*/) {}
    /// An operation that control events in content and messages by name may call.
    template <class T>
    void Operation(std::string_view name, T* self, void (T::*operation)()) {
        if (WantsOperation(name)) FoundOperation([=](const Value&) { (self->*operation)(); });
    }
    template <class T, class Argument>
    void Operation(std::string_view name, T* self, void (T::*operation)(Argument)) {
        if (WantsOperation(name)) {
            FoundOperation(
                [=](const Value& value) { (self->*operation)(value.Get<std::remove_cvref_t<Argument>>()); });
        }
    }
    void Operation(std::string_view name, void (*operation)()) {
        if (WantsOperation(name)) FoundOperation([=](const Value&) { operation(); });
    }

protected:
    virtual void Visit(std::string_view name, void* field, const FieldKind& kind) = 0;
    virtual void VisitCopyOnly(std::string_view, void*, const FieldKind&) {}
    virtual bool WantsOperation(std::string_view) { return false; }
    virtual void FoundOperation(std::function<void(const Value&)>) {}
};

template <class T>
concept RecordWithFields = requires(T& record, FieldVisitor& visitor) {
    record.Fields(visitor);
};

namespace FieldReading {

bool Bool(const Value& value);
double Number(const Value& value);
const std::string& Text(const Value& value);
const List& ListOf(const Value& value);
/// Up to four numbers, for vectors and colours.
void Numbers(const Value& value, std::span<float> numbers, std::size_t least);
/// Index of the name, letter case ignored, or a FormatError that lists none of them.
std::size_t NameIndex(const std::string& name, std::size_t count,
                      const std::function<std::string_view(std::size_t)>& nameAt);
/// Reads a table into a record and complains about names that the record doesn't have.
void Record(const Value& value, const std::function<void(FieldVisitor&)>& fields, FieldReader& reader);
void CopyRecord(const std::function<void(FieldVisitor&)>& to, const std::function<void(FieldVisitor&)>& from,
                const FieldCopier& copier);
Component* FirstComponent(Object& sceneObject, bool (*matches)(Component&));
/// The object itself or, where a component is asked for, the one on the object that was found.
template <class T>
T* Resolve(Object& found) {
    if (T* target = dynamic_cast<T*>(&found)) return target;
    return dynamic_cast<T*>(
        FirstComponent(found, [](Component& component) { return dynamic_cast<T*>(&component) != nullptr; }));
}

}  // namespace FieldReading

/// How one type of field is read, copied and driven. Further types specialise this beside their definition.
template <class T>
struct FieldTraits;

template <class T>
requires std::is_arithmetic_v<T>
struct FieldTraits<T> {
    static void Read(T& field, const Value& value, FieldReader&) {
        if constexpr (std::is_same_v<T, bool>)
            field = FieldReading::Bool(value);
        else
            field = static_cast<T>(FieldReading::Number(value));
    }
    static void SetNumber(T& field, float number) {
        if constexpr (std::is_same_v<T, bool>)
            field = number >= 0.5f;
        else
            field = static_cast<T>(number);
    }
    static float GetNumber(const T& field) { return static_cast<float>(field); }
};

template <>
struct FieldTraits<std::string> {
    static void Read(std::string& field, const Value& value, FieldReader&) {
        field = FieldReading::Text(value);
    }
};

template <>
struct FieldTraits<Value> {
    static void Read(Value& field, const Value& value, FieldReader&) { field = value; }
};

template <>
struct FieldTraits<Vector2> {
    static void Read(Vector2& field, const Value& value, FieldReader&) {
        float n[2];
        FieldReading::Numbers(value, n, 2);
        field = {n[0], n[1]};
    }
};

template <>
struct FieldTraits<Vector3> {
    static void Read(Vector3& field, const Value& value, FieldReader&) {
        float n[3] = {};
        FieldReading::Numbers(value, n, 2);
        field = {n[0], n[1], n[2]};
    }
};

template <>
struct FieldTraits<Quaternion> {
    static void Read(Quaternion& field, const Value& value, FieldReader&) {
        float n[3];
        FieldReading::Numbers(value, n, 3);
        field = Quaternion::FromEuler({n[0], n[1], n[2]});
    }
};

template <>
struct FieldTraits<Rect> {
    static void Read(Rect& field, const Value& value, FieldReader&) {
        float n[4];
        FieldReading::Numbers(value, n, 4);
        field = {n[0], n[1], n[2], n[3]};
    }
};

template <>
struct FieldTraits<Color> {
    static void Read(Color& field, const Value& value, FieldReader&) {
        float n[4] = {0, 0, 0, 1};
        FieldReading::Numbers(value, n, 3);
        field = {n[0], n[1], n[2], n[3]};
    }
};

template <>
struct FieldTraits<Color32> {
    static void Read(Color32& field, const Value& value, FieldReader& reader) {
        Color color;
        FieldTraits<Color>::Read(color, value, reader);
        field = Color32(color);
    }
};

/// By name, by number, or as a list of names whose bits are joined.
template <NamedEnum E>
struct FieldTraits<E> {
    static void Read(E& field, const Value& value, FieldReader& reader) {
        constexpr auto names = EnumNames(E{});
        if (value.IsNumber()) {
            field = static_cast<E>(static_cast<std::underlying_type_t<E>>(value.AsNumber()));
        } else if (auto list = value.As<ListPtr>()) {
            std::underlying_type_t<E> bits = 0;
            for (const Value& element : **list) {
                E one{};
                Read(one, element, reader);
                bits |= static_cast<std::underlying_type_t<E>>(one);
            }
            field = static_cast<E>(bits);
        } else {
            field =
                names[FieldReading::NameIndex(FieldReading::Text(value), names.size(), [&](std::size_t i) {
                    return names[i].name;
                })].value;
        }
    }
    static void SetNumber(E& field, float number) { field = static_cast<E>(static_cast<int>(number)); }
    static float GetNumber(const E& field) { return static_cast<float>(field); }
};

template <class T>
struct FieldTraits<std::optional<T>> {
    static void Read(std::optional<T>& field, const Value& value, FieldReader& reader) {
        if (value.IsNone())
            field.reset();
        else
            FieldTraits<T>::Read(field.emplace(), value, reader);
    }
};

template <class T>
struct FieldTraits<std::vector<T>> {
    static_assert(!std::is_same_v<T, bool>, "its elements have no address");

    static void Read(std::vector<T>& field, const Value& value, FieldReader& reader) {
        const List& list = FieldReading::ListOf(value);
        field = std::vector<T>(list.size());
        for (std::size_t i = 0; i < list.size(); ++i) FieldTraits<T>::Read(field[i], list[i], reader);
    }
    static void Copy(std::vector<T>& to, const std::vector<T>& from, const FieldCopier& copier) {
        to = std::vector<T>(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) FieldKindOf<T>().copy(&to[i], &from[i], copier);
    }
};

template <class T>
struct FieldTraits<Ref<T>> {
    static void Read(Ref<T>& field, const Value& value, FieldReader& reader) {
        field = nullptr;
        if (value.IsNone()) return;
        const std::string& reference = FieldReading::Text(value);
        reader.Refer(reference, [&field, &reader, reference](Object& found) {
            field = FieldReading::Resolve<T>(found);
            if (!field) reader.Complain("\"" + reference + "\" has no component of the type asked for");
        });
    }
    static void Copy(Ref<T>& to, const Ref<T>& from, const FieldCopier& copier) {
        T* target = from.Get();
        to = target ? dynamic_cast<T*>(copier.CounterpartOf(dynamic_cast<Object*>(target))) : nullptr;
    }
};

template <class T>
struct FieldTraits<std::shared_ptr<T>> {
    static void Read(std::shared_ptr<T>& field, const Value& value, FieldReader& reader) {
        field = nullptr;
        if (value.IsNone()) return;
        const std::string& path = FieldReading::Text(value);
        field = std::static_pointer_cast<T>(reader.LoadResource(typeid(T), path));
        if (!field) reader.Complain("there is no such resource: \"" + path + "\"");
    }
};

/// Subscriptions belong to the object that made them: a copy starts without any.
template <class... Args>
struct FieldTraits<Event<Args...>>;

template <RecordWithFields T>
requires(!std::derived_from<T, Object>) struct FieldTraits<T> {
    static void Read(T& field, const Value& value, FieldReader& reader) {
        FieldReading::Record(
            value, [&](FieldVisitor& visitor) { field.Fields(visitor); }, reader);
    }
    static void Copy(T& to, const T& from, const FieldCopier& copier) {
        FieldReading::CopyRecord([&](FieldVisitor& visitor) { to.Fields(visitor); },
                                 [&](FieldVisitor& visitor) { const_cast<T&>(from).Fields(visitor); },
                                 copier);
    }
};

template <class T>
const FieldKind& FieldKindOf() {
    using Traits = FieldTraits<T>;
    static constexpr FieldKind kind = [] {
        FieldKind k{};
        k.read = [](void* field, const Value& value, FieldReader& reader) {
            Traits::Read(*static_cast<T*>(field), value, reader);
        };
        k.copy = [](void* to, const void* from, const FieldCopier& copier) {
            if constexpr (requires { &Traits::Copy; }) {
                Traits::Copy(*static_cast<T*>(to), *static_cast<const T*>(from), copier);
            } else {
                (void)copier;
                *static_cast<T*>(to) = *static_cast<const T*>(from);
            }
        };
        if constexpr (requires { &Traits::SetNumber; }) {
            k.setNumber = [](void* field, float number) {
                Traits::SetNumber(*static_cast<T*>(field), number);
            };
            k.getNumber = [](const void* field) { return Traits::GetNumber(*static_cast<const T*>(field)); };
        }
        return k;
    }();
    return kind;
}

}  // namespace Engine
