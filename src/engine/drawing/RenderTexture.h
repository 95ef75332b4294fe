#pragma once

#include "engine/base/Matrix.h"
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
    /// Draws a mesh whose units are this texture's pixels, counted from its bottom left.
    void Draw(const Mesh& mesh, const Material& material);

    /// Directs all drawing here for as long as it exists.
    class Use {
    public:
        explicit Use(RenderTexture& target);
        ~Use();
        Use(const Use&) = delete;
        Use& operator=(const Use&) = delete;

    private:
        int _previousFrame = 0;
        int _previousViewport[4];
    };

    /// Around the place the window gets black.
    void CopyToWindow(const PixelRect& place);

private:
    void Prepare();

    Depth _depth;
    unsigned _frame = 0;
    unsigned _depthBuffer = 0;
};

}  // namespace Engine
