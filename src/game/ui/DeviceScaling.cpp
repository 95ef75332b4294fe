#include "game/ui/DeviceScaling.h"

#include <algorithm>
#include <cmath>

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using Engine::Vector3;

void ScaleInfo::Fields(Engine::FieldVisitor& f) {
    f("ScreenSize", ScreenSize);
    f("PositionOffset", PositionOffset);
    f("ScaleX", ScaleX);
    f("ScaleY", ScaleY);
}

void ScaleToAspectRatio::Fields(Engine::FieldVisitor& f) {
    f("m_ScaleInfo", _scaleInfo);
    f("m_Camera", _camera);
    f("m_RefreshTiming", _refreshTiming);
}

void ScaleToAspectRatio::OnCreated() {
    if (_refreshTiming == eScaleTiming::AWAKE) Refresh();
}

void ScaleToAspectRatio::OnFirstFrame() {
    if (_refreshTiming == eScaleTiming::START) Refresh();
}

void ScaleToAspectRatio::Refresh() {
    constexpr float RATIO_CHECK_BUFFER = 0.001f;
    if (Cameras::CameraManager::IsInstanceNull()) return;
    if (!_camera) _camera = Cameras::CameraManager::GetInstance().GetMainCamera();
    float aspect = _camera->GetAspect();
    auto info = std::find_if(_scaleInfo.rbegin(), _scaleInfo.rend(), [aspect](const ScaleInfo& row) {
        return std::abs(aspect - row.GetRatio()) < RATIO_CHECK_BUFFER;
    });
    if (info == _scaleInfo.rend()) return;
    GetTransform().SetLocalScale({info->ScaleX, info->ScaleY, 1});
    GetTransform().SetPosition(GetTransform().GetPosition() + info->PositionOffset);
    SelectedScreenSize = info->ScreenSize;
}

void ScaleToDevice::Fields(Engine::FieldVisitor& f) {
    f("m_ScaleRatio", _scaleRatio);
    f("m_DeviceTypes", _deviceTypes);
}

void ScaleToDevice::OnCreated() {
    auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
    if (!hardware || std::ranges::find(_deviceTypes, hardware->GetDeviceType()) == _deviceTypes.end()) return;
    GetTransform().SetLocalScale(GetTransform().GetLocalScale() * _scaleRatio);
}

void ScaleToDeviceType::Fields(Engine::FieldVisitor& f) {
    f("m_PhoneScale", _phoneScale);
    f("m_TabletScale", _tabletScale);
    f("m_AnchorPosition", _anchorPosition);
    f("m_Renderer", _renderer);
    f("m_AnchorUsingScaleOne", _anchorUsingScaleOne);
}

void ScaleToDeviceType::OnCreated() {
    _startingScale = GetTransform().GetLocalScale();
    _startingPosition = GetTransform().GetLocalPosition();
    if (!_renderer) _renderer = GetObject().GetBelow<Engine::Renderer>();
    if (_renderer) _startingRenderBounds = MeasureRenderer();
    ScaleAndPosition();
}

Vector3 ScaleToDeviceType::MeasureRenderer() const {
    Vector3 size = _renderer->GetBounds().Size();
    if (!_anchorUsingScaleOne) return size;
    Vector3 scale = _renderer->GetTransform().GetWorldScale();
    return {size.x / scale.x, size.y / scale.y, size.z};
}

void ScaleToDeviceType::ScaleAndPosition() {
    enum Anchor { Top = 1, Bottom = 4, Left = 16, Right = 64 };
    const float scale = Hardware::IDisplay::IsTablet() ? _tabletScale : _phoneScale;
    const Vector3 newScale = GetTransform().GetLocalScale() * scale;
    GetTransform().SetLocalScale(newScale);
    if (!_renderer) return;
    Vector3 half = Engine::Scale(_startingScale - newScale, _startingRenderBounds) * 0.5f;
    auto direction = [bits = static_cast<int>(_anchorPosition)](int up, int down) {
        return bits & up ? 1.0f : bits & down ? -1.0f : 0.0f;
    };
    Vector3 shift{half.x * direction(Right, Left), half.y * direction(Top, Bottom)};
    GetTransform().SetLocalPosition(_startingPosition + shift);
}

}  // namespace Vexly::Gameplay
