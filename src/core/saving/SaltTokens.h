#pragma once

#include <string_view>

/// Values of this build that are mixed into what is saved. Whoever changes them makes every stored secure
/// value unreadable.
namespace Vexly::Saving::SaltTokens {

inline constexpr std::string_view Prefix = "q7Rw2LmZ9xTb4KdV";
inline constexpr std::string_view Suffix = "H3nYc8PfJ5sGu6Ae";

inline constexpr std::string_view EncryptionPrefix = "t4BvX9kMq2WzR7hC";
inline constexpr std::string_view EncryptionSuffix = "N8gLd3FyS6jPa5Eu";

}  // namespace Vexly::Saving::SaltTokens
