/*
 * Registers the text mesh type and one font loader for four file endings, so content can use them.
 */
#include "engine/text/Text.h"

#include "engine/content/Resources.h"
#include "engine/objects/Types.h"
#include "engine/text/TextMesh.h"

namespace Engine {

void RegisterText() {
    Types::Register<TextMesh>();
    Resources::AddLoader(typeid(Font), {".font", ".ttf", ".otf", ".ttc"}, Fonts::Load);
}

}  // namespace Engine
