#include "core/extensions/Convert.h"

#include <cmath>
#include <limits>

#include "engine/culture/Format.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Extensions::Conversion {

using Engine::NumberStyle;
using Engine::Value;
namespace Numbers = Engine::Numbers;
namespace Unicode = Engine::Unicode;

namespace {

template <class Whole>
std::optional<Whole> ToWhole(const Value& value) {
    if (auto text = value.As<std::string>()) return Numbers::Parse<Whole>(*text, NumberStyle::Whole);
    if (auto flag = value.As<bool>()) return *flag ? 1 : 0;
    if (auto same = value.As<Whole>()) return *same;
    if (!value.IsNumber()) return {};
    double rounded = std::nearbyint(value.AsNumber());
    // The first number too large is a power of 2, and exact as a double.
    const double limit = std::ldexp(1.0, std::numeric_limits<Whole>::digits);
    if (rounded >= -limit && rounded < limit) return static_cast<Whole>(rounded);
    return {};
}

}  // namespace

std::optional<bool> ToBool(const Value& value) {
    if (auto flag = value.As<bool>()) return *flag;
    if (value.IsNumber()) return value.AsNumber() != 0;
    auto text = value.As<std::string>();
    if (!text) return {};
    std::string_view word = Unicode::Trim(*text);
    if (Unicode::EqualIgnoringCase(word, "true")) return true;
    if (Unicode::EqualIgnoringCase(word, "false")) return false;
    return {};
}

std::optional<std::int32_t> ToInt(const Value& value) {
    return ToWhole<std::int32_t>(value);
}

std::optional<std::int64_t> ToLong(const Value& value) {
    return ToWhole<std::int64_t>(value);
}

std::optional<double> ToDouble(const Value& value) {
    if (auto text = value.As<std::string>()) return Numbers::Parse<double>(*text, NumberStyle::Decimal);
    if (auto flag = value.As<bool>()) return *flag ? 1 : 0;
    return value.IsNumber() ? std::optional(value.AsNumber()) : std::nullopt;
}

std::optional<std::string> ToText(const Value& value) {
    if (value.GetKind() >= Value::Kind::List) return {};
    return Engine::TextOf(value, Engine::Culture::GetCurrent());
}

}  // namespace Vexly::Extensions::Conversion
