#pragma once

#include <string>

#include "engine/canvas/CanvasText.h"

namespace Vexly::UI {

/// Breaks lines again where the next one would begin with punctuation that belongs behind a word. For
/// languages without spaces.
class TextLineBreakFormatter {
public:
    /// Puts line feeds into the text until no line of it begins so.
    static void FormatText(Engine::CanvasText& text);

    /// One pass over lines that begin at these places. True when it changed nothing.
    static bool GenerateText(const std::vector<std::size_t>& lineStarts, std::string& content);
};

}  // namespace Vexly::UI
