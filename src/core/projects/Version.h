#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <vector>

namespace Vexly::Projects {

/// Two to four numbers, as in 1.4.2.
class Version {
public:
    Version() = default;
    explicit Version(std::vector<int> numbers);
    /// A text that is no version is a FormatError.
    static Version Parse(std::string_view text);

    std::string ToString() const;
    /// A missing number comes before 0.
    auto operator<=>(const Version&) const = default;

private:
    std::vector<int> _numbers{0, 0};
};

}  // namespace Vexly::Projects
