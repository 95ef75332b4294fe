/*
 * Splits dotted text into numbers and joins them again. Parse checks only the single parts and
 * leaves the rules on count and sign to the constructor.
 */
#include "core/projects/Version.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

#include "engine/base/Errors.h"
#include "engine/culture/Numbers.h"

namespace Vexly::Projects {

Version::Version(std::vector<int> numbers) : _numbers(std::move(numbers)) {
    // The size tests come first because std::ranges::min needs at least one element.
    bool isValid = _numbers.size() >= 2 && _numbers.size() <= 4 && std::ranges::min(_numbers) >= 0;
    if (!isValid) throw Engine::FormatError("A version has two to four numbers, none below 0");
}

Version Version::Parse(std::string_view text) {
    std::vector<int> numbers;
    for (auto part : std::views::split(text, '.')) {
        auto number = Engine::Numbers::Parse<int>({part.begin(), part.end()}, Engine::NumberStyle::Whole);
        if (!number) throw Engine::FormatError("\"" + std::string(text) + "\" is no version");
        numbers.push_back(*number);
    }
    // "7" gets this far with one number and is refused by the constructor.
    return Version(std::move(numbers));
}

std::string Version::ToString() const {
    return fmt::format("{}", fmt::join(_numbers, "."));
}

}  // namespace Vexly::Projects
