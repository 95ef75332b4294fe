/*
 * Keeps a list of the enabled canvases, and LayOutMarked brings the outermost ones up to date:
 * each follows its camera, rebuilds its rectangles, then walks its tree to number graphics and
 * collect masks. A layout is due when something marked the canvas or TreeVersion has moved since
 * the last one. Nested canvases are in the list but passed over, as the outer walk covers them.
 */
#include "engine/canvas/UICanvas.h"

#include <algorithm>

#include "engine/canvas/CanvasMask.h"
#include "engine/canvas/Layout.h"
#include "engine/objects/TreeVersion.h"

namespace Engine {

namespace {

/// Of canvases at the same distance, those enabled later lie in front.
constexpr int MostGraphics = 10000;
/// Listeners change what a layout depends on; some of them in circles.
constexpr int MostRounds = 4;

std::vector<UICanvas*>& Running() {
    static std::vector<UICanvas*> running;
    return running;
}

}  // namespace

void UICanvas::Fields(FieldVisitor& f) {
    f("renderMode", _renderMode);
    f("worldCamera", _worldCamera);
}

void UICanvas::OnEnabled() {
    // The list grows only at its end, so its last canvas has the highest number. With 0, 1 and 2
    // running and 1 disabled, the next gets 3.
    _number = Running().empty() ? 0 : Running().back()->_number + 1;
    Running().push_back(this);
    _isMarked = true;
    // What is created below it may ask for sizes at once.
    FollowCamera();
}

void UICanvas::OnDisabled() {
    std::erase(Running(), this);
}

void UICanvas::SetRenderMode(CanvasRenderMode mode) {
    _renderMode = mode;
    FollowCamera();
}

void UICanvas::SetWorldCamera(Camera* camera) {
    _worldCamera = camera;
    FollowCamera();
}

UICanvas* UICanvas::FindFor(const SceneObject& object) {
    UICanvas* outermost = nullptr;
    for (UICanvas* canvas = object.GetAbove<UICanvas>(); canvas;) {
        outermost = canvas;
        const SceneObject* parent = canvas->GetObject().GetParent();
        // The search goes on from the parent, since GetAbove on the canvas's own object would find
        // the same canvas again.
        canvas = parent ? parent->GetAbove<UICanvas>() : nullptr;
    }
    return outermost;
}

std::optional<Vector2> UICanvas::FindOnPlane(const Transform& transform, Vector2 screenPosition) const {
    const Camera* camera = GetWorldCamera();
    if (!camera) return std::nullopt;
    Ray ray = camera->ScreenToRay(screenPosition);
    Vector3 origin = transform.ToLocal(ray.origin);
    Vector3 direction = transform.VectorToLocal(ray.direction);
    if (std::abs(direction.z) < 1e-6f) return std::nullopt;
    // Follows the ray to local z = 0. From (2, 0, -10) in direction (0.5, 0, 1) the quotient is
    // -10, so x is 2 - 0.5 * -10 = 7.
    return (origin - direction * (origin.z / direction.z)).XY();
}

const std::vector<UICanvas*>& UICanvas::GetRunning() {
    return Running();
}

void UICanvas::LayOutMarked() {
    // Works on a copy, since a layout can enable or disable canvases and so change the list; hence
    // the checks for canvases that are gone.
    for (const Ref<UICanvas>& canvas : std::vector<Ref<UICanvas>>(Running().begin(), Running().end())) {
        if (!canvas || !canvas->IsRunning() || FindFor(canvas->GetObject()) != canvas.Get()) continue;
        canvas->FollowCamera();
        if (canvas->_treeVersion != TreeVersion) canvas->_isMarked = true;
        for (int round = 0; canvas && canvas->_isMarked && round < MostRounds; ++round) canvas->LayOut();
        if (!canvas) continue;
        for (const auto& mask : canvas->_masks) {
            if (mask) mask->UpdateClipping();
        }
    }
}

void UICanvas::FollowCamera() {
    const Camera* camera = GetWorldCamera();
    if (_renderMode != CanvasRenderMode::Camera || !camera || !camera->IsOrthographic()) return;
    // The orthographic size is half the height: size 5 and aspect 1.5 give 15 by 10.
    float height = camera->GetOrthographicSize() * 2;
    GetObject().GetOrAdd<Rectangle>().SetSize({height * camera->GetAspect(), height});
    Vector3 place = GetTransform().GetPosition();
    Vector3 seen = camera->GetTransform().GetPosition();
    if (!(place.XY() == seen.XY())) GetTransform().SetPosition({seen.XY(), place.z});
}

void UICanvas::LayOut() {
    // Cleared before the rebuild, so that a mark made during it stays and brings another round.
    _isMarked = false;
    _treeVersion = TreeVersion;
    Layout::RebuildNow(GetObject().GetOrAdd<Rectangle>());
    NumberGraphics();
}

void UICanvas::NumberGraphics() {
    _graphics.clear();
    _masks.clear();
    Number(GetObject(), nullptr);
}

void UICanvas::Number(SceneObject& object, const std::shared_ptr<Clipping>& clipping) {
    CanvasMask* mask = nullptr;
    for (const auto& component : object.GetComponents()) {
        if (!component->IsRunning()) continue;
        if (auto* graphic = dynamic_cast<CanvasGraphic*>(component.get())) {
            graphic->JoinCanvas(*this, clipping);
            // The fourth graphic of canvas number 2 gets 2 * 10000 + 3 = 20003.
            graphic->SetSortingOrder(_number * MostGraphics + static_cast<int>(_graphics.size()));
            _graphics.emplace_back(graphic);
        } else if (auto* found = dynamic_cast<CanvasMask*>(component.get())) {
            mask = found;
        }
    }
    if (mask) _masks.emplace_back(mask);
    // A mask clips only what is below its object; graphics on the object itself keep the outer
    // clipping.
    const auto& below = mask ? mask->ClipWithin(clipping) : clipping;
    for (SceneObject* child : object.GetChildren()) {
        if (child->IsActive()) Number(*child, below);
    }
}

}  // namespace Engine
