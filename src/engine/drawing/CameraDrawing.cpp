#include "engine/drawing/CameraDrawing.h"

#include <algorithm>
#include <cstring>
#include <tuple>

#include "engine/base/Log.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/ClippedDrawing.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

/// A renderer that a camera sees, with its turn.
struct Seen {
    const Renderer* renderer;
    int queue;
    long distance;
    int sortingOrder;
    std::size_t age;

    auto Turn() const { return std::tuple(queue, -distance, sortingOrder, age); }
};

/// Places that differ by rounding alone are at the same distance; 0.01 is a difference.
constexpr float StepsPerUnit = 1000;

/// In drawing order. The list is good until the next call.
const std::vector<Seen>& LookThrough(const Camera& camera) {
    static std::vector<Seen> seen;
    seen.clear();
    Vector3 position = camera.GetTransform().GetPosition();
    Vector3 forward = camera.GetTransform().GetForward();
    for (const Renderer* renderer : Renderer::GetRunning()) {
        const Material* material = renderer->GetSharedMaterial().get();
        if (!material || !camera.GetCullingMask().Contains(renderer->GetObject().GetLayer())) continue;
        if (!renderer->GetMesh()) continue;
        float distance = Dot(renderer->GetDrawingPlace() - position, forward);
        seen.push_back({renderer, material->GetQueue(), std::lround(distance * StepsPerUnit),
                        renderer->GetSortingOrder(), seen.size()});
    }
    std::ranges::sort(seen, {}, &Seen::Turn);
    return seen;
}

/// One number for everything that a picture depends on.
class Fingerprint {
public:
    template <class T>
    void Add(const T& part) {
        static_assert(sizeof(T) % sizeof(std::uint32_t) == 0);
        std::uint32_t words[sizeof(T) / sizeof(std::uint32_t)];
        std::memcpy(words, &part, sizeof part);
        for (std::uint32_t word : words) _number = Version::Join(_number, word);
    }
    std::uint64_t Get() const { return _number; }

private:
    std::uint64_t _number = 0;
};

void AddClipping(Fingerprint& print, const Clipping* clipping) {
    if (!clipping) return;
    if (clipping->area) print.Add(*clipping->area);
    for (const auto& mask : clipping->masks) {
        if (!mask) continue;
        print.Add(mask->GetTransform().GetMatrix());
        print.Add(mask->GetMesh() ? mask->GetMesh()->GetVersion() : 0);
    }
}

void AddPicture(Fingerprint& print, const Camera& camera) {
    print.Add(camera.GetViewMatrix());
    print.Add(camera.GetPixelRect());
    print.Add(camera.GetBackground());
    print.Add(camera.GetClear());
    for (const Seen& seen : LookThrough(camera)) {
        const Texture* texture = seen.renderer->GetTexture();
        print.Add(seen.renderer->GetTransform().GetMatrix());
        print.Add(seen.renderer->GetTint());
        print.Add(seen.renderer->GetMesh()->GetVersion());
        print.Add(seen.renderer->GetSharedMaterial()->GetVersion());
        print.Add(texture ? texture->GetVersion() : 0);
        AddClipping(print, seen.renderer->GetClipping());
    }
}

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

void DrawSeen(const Camera& camera) {
    Shader::Setup setup;
    setup.view = camera.GetViewMatrix();
    setup.viewer = ViewerOf(camera);
    ClippedDrawing clipped(camera, setup);
    for (const Seen& seen : LookThrough(camera)) {
        clipped.Use(seen.renderer->GetClipping());
        setup.world = seen.renderer->GetTransform().GetMatrix();
        setup.mainTexture = seen.renderer->GetTexture();
        setup.tint = seen.renderer->GetTint();
        if (Shader::Bind(*seen.renderer->GetSharedMaterial(), setup)) seen.renderer->GetMesh()->Draw();
    }
}

/// What the last frame's cameras left on each target: their fingerprint joined with the target's version.
std::vector<std::uint64_t>& LastPictures() {
    static std::vector<std::uint64_t> pictures;
    return pictures;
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

/// An unwatched screen is drawn where code listens to its cameras, and where the next picture won't cover all
/// of this one.
bool IsScreenWanted(const std::vector<Camera*>& cameras) {
    auto onScreen = FindCamerasOf(Display::GetScreen(), cameras);
    return Display::IsWatched() || onScreen.empty() || !CoversTarget(*onScreen.front()) ||
           std::ranges::any_of(onScreen, [](const Camera* camera) { return HasListeners(*camera); });
}

std::uint64_t DrawTarget(RenderTexture& target, const std::vector<Camera*>& all) {
    std::vector<Camera*> cameras = FindCamerasOf(target, all);
    Fingerprint print;
    bool hasListeners = false;
    for (Camera* camera : cameras) {
        AddPicture(print, *camera);
        hasListeners |= HasListeners(*camera);
    }
    std::uint64_t picture = Version::Join(print.Get(), target.GetVersion());
    if (!hasListeners && std::ranges::find(LastPictures(), picture) != LastPictures().end()) return picture;

    for (const Ref<Camera>& camera : std::vector<Ref<Camera>>(cameras.begin(), cameras.end())) {
        if (camera && camera->IsRunning() && &camera->GetTarget() == &target) camera->Render();
    }
    return Version::Join(print.Get(), target.GetVersion());
}

}  // namespace

void Camera::Render() {
    RenderTexture::Use use(GetTarget());
    Rect pixels = GetPixelRect();
    auto left = static_cast<GLint>(std::lround(pixels.x));
    auto bottom = static_cast<GLint>(std::lround(pixels.y));
    auto width = static_cast<GLsizei>(std::lround(pixels.x + pixels.width)) - left;
    auto height = static_cast<GLsizei>(std::lround(pixels.y + pixels.height)) - bottom;
    glViewport(left, bottom, width, height);
    glScissor(left, bottom, width, height);
    glEnable(GL_SCISSOR_TEST);
    ClearFor(*this);
    DrawSeen(*this);
    glDisable(GL_SCISSOR_TEST);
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
    std::vector<std::uint64_t> pictures;
    // Textures come first, as the cameras of the screen may show them.
    std::vector<std::shared_ptr<RenderTexture>> textures;
    for (Camera* camera : cameras) {
        const auto& texture = camera->GetTargetTexture();
        if (texture && std::ranges::find(textures, texture) == textures.end()) textures.push_back(texture);
    }
    for (const auto& texture : textures) pictures.push_back(DrawTarget(*texture, cameras));
    if (IsScreenWanted(cameras)) pictures.push_back(DrawTarget(Display::GetScreen(), cameras));
    LastPictures() = std::move(pictures);
    Shader::ReleaseCompiler();
}

}  // namespace Engine
