/*
 * Moves the sample meadow: a globe turns, buttons shrink under a finger and raise an event, and a
 * butterfly flies its path in rounds. The components work independently of each other; speed,
 * event and path come from the content through Fields.
 */
#include "app/samples/Gallery.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/drawing/Camera.h"
#include "engine/frame/Tween.h"
#include "engine/physics/Physics.h"
#include "toolkit/cameras/CameraManager.h"

namespace Gallery {

using namespace Engine;

void GalleryGlobe::Fields(FieldVisitor& f) {
    f("degreesPerSecond", _degreesPerSecond);
}

void GalleryGlobe::OnFrame() {
    // Multiplied by the frame's length, so the speed doesn't depend on the frame rate.
    GetTransform().Rotate({0, 1, 0}, _degreesPerSecond * Time::Delta());
}

void GalleryButton::Fields(FieldVisitor& f) {
    f("tapped", _tapped);
}

void GalleryButton::OnFrame() {
    for (const Touch& touch : Input::GetTouches()) {
        // A negative id means that no finger holds the button. While one does, other fingers are
        // ignored, and only the holder can release it.
        if (_fingerId < 0 && touch.Phase == TouchPhase::Began && IsUnder(touch))
            Press(touch.FingerId);
        else if (_fingerId == touch.FingerId && touch.IsOver())
            Release(touch.Phase == TouchPhase::Ended && IsUnder(touch));
    }
}

bool GalleryButton::IsUnder(const Touch& touch) const {
    const Camera* camera = Camera::GetMain();
    if (!camera) return false;
    auto found = Physics::FindAt(camera->ScreenToWorld(touch.Position).XY(), camera->GetCullingMask());
    // Any collider of this object counts, even if another object's lies there too.
    return std::ranges::any_of(found,
                               [this](Collider* collider) { return &collider->GetObject() == &GetObject(); });
}

void GalleryButton::Press(int fingerId) {
    _fingerId = fingerId;
    // A tween still running from the last release would work against the new scale.
    Tweens::Kill(GetObject());
    Tweens::Scale(GetObject(), {0.9f, 0.9f, 1}, 0.08f);
}

void GalleryButton::Release(bool isInside) {
    _fingerId = -1;
    Tweens::Kill(GetObject());
    Tweens::Scale(GetObject(), {1, 1, 1}, isInside ? 0.7f : 0.15f)
        .SetEase(isInside ? Ease::OutElastic : Ease::OutQuad);
    // Let go outside or broken off, the button only returns to its size.
    if (!isInside) return;
    Log::Message(GetName() + " says hello");
    Raise(_tapped);
}

void GalleryButterfly::Fields(FieldVisitor& f) {
    f("path", _path);
}

void GalleryButterfly::Fly() {
    constexpr float unitsPerSecond = 90;
    if (_path.empty()) return;
    std::vector<Vector3> round = _path;
    // The first point goes last: A, B, C becomes B, C, A, so a round ends at A and the next can
    // begin there. An empty path has no first point to move, hence the check above.
    std::ranges::rotate(round, round.begin() + 1);
    Tweens::MoveAlong(GetObject(), round, Pace::Speed(unitsPerSecond)).SetEase(Ease::Linear).OnDone([this] {
        Fly();
    });
}

void GalleryView::OnFirstFrame() {
    if (auto* setup = Vexly::Cameras::CameraManager::GetInstance().GetCameraSetup())
        setup->RefreshCamerasForScene(GetName());
}

void Register() {
    Types::Register<GalleryGlobe, GalleryButton, GalleryButterfly, GalleryView>();
}

}  // namespace Gallery
