#pragma once

#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::UI {

/// Gives the image beside it the background colour of the style, and shows it only while this is enabled.
class VUIBackground : public Engine::Component, public Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_style", _style); }
    void OnCreated() override;
    void OnEnabled() override { SetImageEnabled(IsEnabled()); }
    void OnDisabled() override { SetImageEnabled(IsEnabled()); }

    void SetStyle(Styles::VUIStyleResource* style) override;
    void LoadColorFromStyle(const Styles::VUIStyleResource* style);
    void SetImageEnabled(bool isEnabled);

private:
    Engine::Ref<Styles::VUIStyleResource> _style;
    Engine::Ref<VUIImage> _image;
};

namespace CanvasUI {

/// Has the canvas beside it fill what one of the game's cameras sees.
class VexlyUICanvasSetup : public Engine::Component {
public:
    enum class CameraTypes { Main, GUI };

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;

private:
    CameraTypes _cameraToAttachTo = CameraTypes::Main;
};
constexpr auto EnumNames(VexlyUICanvasSetup::CameraTypes) {
    using enum VexlyUICanvasSetup::CameraTypes;
    return std::to_array<Engine::EnumName<VexlyUICanvasSetup::CameraTypes>>({{Main, "Main"}, {GUI, "GUI"}});
}

}  // namespace CanvasUI

}  // namespace Vexly::UI
