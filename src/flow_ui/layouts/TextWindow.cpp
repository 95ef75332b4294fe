/*
 * Passes on a text's preferred sizes and, in the vertical pass, sets its height: with room for 200
 * and a smallest height of 260, it gets 260.
 */
#include "flow_ui/layouts/TextWindow.h"

#include <algorithm>

namespace Vexly::UI::Layouts {

using Engine::Axis;

float TextWindow::GetPreferredSize(Axis axis) const {
    return _text ? _text->GetPreferredSize(axis) : NoPreference;
}

void TextWindow::SetLayout(Axis axis) {
    if (!_text || axis == Axis::Horizontal) return;
    float room = GetObject().GetOrAdd<Engine::Rectangle>().GetHeight();
    _text->GetRectangle().SetHeight(std::max(room, _text->GetSmallestHeight()));
}

}  // namespace Vexly::UI::Layouts
