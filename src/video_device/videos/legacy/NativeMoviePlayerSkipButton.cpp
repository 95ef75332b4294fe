/*
 * Swaps a button's picture when it is pressed and released, and can put the button back in its
 * first place. Place and scale are recorded on creation, so a reset makes sense only after that.
 */
#include "video_device/videos/legacy/NativeMoviePlayerSkipButton.h"

#include <utility>

namespace Vexly::Videos::Legacy {

void NativeMoviePlayerSkipButton::OnCreated() {
    UIButton::OnCreated();
    _initialPosition = GetTransform().GetLocalPosition();
    _initialScale = GetTransform().GetLocalScale();
}

void NativeMoviePlayerSkipButton::OnFirstFrame() {
    UIButton::OnFirstFrame();
    _idleTexture = LoadTexture(IdleTexture);
    _pushedTexture = LoadTexture(PushedTexture);
    _renderer = GetObject().Get<Engine::Renderer>();
    // The button gets a new material, so that changing its picture doesn't change other objects.
    if (_renderer)
        _renderer->SetSharedMaterial(std::make_shared<Engine::Material>(Engine::Shader::Find(Shader)));
    SetTexture(_idleTexture);
}

void NativeMoviePlayerSkipButton::Init(bool isButtonVisible) {
    // This can run before the first frame, when the renderer hasn't been looked up yet.
    if (!_renderer) _renderer = GetObject().Get<Engine::Renderer>();
    GetTransform().SetLocalPosition(_initialPosition);
    GetTransform().SetLocalScale(_initialScale);
    GetObject().SetActive(isButtonVisible);
}

void NativeMoviePlayerSkipButton::SetTexture(const Texture& texture) {
    if (_renderer) _renderer->GetMaterial()->SetMainTexture(texture);
}

bool NativeMoviePlayerSkipButton::OnButtonDown() {
    // The exchange returns the old state, so repeated presses set the picture only once.
    if (!std::exchange(_isButtonDown, true)) SetTexture(_pushedTexture);
    return UIButton::OnButtonDown();
}

void NativeMoviePlayerSkipButton::OnButtonUp() {
    UIButton::OnButtonUp();
    if (std::exchange(_isButtonDown, false)) SetTexture(_idleTexture);
}

}  // namespace Vexly::Videos::Legacy
