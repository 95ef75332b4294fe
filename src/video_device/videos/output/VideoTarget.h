#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/Rectangle.h"
#include "engine/video/VideoPlayer.h"

namespace Vexly::Videos::Output::Video {

/// Where a video's pictures go. It takes the size that suits them when the first one is there.
class VideoTarget : public Engine::Component {
public:
    Engine::VideoAspect AspectRatio = Engine::VideoAspect::NoScaling;
    /// Of the pictures.
    Engine::Vector2 Size;
    /// Tells the player that settings of this target have changed.
    Engine::Event<VideoTarget&> Modified;

    void Resize(Engine::Vector2 sourceSize, Engine::VideoAspect aspectRatio);
    void NotifyModified() { Modified(*this); }

    /// Lets the player show its pictures here.
    virtual void Configure(Engine::VideoPlayer& player) = 0;
    /// (0, 0) without anything to show them.
    virtual Engine::Vector2 GetTargetSize() const = 0;
    virtual void SetScaledSize(Engine::Vector2 size) = 0;
};

enum class CameraPlane { FarClip, NearClip };
constexpr auto EnumNames(CameraPlane) {
    return std::to_array<Engine::EnumName<CameraPlane>>(
        {{CameraPlane::FarClip, "FarClip"}, {CameraPlane::NearClip, "NearClip"}});
}

/// Behind or before everything that a camera sees.
class CameraVideoTarget : public VideoTarget {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// Where there is a GUI camera, that one.
    Engine::Camera* GetCamera() const;
    float GetTargetCameraAlpha() const { return _cameraAlpha; }
    void Configure(Engine::VideoPlayer& player) override;
    Engine::Vector2 GetTargetSize() const override;
    void SetScaledSize(Engine::Vector2 size) override;

private:
    Engine::Ref<Engine::Camera> _camera;
    float _cameraAlpha = 1;
    CameraPlane _cameraPlane = CameraPlane::FarClip;
};

class RenderTextureVideoTarget : public VideoTarget {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::shared_ptr<Engine::RenderTexture>& GetTargetTexture() const { return _texture; }
    void SetTargetTexture(std::shared_ptr<Engine::RenderTexture> texture);
    void Configure(Engine::VideoPlayer& player) override;
    Engine::Vector2 GetTargetSize() const override;
    /// A texture of another size is another texture.
    void SetScaledSize(Engine::Vector2 size) override;

private:
    std::shared_ptr<Engine::RenderTexture> _texture;
};

/// In a renderer's material.
class RendererVideoTarget : public VideoTarget {
public:
    void Fields(Engine::FieldVisitor& f) override;

    Engine::Renderer* GetRenderer() const { return _renderer.Get(); }
    const std::string& GetTargetMaterialProperty() const { return _propertyName; }
    void SetTargetMaterialProperty(std::string name) { _propertyName = std::move(name); }
    void Configure(Engine::VideoPlayer& player) override;

private:
    Engine::Ref<Engine::Renderer> _renderer;
    std::string _propertyName = std::string(Engine::Shader::MainTexture);
};

class MeshRendererVideoTarget : public RendererVideoTarget {
public:
    Engine::Vector2 GetTargetSize() const override;
    void SetScaledSize(Engine::Vector2 size) override;
};

/// Fills the rectangle beside a sprite renderer. Nothing is seen before the first picture.
class SpriteRendererVideoTarget : public RendererVideoTarget {
public:
    void OnCreated() override { SetScaledSize({}); }
    Engine::Vector2 GetTargetSize() const override;
    void SetScaledSize(Engine::Vector2 size) override;

private:
    Engine::Rectangle* GetRectangle() const;
};

}  // namespace Vexly::Videos::Output::Video
