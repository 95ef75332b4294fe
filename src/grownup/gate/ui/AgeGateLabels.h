#pragma once

#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIText.h"
#include "grownup/gate/AgeGateTypes.h"
#include "grownup/gate/ui/IAgeGateUi.h"

namespace Vexly::AgeGates::UI {

class AgeGateLabels : public Engine::Component, public IAgeGateLabels {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// None when the screen lacks it.
    Vexly::UI::VUIText* Find(AgeGateLabel label) const {
        return _texts[static_cast<std::size_t>(label)].Get();
    }
    void SetText(AgeGateLabel label, const std::string& text) override;
    std::string GetText(AgeGateLabel label) const { return Find(label) ? Find(label)->GetValue() : ""; }

private:
    std::array<Engine::Ref<Vexly::UI::VUIText>, 6> _texts;
};

/// "To see / Animals of the Sea / tap the T-shirt / with a star": each part has a look of its own.
class ExitGateTitleText : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// "[APP_NAME]" in the first part is the app's name, too.
    void SetText(std::string firstPart, const std::string& appName, const std::string& middlePart,
                 const std::string& endPart);

private:
    Engine::Ref<Vexly::UI::VUIText> _firstPart;
    Engine::Ref<Vexly::UI::VUIText> _appName;
    Engine::Ref<Vexly::UI::VUIText> _middlePart;
    Engine::Ref<Vexly::UI::VUIText> _endPart;
};

/// What is printed on a T-shirt.
class ExitGateShirtGraphic : public Engine::Component {
public:
    static constexpr float DefaultAlpha = 1;

    void Fields(Engine::FieldVisitor& f) override { f("_targetImage", _targetImage); }

    void SetSprite(const ChallengeParameters::Texture& texture);
    void SetAlpha(float alpha);

private:
    Engine::Ref<Vexly::UI::VUIImage> _targetImage;
};

}  // namespace Vexly::AgeGates::UI
