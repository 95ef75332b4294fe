#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Errors.h"

namespace Vexly::Types {

/// An enumeration whose values are objects that stand for their own names:
///     class eDoor : public TypeSafeEnum<eDoor> {
///     public:
///         using TypeSafeEnum::TypeSafeEnum;
///         static const eDoor OPEN;
///     };
///     inline const eDoor eDoor::OPEN{"OPEN"};
template <class Self>
class TypeSafeEnum {
public:
    explicit TypeSafeEnum(std::string name) : _value(std::move(name)) { GetAll().push_back(this); }
    TypeSafeEnum(const TypeSafeEnum&) = delete;
    TypeSafeEnum& operator=(const TypeSafeEnum&) = delete;

    const std::string& GetValue() const { return _value; }
    operator const std::string&() const { return _value; }
    operator std::string_view() const { return _value; }
    bool operator==(const TypeSafeEnum& other) const { return this == &other; }

    /// None when no value has the name.
    static const Self* TryGetValue(std::string_view text) {
        auto place = std::ranges::find(GetAll(), text, &TypeSafeEnum::_value);
        return place == GetAll().end() ? nullptr : static_cast<const Self*>(*place);
    }
    /// A text that names no value is an InvalidCastError.
    static const Self& FromText(std::string_view text) {
        if (const Self* value = TryGetValue(text)) return *value;
        throw Engine::InvalidCastError("\"" + std::string(text) + "\" is no value of this enumeration");
    }

private:
    static std::vector<const TypeSafeEnum*>& GetAll() {
        static std::vector<const TypeSafeEnum*> all;
        return all;
    }

    std::string _value;
};

}  // namespace Vexly::Types
