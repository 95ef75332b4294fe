/*
 * Turns the screen's ratio and the supported limits into an aspect, a viewport and sometimes an
 * orthographic size. CalculateAspect stores these, and ApplyAspect copies them to any number of
 * cameras, so it has to run first.
 */
#include "toolkit/cameras/CameraSizeCalculator.h"

#include "engine/content/Resources.h"
#include "engine/device/Screen.h"

namespace Vexly::Cameras {

void CameraSizeCalculator::CalculateAspect() {
    if (!_aspectLimits) _aspectLimits = Engine::Resources::Load<CameraAspect>(CameraAspectPath);
    // Pillarbox sets no size, so one left from an earlier screen would otherwise still be applied.
    _orthographicSize.reset();
    if (!_aspectLimits) return;
    float screenRatio = Engine::Screen::GetAspect();
    auto [tallest, widest] = _aspectLimits->Get();
    _aspectRatio = Engine::Clamp(screenRatio, tallest, widest);
    _viewport = {0, 0, 1, 1};
    // With Width, a screen within the limits also goes to Letterbox: it gets no bars, but its size
    // is still set.
    bool isLetterboxed =
        _aspectLimits->GetFitTo() == CameraDimension::Width ? screenRatio <= widest : screenRatio < tallest;
    isLetterboxed ? Letterbox(screenRatio) : Pillarbox(screenRatio);
}

void CameraSizeCalculator::Letterbox(float screenRatio) {
    if (_aspectLimits->ChangeOrthographicSize())
        _orthographicSize = _aspectLimits->GetFixedCameraWidth() / _aspectRatio * 0.5f;
    // With a screen of 0.5 and a lower limit of 0.625, the height is 0.8 and y is 0.1.
    _viewport.height = screenRatio / _aspectRatio;
    _viewport.y = (1 - _viewport.height) * 0.5f;
}

void CameraSizeCalculator::Pillarbox(float screenRatio) {
    _viewport.width = _aspectRatio / screenRatio;
    _viewport.x = (1 - _viewport.width) * 0.5f;
}

void CameraSizeCalculator::ApplyAspect(Engine::Camera& camera) const {
    if (!_aspectLimits) return;
    if (_orthographicSize) camera.SetOrthographicSize(*_orthographicSize);
    camera.SetAspect(_aspectRatio);
    camera.SetViewport(_viewport);
}

}  // namespace Vexly::Cameras
