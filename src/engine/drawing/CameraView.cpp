/*
 * Lists what a camera sees in drawing order, and sums up such lists as pictures: numbers paired
 * with the places on the target that they stand for. Comparing the pictures of two frames tells
 * the drawing code which parts to draw anew. So whatever alters the pixels has to enter a number,
 * a place or the list itself, or the target keeps its old look.
 */
#include "engine/drawing/CameraView.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/drawing/Clipping.h"
#include "engine/drawing/Mesh.h"

namespace Engine {

namespace {

/// Places that differ by rounding alone are at the same distance; 0.01 is a difference.
constexpr float StepsPerUnit = 1000;

/// One number for everything that the look of something depends on.
class Fingerprint {
public:
    // Takes the raw bytes, so a type with padding could give different numbers for equal values. A
    // pointer counts by its address, not by what it points to.
    template <class T>
    void Add(const T& part) {
        static_assert(sizeof(T) % sizeof(std::uint32_t) == 0);
        std::uint32_t words[sizeof(T) / sizeof(std::uint32_t)];
        std::memcpy(words, &part, sizeof part);
        for (std::uint32_t word : words) _number = Version::Join(_number, word);
    }
    std::uint64_t Get() const { return _number; }

private:
    std::uint64_t _number = 0;
};

void AddClipping(Fingerprint& print, const Clipping* clipping) {
    if (!clipping) return;
    if (clipping->area) print.Add(*clipping->area);
    for (const auto& mask : clipping->masks) {
        if (!mask) continue;
        print.Add(mask->GetTransform().GetMatrix());
        print.Add(mask->GetMesh() ? mask->GetMesh()->GetVersion() : 0);
    }
}

// The culling mask needs no place here, as it decides which renderers LookThrough collects.
std::uint64_t LookOf(const Camera& camera) {
    Fingerprint print;
    print.Add(&camera);
    print.Add(camera.GetViewMatrix());
    print.Add(camera.GetPixelRect());
    print.Add(camera.GetBackground());
    print.Add(camera.GetClear());
    return print.Get();
}

// Expects a mesh and a material, which LookThrough has checked for; only the texture may be
// missing. No camera enters the number, so a renderer has the same one in every view, and Backdrop
// can keep a single entry for it.
std::uint64_t LookOf(const Renderer& renderer) {
    Fingerprint print;
    const Texture* texture = renderer.GetTexture();
    print.Add(&renderer);
    print.Add(renderer.GetTransform().GetMatrix());
    print.Add(renderer.GetTint());
    print.Add(renderer.GetMesh()->GetVersion());
    print.Add(renderer.GetSharedMaterial()->GetVersion());
    print.Add(texture ? texture->GetVersion() : 0);
    AddClipping(print, renderer.GetClipping());
    return print.Get();
}

/// Where a part of the material's main texture may be seen.
PixelRect FindTexels(const Camera& camera, const Seen& seen, const PixelRect& part) {
    const Material& material = *seen.renderer->GetSharedMaterial();
    Vector2 scale = material.GetTextureScale(Shader::MainTexture);
    // The sum below holds only for the standard quad showing the texture at most once. Otherwise
    // the whole place of the renderer counts as changed.
    if (seen.renderer->GetMesh() != Mesh::Quad().get() || scale.x > 1 || scale.y > 1) return seen.place;
    auto texture = material.GetMainTexture();
    float width = static_cast<float>(texture->GetWidth()) * scale.x;
    float height = static_cast<float>(texture->GetHeight()) * scale.y;
    // A texel more on each side, as colours are mixed with those beside them.
    auto place = [](int texel, float size) { return static_cast<float>(texel) / size - 0.5f; };
    // The quad reaches from -0.5 to 0.5. On a texture 256 texels wide at scale 1, an edit from 64
    // to 128 becomes 63 / 256 - 0.5 to 129 / 256 - 0.5, about -0.25 to 0.004.
    Bounds area{{place(part.left - 1, width), place(part.bottom - 1, height)},
                {place(part.right + 1, width), place(part.top + 1, height)}};
    return camera.FindOnTarget(area.Transformed(seen.toCamera)).Inside(seen.place);
}

void Describe(const Camera& camera, const Seen& seen, Picture& picture) {
    picture.push_back({seen.look, seen.place});
    auto texture = seen.renderer->GetSharedMaterial()->GetMainTexture();
    if (!texture) return;
    // Each edit adds an entry of its own, while the entry for the whole renderer keeps its number.
    // A new edit thus changes the picture only where its texels may be seen.
    for (const Texture::Edit& edit : texture->GetEdits())
        picture.push_back({Version::Join(seen.look, edit.number), FindTexels(camera, seen, edit.part)});
}

}  // namespace

CameraView LookThrough(Camera& camera) {
    std::vector<Seen> seen;
    Vector3 position = camera.GetTransform().GetPosition();
    Vector3 forward = camera.GetTransform().GetForward();
    Matrix fromWorld = camera.GetPlacement().Inverse();
    for (const Renderer* renderer : Renderer::GetRunning()) {
        const Material* material = renderer->GetSharedMaterial().get();
        if (!material || !camera.GetCullingMask().Contains(renderer->GetObject().GetLayer())) continue;
        if (!renderer->GetMesh()) continue;
        Matrix toCamera = fromWorld * renderer->GetTransform().GetMatrix();
        PixelRect place = camera.FindOnTarget(renderer->GetMesh()->GetBounds().Transformed(toCamera));
        if (place.IsEmpty()) continue;
        float distance = Dot(renderer->GetDrawingPlace() - position, forward);
        // Nearness is negative so that ascending order draws the furthest first: distances of 12.5
        // and 3 become -12500 and -3000. Distances of 10.0001 and 10.0002 both become -10000 and
        // leave the choice to the sorting order. The size of the list so far serves as age and
        // makes each turn unique, so the sort, which isn't stable, still gives one definite order.
        seen.push_back({renderer, material->GetQueue(), std::lround(-distance * StepsPerUnit),
                        renderer->GetSortingOrder(), seen.size(), place, toCamera, LookOf(*renderer)});
    }
    std::ranges::sort(seen, {}, &Seen::Turn);
    return {camera, std::move(seen)};
}

Picture Describe(const std::vector<CameraView>& views) {
    Picture picture;
    for (const CameraView& view : views) {
        // A continued view wipes nothing, so an entry for its camera would describe a wipe that
        // doesn't happen.
        if (!view.isContinued) picture.push_back({LookOf(*view.camera), view.camera->GetBorders()});
        for (const Seen& seen : view.seen) Describe(*view.camera, seen, picture);
    }
    return picture;
}

}  // namespace Engine
