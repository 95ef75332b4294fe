/*
 * Moves punctuation away from the starts of lines by inserting line feeds earlier in the text.
 * FormatText brings the canvas up to date, then alternates between asking for the line starts and
 * letting GenerateText correct them, because each inserted feed can change how the rest wraps. It
 * ends with the first pass that inserts nothing. All places are byte offsets into UTF-8 text.
 */
#include "flow_ui/widgets/TextLineBreakFormatter.h"

#include <algorithm>

#include "engine/canvas/CanvasUpdates.h"
#include "engine/culture/Unicode.h"

namespace Vexly::UI {

namespace {

constexpr std::u32string_view AvoidAtStartOfLine =
    U"\uFF0C,\u3002\uFF01\uFF1F\uFF1A;"
    U"\u300D\u300F\uFF3D\uFF5D\uFF1E\u300B\u3009\uFF0D\u22EF\uFF09\uFF08\u3001";

bool MayBegin(std::string_view content, std::size_t place) {
    return AvoidAtStartOfLine.find(Engine::Unicode::Next(content, place)) == AvoidAtStartOfLine.npos;
}

// Steps back over continuation bytes to the first byte of a character: from 9, behind a character
// of three bytes, to 6. The place must be above 0, or the unsigned value would wrap round.
std::size_t CharacterBefore(std::string_view content, std::size_t place) {
    do --place;
    while (place > 0 && (static_cast<unsigned char>(content[place]) & 0xC0) == 0x80);
    return place;
}

/// The nearest place in front of the line's end where the next line may begin; the end itself when there is
/// none. The line keeps its first character.
std::size_t FindNextMostValidIndex(std::string_view content, std::size_t lineStart, std::size_t lineEnd) {
    for (std::size_t place = lineEnd; place > lineStart;) {
        place = CharacterBefore(content, place);
        if (place > lineStart && MayBegin(content, place)) return place;
    }
    return lineEnd;
}

}  // namespace

bool TextLineBreakFormatter::GenerateText(const std::vector<std::size_t>& lineStarts, std::string& content) {
    std::size_t inserted = 0;
    for (std::size_t line = 1; line < lineStarts.size(); ++line) {
        // The starts were measured before this pass changed the text: after two insertions, a line
        // that began at 40 begins at 42.
        std::size_t start = lineStarts[line] + inserted;
        // A line behind a line feed stays as it is, so feeds from earlier passes are not moved
        // again.
        if (start >= content.size() || content[start - 1] == '\n' || MayBegin(content, start)) continue;
        std::size_t place = FindNextMostValidIndex(content, lineStarts[line - 1] + inserted, start);
        // No better place was found, so the line keeps its start and does not count as a change.
        if (place == start) continue;
        content.insert(place, 1, '\n');
        ++inserted;
    }
    return inserted == 0;
}

void TextLineBreakFormatter::FormatText(Engine::CanvasText& text) {
    Engine::CanvasUpdates::Run();
    std::string content = text.GetText();
    while (!GenerateText(text.FindLineStarts(), content)) text.SetText(content);
}

}  // namespace Vexly::UI
