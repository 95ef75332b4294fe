#pragma once

#include "engine/drawing/Camera.h"

namespace Vexly::UI::Components {

enum class RepositiontoResizeCamAxis { XAndY, XOnly, YOnly };
constexpr auto EnumNames(RepositiontoResizeCamAxis) {
    using enum RepositiontoResizeCamAxis;
    return std::to_array<Engine::EnumName<RepositiontoResizeCamAxis>>(
        {{XAndY, "XAndY"}, {XOnly, "XOnly"}, {YOnly, "YOnly"}});
}

/// Moves its object with the edges of what the camera sees, from the place that it has on a screen of the
/// default size.
class RepositionToResizeCam : public Engine::Component {
public:
    /// The GUI camera unless set.
    Engine::Ref<Engine::Camera> Camera;
    /// Keeps clear of notches, and as far from the opposite edge.
    bool RespectSafeArea = false;
    /// The share of the screen that the safe area leaves.
    float SafeAreaRatioX = 1;
    float SafeAreaRatioY = 1;
    /// What the object was last placed for, in the world's units.
    float ScreenHeight = 0;
    float ScreenWidth = 0;
    /// For objects in something that grows with the screen by itself.
    Engine::Vector2 Scaler{1, 1};
    /// Raised after every move.
    Engine::Event<> PositionUpdated;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { Refresh(); }

    virtual void Refresh() { Refresh(false); }
    /// Unless it is forced, only a screen of another size moves the object.
    virtual void Refresh(bool forceReposition);
    void ForceRefresh() { Refresh(true); }
    /// Takes the camera's size and, the first time, the object's place.
    virtual void Setup();
    void Reposition() { Reposition(ScreenWidth, ScreenHeight); }
    void Reposition(float screenWidth, float screenHeight);

    /// The local place on a screen of the default size.
    Engine::Vector3 GetStartPosition() const { return _startPosition; }
    void SetStartPosition(Engine::Vector3 position) { _startPosition = position; }

    virtual Engine::Vector3 GetNewPosition(float screenWidth, float screenHeight);
    virtual bool ShouldReposition() { return true; }
    /// The shares of the screen's width and height between the cutouts and their mirror images.
    static Engine::Vector2 GetSafeAreaRatiosForSymmetricInsets();

private:
    float GetOffset(float start, float size, float defaultSize) const;

    RepositiontoResizeCamAxis _axis = RepositiontoResizeCamAxis::XAndY;
    Engine::Vector2 _defaultSize{1024, 768};
    /// Added to the place before it is scaled with the screen.
    float _tweakOffset = 0;
    /// Keeps the distance from the nearest edge; else the place is scaled with the screen.
    bool _useAbsolutePosition = false;
    Engine::Vector3 _startPosition;
    bool _isInitialized = false;
};

}  // namespace Vexly::UI::Components
