#pragma once

#include <utility>

#include "engine/drawing/Texture.h"

namespace Engine {

class Material;
class Mesh;

/// A texture that can be drawn on. Everything is finished when a call returns; reading the pixels brings back
/// what was drawn.
class RenderTexture : public Texture {
public:
    /// Masks work only on buffered ones.
    enum class Depth { None, Buffered };

    RenderTexture(int width, int height, Depth depth = Depth::None);
    ~RenderTexture() override;

    /// Clears depth, too.
    void Clear(Color color);
    /// Stretches a picture over the whole texture.
    void Copy(const Texture& source);
    /// Whether the next call works here.
    static bool CanCopyParts();
    /// Takes over a part with its depth, from a texture of the same size and kind, in no time.
    void CopyPart(RenderTexture& source, const PixelRect& part);
    /// Draws a mesh whose units are this texture's pixels, counted from its bottom left.
    void Draw(const Mesh& mesh, const Material& material);

    /// Directs all drawing here for as long as it exists.
    class Use {
    public:
        explicit Use(RenderTexture& target) : Use(target, target.GetBorders()) {}
        /// Nothing outside of this part is going to change.
        Use(RenderTexture& target, const PixelRect& part);
        ~Use();
        Use(const Use&) = delete;
        Use& operator=(const Use&) = delete;

    private:
        int _previousFrame = 0;
        int _previousViewport[4];
    };

    PixelRect GetBorders() const { return {0, 0, GetWidth(), GetHeight()}; }
    /// What was drawn on since the last call.
    std::vector<PixelRect> TakeChanges() { return std::exchange(_changes, {}); }
    /// Around the place the window gets black.
    void CopyToWindow(const PixelRect& place);
    /// Writes a part as windows keep their pixels in memory: four bytes for each, blue first, from the top
    /// row on. A row of the window has so many.
    void CopyToMemory(const PixelRect& part, void* pixels, int rowLength);

private:
    void Prepare();

    Depth _depth;
    std::vector<PixelRect> _changes;
    unsigned _frame = 0;
    unsigned _depthBuffer = 0;
};

}  // namespace Engine
