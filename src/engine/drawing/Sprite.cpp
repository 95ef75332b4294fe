/*
 * Turns a part of a texture into a mesh of two triangles, sized in units around the pivot, which
 * SpriteRenderer shows. Positions and uvs list their corners in the same order, clockwise from the
 * bottom left, as the shaders take clockwise faces for front ones.
 */
#include "engine/drawing/Sprite.h"

namespace Engine {

namespace {

Rect WholeOf(const Texture& texture) {
    return {0, 0, static_cast<float>(texture.GetWidth()), static_cast<float>(texture.GetHeight())};
}

}  // namespace

Sprite::Sprite(std::shared_ptr<const Texture> texture, float pixelsPerUnit)
    : Sprite(texture, WholeOf(*texture), {0.5f, 0.5f}, pixelsPerUnit) {}

// _name must stay declared before _texture, as it reads the argument before the move empties it.
Sprite::Sprite(std::shared_ptr<const Texture> texture, Rect part, Vector2 pivot, float pixelsPerUnit)
    : _name(texture->GetName()), _texture(std::move(texture)), _part(part) {
    // 64 pixels at 100 to a unit and a pivot of 0.5 reach from -0.32 to 0.32.
    float left = -part.width * pivot.x / pixelsPerUnit;
    float bottom = -part.height * pivot.y / pixelsPerUnit;
    float right = left + part.width / pixelsPerUnit;
    float top = bottom + part.height / pixelsPerUnit;
    _mesh.SetVertices({{left, bottom}, {left, top}, {right, top}, {right, bottom}});

    Rect whole = WholeOf(*_texture);
    float u = part.x / whole.width;
    float v = part.y / whole.height;
    float endU = (part.x + part.width) / whole.width;
    float endV = (part.y + part.height) / whole.height;
    _mesh.SetUvs({{u, v}, {u, endV}, {endU, endV}, {endU, v}});
    _mesh.SetTriangles({0, 1, 2, 0, 2, 3});
}

SpriteRenderer::SpriteRenderer() {
    SetSharedMaterial(Material::GetPlain());
}

void SpriteRenderer::Fields(FieldVisitor& f) {
    Renderer::Fields(f);
    f("sprite", _sprite);
    f("color", _color);
}

}  // namespace Engine
