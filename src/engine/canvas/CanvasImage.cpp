/*
 * Builds the mesh for a sprite or a plain area, either as one quad or as nine parts whose corners
 * keep their size. GetMesh compares place, sprite and corner size with those last drawn, and
 * rebuilds after a difference. A new sprite also marks the rectangle for layout, since its pixels
 * decide the preferred size.
 */
#include "engine/canvas/CanvasImage.h"

#include <algorithm>

namespace Engine {

namespace {

/// In shares of the texture.
Rect PartOf(const Sprite& sprite) {
    // A sprite 32 wide at x 64, on a texture 256 wide, starts at 0.25 and is 0.125 wide.
    auto width = static_cast<float>(sprite.GetTexture()->GetWidth());
    auto height = static_cast<float>(sprite.GetTexture()->GetHeight());
    const Rect& r = sprite.GetRect();
    return {r.x / width, r.y / height, r.width / width, r.height / height};
}

}  // namespace

CanvasImage::CanvasImage() {
    SetSharedMaterial(Material::GetPlain());
}

void CanvasImage::Fields(FieldVisitor& f) {
    CanvasGraphic::Fields(f);
    f("sprite", _sprite);
    f("preserveAspect", _preservesAspect);
    f("cornerSize", _cornerSize);
}

void CanvasImage::SetSprite(std::shared_ptr<Sprite> sprite) {
    if (sprite == _sprite) return;
    _sprite = std::move(sprite);
    GetRectangle().MarkForLayout();
}

float CanvasImage::GetPreferredSize(Axis axis) const {
    if (!_sprite || _cornerSize > 0) return NoPreference;
    Vector2 native{_sprite->GetRect().width, _sprite->GetRect().height};
    // A sprite of 200 by 100 in a rectangle 100 wide asks for a height of 50; in one 400 wide it
    // stays at 100. The height depends on the current width, so the width has to be settled first.
    if (axis == Axis::Horizontal || !_preservesAspect || native.x <= 0) return Along(native, axis);
    // One that was made narrower needs less height, too.
    return native.y * std::min(1.0f, GetRectangle().GetWidth() / native.x);
}

Rect CanvasImage::GetPlace() const {
    Rect all = GetRectangle().GetRect();
    if (!_sprite || !_preservesAspect || _sprite->GetRect().height <= 0) return all;
    float aspect = _sprite->GetRect().width / _sprite->GetRect().height;
    // In a room of 300 by 100 an aspect of 2 gives 200 by 100, with 50 left free on either side.
    float width = std::min(all.width, all.height * aspect);
    float height = width / aspect;
    return {all.x + (all.width - width) / 2, all.y + (all.height - height) / 2, width, height};
}

const Mesh* CanvasImage::GetMesh() const {
    // Animations write fields without telling.
    Look look{GetPlace(), _sprite, _cornerSize};
    // The empty mesh is asked about first, as the very first look may equal the initial one.
    if (_mesh.GetVertexCount() == 0 || look != _shown) {
        _shown = std::move(look);
        UpdateMesh();
    }
    return &_mesh;
}

void CanvasImage::UpdateMesh() const {
    Rect place = _shown.place;
    Rect part = _sprite ? PartOf(*_sprite) : Rect{0, 0, 1, 1};
    // At most half the shorter side, or the inner lines would cross: in 40 by 20 a corner of 16
    // becomes 10. The inner max keeps the upper limit from falling below 0, which std::clamp
    // doesn't allow.
    float corner = std::clamp(_shown.corner, 0.0f, std::max(0.0f, std::min(place.width, place.height) / 2));
    // Lines from left to right and from bottom to top; without corners the inner ones coincide with the
    // outer.
    const float shares[] = {0, corner > 0 ? 0.5f : 0, corner > 0 ? 0.5f : 1, 1};
    const float across[] = {0, corner, place.width - corner, place.width};
    const float up[] = {0, corner, place.height - corner, place.height};
    std::vector<Vector3> vertices;
    std::vector<Vector2> uvs;
    std::vector<int> triangles;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) {
            int i = static_cast<int>(vertices.size());
            vertices.push_back({place.x + across[column], place.y + up[row]});
            uvs.push_back({part.x + part.width * shares[column], part.y + part.height * shares[row]});
            // A row has four vertices, so i + 4 lies right above i. Without corners the middle
            // cell alone has an area, and it covers the whole place.
            if (row < 3 && column < 3 && (corner > 0 || (row == 1 && column == 1)))
                triangles.insert(triangles.end(), {i, i + 4, i + 5, i, i + 5, i + 1});
        }
    }
    _mesh.SetVertices(std::move(vertices));
    _mesh.SetUvs(std::move(uvs));
    _mesh.SetTriangles(std::move(triangles));
}

}  // namespace Engine
