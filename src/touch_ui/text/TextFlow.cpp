/*
 * Turns a marked text into items and gives each a line and a place on it. ParseFlow cuts the text
 * and reads the marks; LayOutFlow feeds the items in order to one FlowWriter, which keeps the
 * state of the current line and shifts it when it ends, if lines are centred. Placed items point
 * into the item list, so that list must outlive the layout.
 */
#include "touch_ui/text/TextFlow.h"

#include <algorithm>

#include "engine/base/Errors.h"

namespace Vexly::UI::Components::Text {

namespace {

using Kind = FlowItem::Kind;

bool TakeMark(std::string_view& word, char mark) {
    if (!word.starts_with(mark)) return false;
    word.remove_prefix(1);
    return true;
}

// The order of the marks matters: ^@Hi is an indented bold Hi, but @^Hi is a bold ^Hi. Whatever
// follows the slash or the digit of an object is dropped.
FlowItem ParseWord(std::string_view word) {
    FlowItem item;
    if (TakeMark(word, '/')) {
        item.Type = Kind::LineBreak;
        return item;
    }
    item.IsIndented = TakeMark(word, '^');
    if (TakeMark(word, '#')) {
        if (word.empty() || word[0] < '0' || word[0] > '9')
            throw Engine::FormatError("Behind # stands the digit of an object");
        item.Type = Kind::Object;
        item.ObjectIndex = word[0] - '0';
        return item;
    }
    if (TakeMark(word, '@')) item.Type = Kind::Bold;
    item.Word = word;
    return item;
}

class FlowWriter {
public:
    FlowWriter(const FlowStyle& style, const std::function<float(const FlowItem&)>& getWidth)
        : _style(style), _getWidth(getWidth) {}

    void Write(const FlowItem& item) {
        if (item.Type == Kind::LineBreak) return BeginLine(0);
        // Set rather than added, so a second ^ on a line moves nothing further.
        if (item.IsIndented) _indentation = 4 * _style.WordSpacing;
        float width = _getWidth(item);
        // With width 100, spacing 5 and 60 used up, a word of 38 would need 103 and goes to the
        // next line.
        if (item.Type != Kind::Object && _indentation + _x + width + _style.WordSpacing > _style.Width)
            BeginLine(_style.LineBreakIndentation);
        float offset = item.Type == Kind::Bold ? _style.BoldOffset : 0;
        float left = _indentation + _x + offset;
        _layout.Items.push_back({&item, _layout.LineCount - 1, left});
        _left = std::min(_left, left);
        _right = std::max(_right, left + width);
        _x += width + _style.WordSpacing + offset;
    }
    FlowLayout Finish() {
        // No BeginLine follows the last line, so it is centred here.
        EndLine();
        return std::move(_layout);
    }

private:
    void BeginLine(float indentation) {
        EndLine();
        ++_layout.LineCount;
        _indentation = indentation;
        _x = 0;
    }
    void EndLine() {
        // In a width of 100, items from 0 to 60 shift by 20. The gap behind the last word isn't
        // counted.
        float shift = (_style.Width - _left - _right) / 2;
        for (std::size_t i = _lineBegin; _style.IsCentered && i < _layout.Items.size(); ++i)
            _layout.Items[i].X += shift;
        _lineBegin = _layout.Items.size();
        _left = _style.Width;
        _right = 0;
    }

    // Must stay declared before _left, whose initializer reads it.
    const FlowStyle& _style;
    const std::function<float(const FlowItem&)>& _getWidth;
    FlowLayout _layout;
    std::size_t _lineBegin = 0;
    float _indentation = 0;
    float _x = 0;
    /// Left and right end of what the current line holds so far.
    float _left = _style.Width;
    float _right = 0;
};

}  // namespace

std::vector<FlowItem> ParseFlow(std::string_view text) {
    std::vector<FlowItem> items;
    // Two blanks in a row give an empty word, which still takes up its gap.
    for (std::size_t end; (end = text.find_first_of(" \n")) != text.npos; text.remove_prefix(end + 1))
        items.push_back(ParseWord(text.substr(0, end)));
    items.push_back(ParseWord(text));
    return items;
}

FlowLayout LayOutFlow(const std::vector<FlowItem>& items, const FlowStyle& style,
                      const std::function<float(const FlowItem&)>& getWidth) {
    FlowWriter writer(style, getWidth);
    for (const FlowItem& item : items) writer.Write(item);
    return writer.Finish();
}

}  // namespace Vexly::UI::Components::Text
