#pragma once

#include <vector>

#include "engine/canvas/CanvasGraphic.h"
#include "engine/drawing/Camera.h"

namespace Engine {

class CanvasMask;

/// World: the canvas stands where its object stands. Camera: it also fills what its camera sees.
enum class CanvasRenderMode { World, Camera };
constexpr auto EnumNames(CanvasRenderMode) {
    return std::to_array<EnumName<CanvasRenderMode>>(
        {{CanvasRenderMode::World, "World"}, {CanvasRenderMode::Camera, "Camera"}});
}

/// Lays out the rectangles below it and draws its graphics as one thing: the later in the tree, the further
/// in front. Its object carries a rectangle, too. A canvas inside another is part of that one.
class UICanvas : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnCreated() override { GetObject().GetOrAdd<Rectangle>(); }
    void OnEnabled() override;
    void OnDisabled() override;

    void SetRenderMode(CanvasRenderMode mode);
    /// The main one unless set.
    Camera* GetWorldCamera() const { return _worldCamera ? _worldCamera.Get() : Camera::GetMain(); }
    void SetWorldCamera(Camera* camera);

    /// In drawing order, as of the last layout.
    const std::vector<Ref<CanvasGraphic>>& GetGraphics() const { return _graphics; }

    /// Where a place on the screen lies in an object's own space, or none when the camera looks along it.
    std::optional<Vector2> FindOnPlane(const Transform& transform, Vector2 screenPosition) const;

    void MarkForLayout() { _isMarked = true; }

    /// The outermost canvas around an object, or none.
    static UICanvas* FindFor(const SceneObject& object);
    static const std::vector<UICanvas*>& GetRunning();
    /// Lays out the canvases that are marked. CanvasUpdates does this once a frame.
    static void LayOutMarked();

private:
    void FollowCamera();
    void LayOut();
    void NumberGraphics();
    void Number(SceneObject& object, const std::shared_ptr<Clipping>& clipping);

    CanvasRenderMode _renderMode = CanvasRenderMode::World;
    Ref<Camera> _worldCamera;
    std::vector<Ref<CanvasGraphic>> _graphics;
    std::vector<Ref<CanvasMask>> _masks;
    int _number = 0;
    unsigned _treeVersion = 0;
    bool _isMarked = true;
};

}  // namespace Engine
