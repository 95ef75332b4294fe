/*
 * Three independent components that adjust their object's scale once, at creation or before the
 * first frame. One goes by the screen's shape, one by its physical size and one by the shape of
 * the object's texture. The first two multiply the scale that the object already has, so the scale
 * set in the scene still counts.
 */
#include "touch_ui/layout/Scaling.h"

#include <algorithm>

#include "core/services/IHardwareService.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Renderer.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Components::Scaling {

using Engine::Vector3;

void ScaleToResolution::Fields(Engine::FieldVisitor& f) {
    f("_defaultSize", _defaultSize);
    f("_anchor", _anchor);
    f("_scaleType", _scaleType);
    f("_cameraToUse", _cameraToUse);
}

void ScaleToResolution::OnCreated() {
    float ratio = GetScaleRatio();
    if (!_cameraToUse) _cameraToUse = Cameras::CameraManager::GetInstance().GetGUICamera();
    Engine::Transform& transform = GetTransform();
    if (_anchor != ScaleToResolutionAnchor::None) {
        float reach = _cameraToUse->IsOrthographic() ? _cameraToUse->GetOrthographicSize() : 1;
        // The shift grows with the ratio: at an orthographic size of 6 and a ratio of 1.5, a Left
        // anchor moves the object 6 * 0.5 = 3 to the right. A ratio of 1 leaves it in place.
        transform.SetLocalPosition(transform.GetLocalPosition() + GetAnchorDirection() * reach * (ratio - 1));
    }
    float x = _scaleType == ScaleToResolutionType::HeightOnly ? 1 : ratio;
    float y = _scaleType == ScaleToResolutionType::WidthOnly ? 1 : ratio;
    transform.SetLocalScale(Engine::Scale(transform.GetLocalScale(), {x, y, 1}));
}

// For a default of 1024 by 768 and a screen of 1920 by 1080 the quotients are 0.533 and 0.711,
// which gives 1.33. Dividing the larger by the smaller keeps the result at 1 or above, whether the
// screen is wider or narrower than the default. A screen of the same shape gives 1 at any
// resolution.
float ScaleToResolution::GetScaleRatio() const {
    auto [less, more] = std::minmax({_defaultSize.x / static_cast<float>(Engine::Screen::Width),
                                     _defaultSize.y / static_cast<float>(Engine::Screen::Height)});
    return more / less;
}

Vector3 ScaleToResolution::GetAnchorDirection() const {
    switch (_anchor) {
        case ScaleToResolutionAnchor::Left:
            return {1, 0};
        case ScaleToResolutionAnchor::Right:
            return {-1, 0};
        case ScaleToResolutionAnchor::Bottom:
            return {0, 1};
        case ScaleToResolutionAnchor::Top:
            return {0, -1};
        default:
            return {};
    }
}

void ScaleByDeviceScreenSizeData::Fields(Engine::FieldVisitor& f) {
    f("Name", Name);
    f("ScreenSizeLowerThan", ScreenSizeLowerThan);
    f("ScaleRatio", ScaleRatio);
}

void ScaleByDeviceScreenSize::Fields(Engine::FieldVisitor& f) {
    f("ApplyOnAwake", ApplyOnAwake);
    f("ScreenSizeData", ScreenSizeData);
}

void ScaleByDeviceScreenSize::UpdateScale() {
    float size = GetPhysicalScreenSize();
    // The first match wins, so the order of the rows matters: with limits 5, 8 and 11 a size of 6
    // takes the row of 8. A size equal to a limit goes on to the next row, and one beyond the last
    // limit leaves the scale alone.
    auto row = std::ranges::find_if(ScreenSizeData,
                                    [size](const auto& data) { return data.ScreenSizeLowerThan > size; });
    if (row == ScreenSizeData.end()) return;
    Vector3 ratio{row->ScaleRatio, row->ScaleRatio, 1};
    // The ratio is multiplied into the present scale, so another call would apply it again.
    GetTransform().SetLocalScale(Engine::Scale(GetTransform().GetLocalScale(), ratio));
}

float ScaleByDeviceScreenSize::GetPhysicalScreenSize() {
    auto display = Hardware::IDisplay::GetFirst();
    // An unknown size of 0 lies below every positive limit and so picks the first such row.
    return display ? display->GetPhysicalSize() : 0;
}

void ScaleToRatio::OnFirstFrame() {
    auto* renderer = GetObject().Get<Engine::Renderer>();
    const auto material = renderer ? renderer->GetSharedMaterial() : nullptr;
    const auto texture = material ? material->GetMainTexture() : nullptr;
    if (!texture) return;
    auto ratio = static_cast<float>(texture->GetWidth()) / static_cast<float>(texture->GetHeight());
    Vector3 scale = GetTransform().GetLocalScale();
    // Only the side that is too long shrinks: a texture of 200 by 100 turns x = 1, z = 1 into z =
    // 0.5. A plane whose z is already smaller than its x keeps its scale.
    if (ratio > 1 && scale.z >= scale.x) scale.z = scale.x / ratio;
    if (ratio < 1 && scale.x >= scale.z) scale.x = scale.z * ratio;
    GetTransform().SetLocalScale(scale);
}

}  // namespace Vexly::UI::Components::Scaling
