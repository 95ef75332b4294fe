#include "engine/drawing/CameraDrawing.h"

#include <algorithm>
#include <array>

#include "engine/base/Log.h"
#include "engine/drawing/Backdrop.h"
#include "engine/drawing/CameraView.h"
#include "engine/drawing/ClippedDrawing.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/PictureReading.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

template <class Call>
bool ForListeners(const Camera& camera, Call call) {
    bool hasAny = false;
    for (std::size_t i = 0; i < camera.GetObject().GetComponents().size(); ++i) {
        Component* component = camera.GetObject().GetComponents()[i].get();
        auto* listener = dynamic_cast<CameraListener*>(component);
        if (!listener || !component->IsEnabled()) continue;
        hasAny = true;
        call(*listener, *component);
    }
    return hasAny;
}

bool HasListeners(const Camera& camera) {
    return ForListeners(camera, [](CameraListener&, Component&) {});
}

void ClearFor(const Camera& camera) {
    if (camera.GetClear() == CameraClear::Nothing) return;
    Color color = camera.GetBackground();
    glClearColor(color.r, color.g, color.b, color.a);
    glDepthMask(GL_TRUE);
    bool hasColor = camera.GetClear() == CameraClear::Color;
    glClear(GL_DEPTH_BUFFER_BIT | (hasColor ? GL_COLOR_BUFFER_BIT : 0u));
}

std::array<float, 4> ViewerOf(const Camera& camera) {
    const Transform& transform = camera.GetTransform();
    Vector3 v = camera.IsOrthographic() ? -transform.GetForward() : transform.GetPosition();
    return {v.x, v.y, v.z, camera.IsOrthographic() ? 0.0f : 1.0f};
}

/// Whether a sprite's texels are about as large as the target's pixels, or larger.
bool IsEnlarged(const Camera& camera, const Seen& seen) {
    const Texture* texture = seen.renderer->GetTexture();
    const auto& corners = seen.renderer->GetMesh()->GetVertices();
    const auto& uvs = seen.renderer->GetMesh()->GetUvs();
    if (!texture || !camera.IsOrthographic() || corners.size() != 4 || uvs.size() != 4) return false;
    // Smaller pictures are used from there on.
    constexpr float mostTexels = 1.4f;
    const float pixels = mostTexels * camera.GetPixelRect().height / (2 * camera.GetOrthographicSize());
    auto length = [&](int from, int to) {
        return pixels * (seen.toCamera.Point(corners[to]) - seen.toCamera.Point(corners[from])).Length();
    };
    return (uvs[2].x - uvs[1].x) * static_cast<float>(texture->GetWidth()) <= length(1, 2) &&
           (uvs[1].y - uvs[0].y) * static_cast<float>(texture->GetHeight()) <= length(0, 1);
}

/// Draws what a camera sees, but for what lies outside of this part of the target.
void DrawPart(const CameraView& view, const PixelRect& part) {
    const Camera& camera = *view.camera;
    PixelRect whole = camera.GetBorders();
    PixelRect wanted = part.Inside(whole);
    if (wanted.IsEmpty()) return;
    glViewport(whole.left, whole.bottom, whole.Width(), whole.Height());
    glScissor(wanted.left, wanted.bottom, wanted.Width(), wanted.Height());
    glEnable(GL_SCISSOR_TEST);
    if (!view.isContinued) ClearFor(camera);
    Shader::Setup setup;
    setup.view = camera.GetViewMatrix();
    setup.viewer = ViewerOf(camera);
    ClippedDrawing clipped(camera, setup);
    for (const Seen& seen : view.seen) {
        if (seen.place.Inside(wanted).IsEmpty()) continue;
        clipped.Use(seen.renderer->GetClipping());
        setup.world = seen.renderer->GetTransform().GetMatrix();
        setup.mainTexture = seen.renderer->GetTexture();
        setup.isEnlarged = IsEnlarged(camera, seen);
        setup.tint = seen.renderer->GetTint();
        if (Shader::Bind(*seen.renderer->GetSharedMaterial(), setup)) seen.renderer->GetMesh()->Draw();
    }
    glDisable(GL_SCISSOR_TEST);
}

/// What cameras left on a target, which nobody has drawn on since while it has this version.
struct LeftPicture {
    std::uint64_t version;
    Picture picture;
};

/// Of the last frame.
std::vector<LeftPicture>& LastPictures() {
    static std::vector<LeftPicture> pictures;
    return pictures;
}

Picture FindLast(const RenderTexture& target) {
    auto last = std::ranges::find(LastPictures(), target.GetVersion(), &LeftPicture::version);
    return last == LastPictures().end() ? Picture() : last->picture;
}

bool CoversTarget(const Camera& camera) {
    return camera.GetClear() == CameraClear::Color && camera.GetViewport() == Rect{0, 0, 1, 1};
}

/// Those that draw on the target, without what a later one covers before anybody has seen it.
std::vector<Camera*> FindCamerasOf(const RenderTexture& target, const std::vector<Camera*>& all) {
    std::vector<Camera*> found;
    for (Camera* camera : all) {
        if (&camera->GetTarget() != &target) continue;
        bool isSeenBefore =
            std::ranges::any_of(found, [](const Camera* other) { return HasListeners(*other); });
        if (CoversTarget(*camera) && !isSeenBefore) found.clear();
        found.push_back(camera);
    }
    return found;
}

/// While nobody watches, a picture is drawn where code listens to its cameras, and where the next one won't
/// cover all of it.
bool IsWanted(const RenderTexture& target, const std::vector<Camera*>& all) {
    auto cameras = FindCamerasOf(target, all);
    return Display::IsWatched() || cameras.empty() || !CoversTarget(*cameras.front()) ||
           std::ranges::any_of(cameras, [](const Camera* camera) { return HasListeners(*camera); });
}

/// Where listeners draw, too, anything may happen to cameras and pictures.
void DrawWithListeners(const RenderTexture& target, const std::vector<CameraView>& views) {
    for (const CameraView& view : views) {
        Camera* camera = view.camera.Get();
        if (camera && camera->IsRunning() && &camera->GetTarget() == &target) camera->Render();
    }
}

bool AreAllRead(const std::vector<CameraView>& views) {
    return std::ranges::none_of(views, [](const CameraView& view) {
        return std::ranges::any_of(
            view.seen, [](const Seen& seen) { return PictureReading::IsAwaited(*seen.renderer); });
    });
}

/// Of the screen. Never destroyed: the drawing library may be gone by then.
Backdrop& GetBackdrop() {
    static auto* backdrop = new Backdrop;
    return *backdrop;
}

LeftPicture DrawTarget(RenderTexture& target, const std::vector<Camera*>& all) {
    std::vector<CameraView> views;
    bool hasListeners = false;
    for (Camera* camera : FindCamerasOf(target, all)) {
        views.push_back(LookThrough(*camera));
        hasListeners |= HasListeners(*camera);
    }
    // A new screen is seen when it is complete. Until then the last one stays.
    if (!hasListeners && !AreAllRead(views)) return {target.GetVersion(), FindLast(target)};
    Picture picture = Describe(views);
    std::vector<PixelRect> changes = FindChanges(FindLast(target), picture);
    // What isn't wiped away first would be drawn twice where parts overlap.
    bool isWiped = !views.empty() && CoversTarget(*views.front().camera);
    if (hasListeners || (!changes.empty() && !isWiped))
        DrawWithListeners(target, views);
    else if (!changes.empty() && &target == &Display::GetScreen() && RenderTexture::CanCopyParts())
        GetBackdrop().Draw(target, views, changes);
    else
        for (const PixelRect& part : changes) DrawPart(target, views, part);
    return {target.GetVersion(), std::move(picture)};
}

}  // namespace

void DrawPart(RenderTexture& target, const std::vector<CameraView>& views, const PixelRect& part) {
    RenderTexture::Use use(target, part);
    for (const CameraView& view : views) DrawPart(view, part);
}

void Camera::Render() {
    RenderTexture::Use use(GetTarget());
    DrawPart(LookThrough(*this), GetBorders());
    ForListeners(*this, [&](CameraListener& listener, Component& component) {
        try {
            listener.OnCameraRendered(*this);
        } catch (const std::exception& error) {
            Log::Exception(component.GetType().name + "::OnCameraRendered of \"" + GetName() + "\"", error);
        }
    });
}

void DrawCameras() {
    if (!Display::IsOpen()) return;
    std::vector<Camera*> cameras = Camera::GetRunning();
    std::vector<LeftPicture> pictures;
    // Textures come first, as the cameras of the screen may show them.
    std::vector<std::shared_ptr<RenderTexture>> textures;
    for (Camera* camera : cameras) {
        const auto& texture = camera->GetTargetTexture();
        if (texture && std::ranges::find(textures, texture) == textures.end()) textures.push_back(texture);
    }
    const bool isScreenWanted = IsWanted(Display::GetScreen(), cameras);
    for (const auto& texture : textures) {
        if (isScreenWanted || IsWanted(*texture, cameras)) pictures.push_back(DrawTarget(*texture, cameras));
    }
    if (isScreenWanted) pictures.push_back(DrawTarget(Display::GetScreen(), cameras));
    LastPictures() = std::move(pictures);
}

}  // namespace Engine
