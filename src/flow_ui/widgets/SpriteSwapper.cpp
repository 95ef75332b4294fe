/*
 * Moves an index through the sprites and shows the one it lands on.
 */
#include "flow_ui/widgets/SpriteSwapper.h"

namespace Vexly::UI::Utilities {

void SpriteSwapper::Fields(Engine::FieldVisitor& f) {
    f("_image", _image);
    f("_sprites", _sprites);
}

void SpriteSwapper::Step(int change) {
    int count = static_cast<int>(_sprites.size());
    if (count == 0) return;
    // Adding count lifts negative remainders: of 3 sprites, one step back from 0 gives -1, then 2.
    _index = ((_index + change) % count + count) % count;
    const auto& sprite = _sprites[static_cast<std::size_t>(_index)];
    if (_image && sprite) _image->SetSprite(sprite);
}

}  // namespace Vexly::UI::Utilities
