#pragma once

#include "core/services/IHardwareService.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Renderer.h"

/// Objects that fit themselves to the device.
namespace Vexly::Gameplay {

struct ScaleInfo {
    /// Only its shape counts.
    Engine::Vector2 ScreenSize;
    Engine::Vector3 PositionOffset;
    float ScaleX = 1;
    float ScaleY = 1;

    float GetRatio() const { return ScreenSize.x / ScreenSize.y; }
    void Fields(Engine::FieldVisitor& f);
};

enum class eScaleTiming { START, AWAKE, NONE };
constexpr auto EnumNames(eScaleTiming) {
    using enum eScaleTiming;
    return std::to_array<Engine::EnumName<eScaleTiming>>(
        {{START, "START"}, {AWAKE, "AWAKE"}, {NONE, "NONE"}});
}

/// Takes its scale and offset from the last row whose shape is that of the camera's picture.
class ScaleToAspectRatio : public Engine::Component {
public:
    /// Of the row that was applied last.
    Engine::Vector2 SelectedScreenSize;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;

    /// Each call adds the offset again.
    void Refresh();

private:
    std::vector<ScaleInfo> _scaleInfo;
    Engine::Ref<Engine::Camera> _camera;
    eScaleTiming _refreshTiming = eScaleTiming::START;
};

/// Has another scale on some kinds of devices.
class ScaleToDevice : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

private:
    float _scaleRatio = 1;
    std::vector<Hardware::DeviceType> _deviceTypes;
};

enum class eAnchorPosition {
    TopLeft = 17,
    TopCenter = 33,
    TopRight = 65,
    Left = 18,
    Center = 34,
    Right = 66,
    BotLeft = 20,
    BotCenter = 36,
    BotRight = 68
};
constexpr auto EnumNames(eAnchorPosition) {
    using enum eAnchorPosition;
    return std::to_array<Engine::EnumName<eAnchorPosition>>({{TopLeft, "TopLeft"},
                                                             {TopCenter, "TopCenter"},
                                                             {TopRight, "TopRight"},
                                                             {Left, "Left"},
                                                             {Center, "Center"},
                                                             {Right, "Right"},
                                                             {BotLeft, "BotLeft"},
                                                             {BotCenter, "BotCenter"},
                                                             {BotRight, "BotRight"}});
}

/// Is smaller on tablets, with one edge or corner where it was.
class ScaleToDeviceType : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void ScaleAndPosition();

private:
    Engine::Vector3 MeasureRenderer() const;

    float _phoneScale = 1;
    float _tabletScale = 0.6f;
    eAnchorPosition _anchorPosition = eAnchorPosition::Center;
    /// The first one on the object or below it unless set.
    Engine::Ref<Engine::Renderer> _renderer;
    /// Takes the renderer's size as if it weren't scaled.
    bool _anchorUsingScaleOne = true;

    Engine::Vector3 _startingPosition;
    Engine::Vector3 _startingScale;
    Engine::Vector3 _startingRenderBounds;
};

}  // namespace Vexly::Gameplay
