#pragma once

#include "game/hints/PulseHint.h"
#include "minigames/camouflage/CircularWheel.h"
#include "minigames/camouflage/RotatingHint.h"
#include "minigames/common/CustomMinigameView.h"
#include "touch_ui/buttons/UIButton.h"
#include "touch_ui/panels/UIPanel.h"

namespace Vexly::Gameplay {

struct CamouflageSelectionData : MinigameData {
    explicit CamouflageSelectionData(const Engine::XmlElement& minigame);

    std::string CamouflageType;
};

class CamouflageSelectionSceneSetup : public SceneSetup {
public:
    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("WheelAnchor", WheelAnchor);
        f("CheckmarkAnchor", CheckmarkAnchor);
    }

    Engine::Ref<Engine::Transform> WheelAnchor;
    Engine::Ref<Engine::Transform> CheckmarkAnchor;
};

/// The child turns a wheel of colours, and the animal takes on those of the sector at the top. A button ends
/// the game as soon as the child likes what it sees.
class CamouflageSelectionView : public CustomMinigameView {
public:
    static constexpr const char* ASSET_PATH = "Minigames/CamouflageSelection";
    static constexpr const char* WHEEL_ASSET_NAME = "CircularWheel";
    static constexpr const char* VO_KEY_HINT_INITIAL = "HINT_INITIAL";
    static constexpr const char* VO_KEY_HINT_REPEAT = "HINT_REPEAT";
    static constexpr const char* VO_KEY_HINT_NEXT = "HINT_NEXT";

    void Fields(Engine::FieldVisitor& f) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadAssets() override;
    MinigameAnimal* LoadMinigameAnimal(const MinigameData* data) override;
    void OnOpeningSequence(Action onDone) override;
    virtual void OnWheelPanelAnimationComplete(bool isHidden);
    void OnMiniGameCompleteWrapper() override;

    /// Proposes to turn the wheel, then to try other colours, then to go on, whatever the key.
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnHintTimerDone() override;

private:
    void LoadWheel();
    void PlaceParts();
    void OnWheelEvent(CircularWheel::eEvent event);
    void OnWheelSpun();
    void OnWheelSnapped();
    void ColorAnimal();
    void SendTelemetry() const;

    Engine::Ref<UI::Components::UIPanel> m_WheelPanel;
    Engine::Ref<UI::Components::UIButton> m_CheckButton;
    Engine::Ref<RotatingHint> m_RotatingHint;

    Engine::Ref<PulseHint> m_CheckButtonPulseHint;
    Engine::Ref<CircularWheel> m_CircularWheel;
    /// What follows once the panel is there.
    Action m_OnOpeningSequenceDone;
    /// A resting wheel reports the same event again and again; only a change counts.
    CircularWheel::eEvent m_PreviousWheelEvent = CircularWheel::eEvent::WHEEL_SPUN;
    bool m_HasHintRepeatVOPlayed = false;
    /// Not before the child has turned the wheel.
    bool m_UseCheckmarkHint = false;
};

}  // namespace Vexly::Gameplay
