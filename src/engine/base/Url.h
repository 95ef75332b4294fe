#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// Makes text safe as a part of an address: everything but ASCII letters, digits and "-._~" becomes "%" and
/// two upper-case hex digits for each byte.
std::string PercentEncode(std::string_view text);

}  // namespace Engine
