#pragma once

#include <string_view>

#include "engine/culture/Numbers.h"

namespace Vexly::Saving {

/// Numbers that older versions saved as texts may be in the form of the device's language.
template <class T>
T ReadNumber(std::string_view text, T defaultValue) {
    using namespace Engine;
    auto number = Numbers::Parse<T>(text, NumberStyle::Any);
    if (!number) number = Numbers::Parse<T>(text, NumberStyle::Any, Culture::GetCurrent());
    return number.value_or(defaultValue);
}

}  // namespace Vexly::Saving
