#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Characters of UTF-8 texts. Whatever is broken reads as U+FFFD, the replacement character.
namespace Unicode {

inline constexpr char32_t Replacement = 0xFFFD;

/// The code point that begins at `index`, which moves behind it.
char32_t Next(std::string_view text, std::size_t& index);
void Append(std::string& text, char32_t codePoint);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view codePoints);
/// For documents and rules that count in UTF-16 units.
std::u16string ToUtf16(std::string_view text);

/// The same in every culture.
char32_t ToUpper(char32_t codePoint);
char32_t ToLower(char32_t codePoint);
bool IsLetter(char32_t codePoint);
bool IsBlank(char32_t codePoint);
std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
/// Without blanks at both ends.
std::string_view Trim(std::string_view text);
/// What stands between the separators. One at the end of the text is followed by nothing.
std::vector<std::string> Split(const std::string& text, char separator);
/// Where a line may end: the places behind blanks, between ideographs, and between the words of scripts that
/// write none. Line feeds are among them.
std::vector<std::size_t> FindLineBreaks(std::string_view text);
/// Only A to Z equal a to z: for names in markup and documents.
bool EqualIgnoringCase(std::string_view a, std::string_view b);

}  // namespace Unicode

}  // namespace Engine
