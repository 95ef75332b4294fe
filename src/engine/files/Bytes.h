#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

using Bytes = std::vector<std::uint8_t>;

/// Bytes that somebody else holds, as a buffer or as a text.
class ByteView : public std::span<const std::uint8_t> {
public:
    using span::span;
    ByteView(std::span<const std::uint8_t> bytes) : span(bytes) {}
    ByteView(std::string_view text) : span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()) {}
    ByteView(const std::string& text) : ByteView(std::string_view(text)) {}
    ByteView(const char* text) : ByteView(std::string_view(text)) {}

    std::string_view AsText() const { return {reinterpret_cast<const char*>(data()), size()}; }
};

}  // namespace Engine
