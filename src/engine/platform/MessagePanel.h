#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/drawing/Image.h"
#include "engine/drawing/PixelRect.h"
#include "engine/platform/Input.h"
#include "engine/text/TextLayout.h"

namespace Engine {

/// A message above a row of buttons. It is drawn without the graphics card, which may be the reason that the
/// game can't begin. Places are pixels from the bottom left corner.
class MessagePanel {
public:
    MessagePanel(const std::string& text, const std::vector<std::string>& buttons);

    Image Draw() const;

    std::optional<int> FindButton(Vector2 place) const;
    /// The button that is pressed by this key. Others change which one that is.
    std::optional<int> PressKey(Key key);

private:
    struct Button {
        TextLayout text;
        PixelRect place;
    };

    void DrawButton(Image& picture, const Button& button) const;

    TextLayout _text;
    std::vector<Button> _buttons;
    int _selected = 0;
    int _width = 0;
    int _height = 0;
};

}  // namespace Engine
