/*
 * Breaks a text into lines and shrinks it towards the size of a box, measuring through callbacks.
 * FitText calls FormatMultiline, which cuts the text at line feeds and passes each paragraph
 * through SplitLines and JoinLines. Widths depend on the character size, so each smaller size in
 * the multiline loop means breaking the text again.
 */
#include "touch_ui/text/TextFitting.h"

#include <algorithm>

#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::UI::Components::Text {

namespace {

void Check(float lineWidth, const LocalizedTextUtility::WidthCalculator& widthCalculator) {
    if (!widthCalculator) throw Engine::ArgumentNullError("widthCalculator");
    if (lineWidth < 0) throw Engine::ArgumentError("A line can't be narrower than nothing");
}

// The separator must not be empty, or the loop would never advance. Even an empty text gives one
// part, and neighbouring separators give empty parts. The parts are views into the caller's text.
std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(separator)) != text.npos;
         text.remove_prefix(end + separator.size()))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

std::vector<std::string_view> FindWords(std::string_view text) {
    std::vector<std::string_view> words;
    for (std::string_view part : Split(text, LocalizedTextUtility::Space)) {
        for (std::string_view piece : Split(part, LocalizedTextUtility::ZeroWidthSpace)) {
            std::string_view word = Engine::Unicode::Trim(piece);
            // Dropping empty pieces makes a run of blanks count as one break.
            if (!word.empty()) words.push_back(word);
        }
    }
    return words;
}

}  // namespace

std::string LocalizedTextUtility::GetLocalizedText(std::string_view key, std::string defaultValue) {
    return Localization::Services::ILocalizationService::GetActiveText(key, std::move(defaultValue));
}

std::string LocalizedTextUtility::FormatMultiline(std::string_view text, float lineWidth,
                                                  const WidthCalculator& widthCalculator) {
    Check(lineWidth, widthCalculator);
    std::string result;
    for (std::string_view paragraph : Split(text, "\n"))
        result += JoinLines(SplitLines(paragraph, lineWidth, widthCalculator)) + "\n";
    // Split gives at least one paragraph, so there is a last line feed to take off.
    result.pop_back();
    return result;
}

std::vector<std::string> LocalizedTextUtility::SplitLines(std::string_view text, float lineWidth,
                                                          const WidthCalculator& widthCalculator) {
    Check(lineWidth, widthCalculator);
    std::vector<std::string> lines;
    float width = 0;
    for (std::string_view word : FindWords(text)) {
        // The blank behind the word counts, too. With a line width of 10 and three words of 4,
        // blank included, the sums are 4, 8 and 12: the third word begins a new line and the sum
        // restarts at 4.
        float wordWidth = widthCalculator(std::string(word) + " ");
        width += wordWidth;
        if (lines.empty() || width >= lineWidth) {
            lines.emplace_back(word);
            width = wordWidth;
        } else {
            lines.back().append(Space).append(word);
        }
    }
    return lines;
}

std::string LocalizedTextUtility::JoinLines(const std::vector<std::string>& value) {
    std::string text;
    for (const std::string& line : value) text += line + "\n";
    return std::string(Engine::Unicode::Trim(text));
}

FittedText FitText(std::string_view text, float characterSize, const TextBox& box,
                   const TextMeasure& measure) {
    float size = characterSize;
    // Holds size by reference, so that each call measures with the size reached by then.
    auto wrap = [&] {
        return LocalizedTextUtility::FormatMultiline(
            text, box.Size.x, [&](std::string_view part) { return measure(part, size).x; });
    };
    std::string wrapped = wrap();
    if (box.IsMultiline) {
        // Without a step above zero the loop could run forever. From size 2 with step 0.5 and
        // minimum 0.02 it tries 1.5, 1, 0.5 and 0.02.
        while (measure(wrapped, size).y > box.Size.y && size > box.CharacterSizeMin &&
               box.CharacterSizeStep > 0) {
            size = std::max(size - box.CharacterSizeStep, box.CharacterSizeMin);
            wrapped = wrap();
        }
    } else {
        std::ranges::replace(wrapped, '\n', ' ');
    }
    float width = measure(wrapped, size).x;
    // What is still too wide, such as one long word, shrinks in proportion and keeps its breaks:
    // size 2 with width 125 in a box of 100 becomes 1.6. The outer min keeps a size that began
    // below the minimum from growing.
    if (width > box.Size.x) size = std::min(size, std::max(size * box.Size.x / width, box.CharacterSizeMin));
    return {wrapped, size};
}

}  // namespace Vexly::UI::Components::Text
