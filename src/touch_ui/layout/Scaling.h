#pragma once

#include "engine/drawing/Camera.h"

/// Objects that fit themselves to the device once.
namespace Vexly::UI::Components::Scaling {

enum class ScaleToResolutionAnchor { None, Left, Right, Bottom, Top };
constexpr auto EnumNames(ScaleToResolutionAnchor) {
    using enum ScaleToResolutionAnchor;
    return std::to_array<Engine::EnumName<ScaleToResolutionAnchor>>(
        {{None, "None"}, {Left, "Left"}, {Right, "Right"}, {Bottom, "Bottom"}, {Top, "Top"}});
}

enum class ScaleToResolutionType { All, WidthOnly, HeightOnly };
constexpr auto EnumNames(ScaleToResolutionType) {
    using enum ScaleToResolutionType;
    return std::to_array<Engine::EnumName<ScaleToResolutionType>>(
        {{All, "All"}, {WidthOnly, "WidthOnly"}, {HeightOnly, "HeightOnly"}});
}

/// Grows by how much the screen's shape differs from the default one.
class ScaleToResolution : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

private:
    float GetScaleRatio() const;
    Engine::Vector3 GetAnchorDirection() const;

    Engine::Vector2 _defaultSize{1024, 768};
    ScaleToResolutionAnchor _anchor = ScaleToResolutionAnchor::None;
    ScaleToResolutionType _scaleType = ScaleToResolutionType::All;
    Engine::Ref<Engine::Camera> _cameraToUse;
};

struct ScaleByDeviceScreenSizeData {
    /// Says what the row is for.
    std::string Name;
    /// The diagonal in inches.
    float ScreenSizeLowerThan = 0;
    float ScaleRatio = 1;

    void Fields(Engine::FieldVisitor& f);
};

/// Scales its object by the first row whose limit is above the size of the device.
class ScaleByDeviceScreenSize : public Engine::Component {
public:
    /// Else before the first frame.
    bool ApplyOnAwake = true;
    /// From the smallest limit up.
    std::vector<ScaleByDeviceScreenSizeData> ScreenSizeData;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override {
        if (ApplyOnAwake) UpdateScale();
    }
    void OnFirstFrame() override {
        if (!ApplyOnAwake) UpdateScale();
    }

    virtual void UpdateScale();
    /// The diagonal in inches; 0 when unknown.
    static float GetPhysicalScreenSize();
};

/// Gives a plane that lies in its x-z plane the shape of its texture.
class ScaleToRatio : public Engine::Component {
public:
    void OnFirstFrame() override;
};

}  // namespace Vexly::UI::Components::Scaling
