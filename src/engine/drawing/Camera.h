#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/drawing/RenderTexture.h"
#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"
#include "engine/objects/LayerMask.h"

namespace Engine {

/// What a camera wipes away before it draws.
enum class CameraClear { Color = 2, Depth = 3, Nothing = 4 };
constexpr auto EnumNames(CameraClear) {
    return std::to_array<EnumName<CameraClear>>(
        {{CameraClear::Color, "Color"}, {CameraClear::Depth, "Depth"}, {CameraClear::Nothing, "Nothing"}});
}

/// Films what stands before it, along +z, on the screen or on a texture. Its object's scale has no effect.
/// Positions on the screen are in pixels from the bottom left; their z is the distance from the camera's
/// plane.
class Camera : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// The running camera that content marks as the main one.
    static Camera* GetMain();
    /// Running ones, in the order in which they draw.
    static std::vector<Camera*> GetRunning();

    bool IsMain() const { return _isMain; }
    void SetMain(bool isMain) { _isMain = isMain; }
    /// Cameras draw from the lowest to the highest.
    float GetDepth() const { return _depth; }
    void SetDepth(float depth) { _depth = depth; }
    bool IsOrthographic() const { return _isOrthographic; }
    void SetOrthographic(bool isOrthographic) { _isOrthographic = isOrthographic; }
    /// Half the height of what an orthographic camera sees.
    float GetOrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size) { _orthographicSize = size; }
    /// Of a perspective camera: degrees from bottom to top.
    float GetFieldOfView() const { return _fieldOfView; }
    void SetFieldOfView(float degrees) { _fieldOfView = degrees; }
    LayerMask GetCullingMask() const { return _cullingMask; }
    void SetCullingMask(LayerMask mask) { _cullingMask = mask; }
    CameraClear GetClear() const { return _clear; }
    void SetClear(CameraClear clear) { _clear = clear; }
    Color GetBackground() const { return _background; }
    void SetBackground(Color color) { _background = color; }
    /// None for the screen.
    const std::shared_ptr<RenderTexture>& GetTargetTexture() const { return _targetTexture; }
    void SetTargetTexture(std::shared_ptr<RenderTexture> texture) { _targetTexture = std::move(texture); }

    /// The part of the target that it fills, in shares.
    Rect GetViewport() const { return _viewport; }
    void SetViewport(Rect viewport) { _viewport = viewport; }
    Rect GetPixelRect() const;
    /// Width by height of the picture; follows the pixels unless it was set.
    float GetAspect() const;
    void SetAspect(float aspect) { _aspect = aspect; }

    Vector3 ScreenToWorld(Vector3 position) const { return ViewportToWorld(ScreenToViewport(position)); }
    Vector3 WorldToScreen(Vector3 position) const;
    /// In shares of the camera's picture, 0 to 1.
    Vector3 ViewportToWorld(Vector3 position) const;
    Vector3 WorldToViewport(Vector3 position) const;
    Vector3 ScreenToViewport(Vector3 position) const;
    Ray ScreenToRay(Vector2 position) const;

    /// From the world to the graphics card's space.
    Matrix GetViewMatrix() const;
    /// From the camera's own space to the world.
    Matrix GetPlacement() const;
    /// The part of the target that it fills, in whole pixels.
    PixelRect GetBorders() const;
    /// Where a box in the camera's own space may be seen on the target; empty when it is out of view.
    PixelRect FindOnTarget(const Bounds& box) const;
    /// Where it draws now.
    RenderTexture& GetTarget() const;
    /// Draws at once, whether it is running or not, and then calls the listeners beside it.
    void Render();

private:
    /// Half the width and height of what it sees at a distance.
    Vector2 GetReach(float distance) const;

    bool _isMain = false;
    float _depth = 0;
    bool _isOrthographic = true;
    float _orthographicSize = 384;
    float _fieldOfView = 60;
    float _near = 0.1f;
    float _far = 10000;
    LayerMask _cullingMask;
    CameraClear _clear = CameraClear::Color;
    Color _background = Color::Black;
    Rect _viewport{0, 0, 1, 1};
    std::optional<float> _aspect;
    std::shared_ptr<RenderTexture> _targetTexture;
};

/// For components beside a camera.
class CameraListener {
public:
    /// The camera has drawn everything it sees, and further drawing goes where it drew.
    virtual void OnCameraRendered(Camera& camera) = 0;

protected:
    ~CameraListener() = default;
};

}  // namespace Engine
