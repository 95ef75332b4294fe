#pragma once

#include <memory>
#include <string>

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"

namespace Engine {

/// A part of a texture that is shown at a size of its own.
class Sprite {
public:
    static constexpr float DefaultPixelsPerUnit = 100;

    /// The whole texture. The sprite takes its name.
    explicit Sprite(std::shared_ptr<const Texture> texture, float pixelsPerUnit = DefaultPixelsPerUnit);
    /// The part is given in pixels; the pivot, in shares of it, comes to stand on the object's position.
    Sprite(std::shared_ptr<const Texture> texture, Rect part, Vector2 pivot,
           float pixelsPerUnit = DefaultPixelsPerUnit);

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const std::shared_ptr<const Texture>& GetTexture() const { return _texture; }
    const Rect& GetRect() const { return _part; }
    const Mesh& GetMesh() const { return _mesh; }

private:
    std::string _name;
    std::shared_ptr<const Texture> _texture;
    Rect _part;
    Mesh _mesh;
};

/// Shows a sprite. Without a material of its own it shares the plain one of all sprites.
class SpriteRenderer : public Renderer {
public:
    SpriteRenderer();

    void Fields(FieldVisitor& f) override;

    void SetSprite(std::shared_ptr<Sprite> sprite) { _sprite = std::move(sprite); }
    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }

    const Mesh* GetMesh() const override { return _sprite ? &_sprite->GetMesh() : nullptr; }
    const Texture* GetTexture() const override { return _sprite ? _sprite->GetTexture().get() : nullptr; }
    Color GetTint() const override { return _color; }

private:
    std::shared_ptr<Sprite> _sprite;
    Color _color = Color::White;
};

}  // namespace Engine
