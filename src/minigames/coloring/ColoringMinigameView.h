#pragma once

#include "minigames/coloring/ColoringTouchController.h"
#include "minigames/common/CustomMinigameView.h"
#include "minigames/common/RevealNextButton.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

struct ColoringMinigameData : MinigameData {
    using MinigameData::MinigameData;
};

class ColoringMinigameSceneSetup : public SceneSetup {
public:
    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("m_ToolAnchor", m_ToolAnchor);
        f("m_TrayAnchor", m_TrayAnchor);
    }

    Engine::SceneObject* GetToolAnchor() const { return m_ToolAnchor.Get(); }
    Engine::SceneObject* GetTrayAnchor() const { return m_TrayAnchor.Get(); }

private:
    Engine::Ref<Engine::SceneObject> m_ToolAnchor;
    Engine::Ref<Engine::SceneObject> m_TrayAnchor;
};

/// The child picks crayons and paints an animal. Once enough of it has colours a button appears that ends the
/// game: what was left white takes the colour around it.
class ColoringMinigameView : public CustomMinigameView {
public:
    /// Of all groups of parts.
    static constexpr float DEFAULT_COMPLETION_FILL_RATIO = 0.5f;
    static constexpr const char* CONFIG_KEY_COMPLETION_FILL_RATIO = "ColoringTotalCompletionFillRatio";
    /// From a crayon in the tray down to where it stands once picked.
    static constexpr float Y_OFFSET = 50;
    /// The last crayons would stand before the button that leads on.
    static constexpr float LOWEST_TOOL_Y = -150;
    static constexpr const char* HINT_DONE_VO_KEY = "HINT_DONE";
    static constexpr const char* CHANGE_COLOR_KEY = "CHANGE_CRAYON";
    static constexpr int NB_OF_CANVAS_FOR_HINT = 2;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void OnNextButtonClicked();

protected:
    void LoadAssets() override;
    /// Crayons and paper wake up: until now the facts lay on them.
    void OnViewStarted() override;
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnHintTimerDone() override;
    void OnMiniGameCompleteWrapper() override;

    virtual void ShowHintOnIncompleteCanvas();
    /// The crayon goes back into the tray.
    virtual void HintDone();

private:
    template <class T>
    T* LoadTool(const std::string& name, Engine::SceneObject* anchor) const;
    void FillTray(const ColoringAnimal& animal);
    void SetBrush(const CrayonColor& color);
    void SetToolColor(const CrayonColor* color);
    void OnCanvasTouched(TouchInput::Components::TouchableComponentState state);
    void OnStrokeEnded();
    void NoteColorUsed();
    void OnNextButtonShowDone();
    void ResetHintTimer() { RestartHintTimer(false); }
    void EnableCanvases(bool areEnabled);
    float GetShareOfTouchedGroups() const;
    std::vector<ColoringAnimalCanvas*> GetIncompleteCanvases() const;
    void AutoFillCanvasWithMostUsedColor();
    void OnMinigameCompleteTelemetry() const;

    Engine::Ref<ColoringCanvasConstructor> m_ColoringCanvasConstructor;
    Engine::Ref<UI::Components::UIButton> m_NextButton;
    std::shared_ptr<Engine::AudioClip> m_CrayonOutSound;
    Engine::Ref<RevealNextButton> m_RevealNextButton;

    /// Names for telemetry, in the order of their first use.
    std::vector<std::string> m_ColorsUsed;
    Engine::Ref<CrayonTool> m_CrayonTool;
    Engine::Ref<CrayonTray> m_CrayonTray;
    float m_CompletionRatio = DEFAULT_COMPLETION_FILL_RATIO;
    int m_HintCanvasCount = 0;

    bool m_IsCompleted = false;
    bool m_IsInitialColorButton = true;
    bool m_IsRevealButtonDone = false;
    // What the child has found out decides what the narrator proposes next.
    bool m_IsCanvasBeingTouched = false;
    bool m_HasPainted = false;
    bool m_HasChangedColor = false;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
