/*
 * Fits the place where a video is shown to the size of its pictures. Resize gives the source size
 * and the target's present size to a scaling method, and each kind of target applies the result in
 * its own way: to a camera's orthographic size, a new texture or a transform's scale. Configure is
 * separate and tells the player how and where to draw. A target with nothing behind it reports (0,
 * 0) and ignores a new size.
 */
#include "video_device/videos/output/VideoTarget.h"

#include <algorithm>
#include <cmath>

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Videos::Output::Video {

using Engine::Vector2;
using Engine::VideoRenderMode;

namespace {

bool IsSize(Vector2 size) {
    return std::isfinite(size.x) && std::isfinite(size.y) && size.x > 0 && size.y > 0;
}

}  // namespace

void VideoTarget::Resize(Vector2 sourceSize, Engine::VideoAspect aspectRatio) {
    AspectRatio = aspectRatio;
    Size = sourceSize;
    auto method = Engine::ScalingMethods::GetMethod(aspectRatio);
    Vector2 scaled = method ? method(sourceSize, GetTargetSize()) : Vector2();
    // A missing method leaves (0, 0), and scaling against an empty target could give infinity or
    // NaN. Such results stop here, and the target keeps the size it has.
    if (IsSize(scaled)) SetScaledSize(scaled);
}

void CameraVideoTarget::Fields(Engine::FieldVisitor& f) {
    f("_camera", _camera);
    f("_cameraAlpha", _cameraAlpha);
    f("_cameraPlane", _cameraPlane);
}

Engine::Camera* CameraVideoTarget::GetCamera() const {
    // Once there is a camera manager, its answer counts and the _camera field is no fallback.
    return Cameras::CameraManager::IsInstanceNull() ? _camera.Get() : Cameras::CameraManager::FindGUICamera();
}

void CameraVideoTarget::Configure(Engine::VideoPlayer& player) {
    bool isNear = _cameraPlane == CameraPlane::NearClip;
    player.RenderMode = isNear ? VideoRenderMode::CameraNearPlane : VideoRenderMode::CameraFarPlane;
    player.TargetCamera = GetCamera();
    player.TargetCameraAlpha = _cameraAlpha;
}

Vector2 CameraVideoTarget::GetTargetSize() const {
    return _camera ? Vector2{2, 1} * _camera->GetOrthographicSize() : Vector2();
}

void CameraVideoTarget::SetScaledSize(Vector2 size) {
    if (_camera) _camera->SetOrthographicSize(size.y);
}

void RenderTextureVideoTarget::Fields(Engine::FieldVisitor& f) {
    f("_texture", _texture);
}

void RenderTextureVideoTarget::SetTargetTexture(std::shared_ptr<Engine::RenderTexture> texture) {
    _texture = std::move(texture);
    NotifyModified();
}

void RenderTextureVideoTarget::Configure(Engine::VideoPlayer& player) {
    player.RenderMode = VideoRenderMode::RenderTexture;
    player.TargetTexture = _texture;
}

Vector2 RenderTextureVideoTarget::GetTargetSize() const {
    if (!_texture) return {};
    return {static_cast<float>(_texture->GetWidth()), static_cast<float>(_texture->GetHeight())};
}

void RenderTextureVideoTarget::SetScaledSize(Vector2 size) {
    if (!_texture) return;
    auto toPixels = [](float length) {
        // The limits come before the cast, because converting a float beyond the range of int is
        // undefined. The cast drops the fraction: 640.7 gives 640, while 0.4 was already raised to
        // 1.
        return static_cast<int>(std::clamp(length, 1.0f, static_cast<float>(Engine::LargestImageSide)));
    };
    int width = toPixels(size.x);
    int height = toPixels(size.y);
    // SetTargetTexture raises Modified, so a texture that already has this size is kept and no
    // listener is called.
    if (width != _texture->GetWidth() || height != _texture->GetHeight())
        SetTargetTexture(std::make_shared<Engine::RenderTexture>(width, height));
}

void RendererVideoTarget::Fields(Engine::FieldVisitor& f) {
    f("Renderer", _renderer);
    f("_propertyName", _propertyName);
}

void RendererVideoTarget::Configure(Engine::VideoPlayer& player) {
    player.RenderMode = VideoRenderMode::MaterialOverride;
    player.TargetRenderer = _renderer;
    player.TargetProperty = _propertyName;
}

Vector2 MeshRendererVideoTarget::GetTargetSize() const {
    return GetRenderer() ? GetRenderer()->GetTransform().GetLocalScale().XY() : Vector2();
}

void MeshRendererVideoTarget::SetScaledSize(Vector2 size) {
    if (!GetRenderer()) return;
    Engine::Transform& transform = GetRenderer()->GetTransform();
    // The depth is kept. GetTargetSize reads this same scale, so the next Resize measures against
    // what was set here.
    transform.SetLocalScale({size.x, size.y, transform.GetLocalScale().z});
}

Engine::Rectangle* SpriteRendererVideoTarget::GetRectangle() const {
    return GetRenderer() ? GetRenderer()->GetObject().Get<Engine::Rectangle>() : nullptr;
}

Vector2 SpriteRendererVideoTarget::GetTargetSize() const {
    return GetRectangle() ? GetRectangle()->GetSize() : Vector2();
}

// OnCreated passes (0, 0) straight to this method, past the check in Resize; that is how the
// sprite starts out unseen.
void SpriteRendererVideoTarget::SetScaledSize(Vector2 size) {
    if (GetRectangle()) GetRectangle()->GetTransform().SetLocalScale({size.x, size.y, 0});
}

}  // namespace Vexly::Videos::Output::Video
