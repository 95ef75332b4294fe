#pragma once

#include "engine/drawing/Renderer.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Videos::Legacy {

/// Skips a movie. Its renderer shows one picture at rest and another while it is pressed.
class NativeMoviePlayerSkipButton : public UI::Components::UIButton {
public:
    using Texture = std::shared_ptr<Engine::Texture>;

    static constexpr const char* IdleTexture = "SkipButton_Big";
    static constexpr const char* PushedTexture = "SkipButtonPushed_Big";
    static constexpr const char* Shader = "Unlit/Transparent";

    void OnCreated() override;
    void OnFirstFrame() override;
    bool OnButtonDown() override;
    void OnButtonUp() override;

    /// Where it was at first, and as large.
    void Init(bool isButtonVisible);
    /// None: Android brings no such pictures, so the material shows its colour.
    static Texture LoadTexture(const std::string& /*textureName*/) { return nullptr; }
    void SetTexture(const Texture& texture);

private:
    Engine::Ref<Engine::Renderer> _renderer;
    Texture _idleTexture;
    Texture _pushedTexture;
    bool _isButtonDown = false;
    Engine::Vector3 _initialPosition;
    Engine::Vector3 _initialScale;
};

}  // namespace Vexly::Videos::Legacy
