/*
 * Escapes text byte by byte, so a character of several UTF-8 bytes becomes several escapes: "é"
 * gives "%C3%A9".
 */
#include "engine/base/Url.h"

#include <fmt/format.h>

namespace Engine {

std::string PercentEncode(std::string_view text) {
    constexpr std::string_view Plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string encoded;
    for (char c : text) {
        if (Plain.find(c) != std::string_view::npos)
            encoded += c;
        else
            encoded += fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
    return encoded;
}

}  // namespace Engine
