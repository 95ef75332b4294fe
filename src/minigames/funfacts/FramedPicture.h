#pragma once

#include "engine/drawing/Clipping.h"
#include "engine/drawing/Sprite.h"

namespace Vexly::Gameplay {

/// A picture that is seen within a frame, and not beside it.
class FramedPicture : public Engine::SpriteRenderer {
public:
    void SetFrame(const Engine::Renderer& frame) { m_Frame = frame; }

    const Engine::Clipping* GetClipping() const override {
        if (!m_Frame) return nullptr;
        const Engine::Bounds frame = m_Frame->GetBounds();
        m_Clipping.area = Engine::Bounds::FromCenter(frame.Center(), frame.Size() - FRAME_BORDER * 2);
        return &m_Clipping;
    }

private:
    /// As far as the frame covers the picture, also at its round corners.
    static constexpr Engine::Vector3 FRAME_BORDER{16, 16, 0};

    Engine::Ref<const Engine::Renderer> m_Frame;
    mutable Engine::Clipping m_Clipping;
};

}  // namespace Vexly::Gameplay
