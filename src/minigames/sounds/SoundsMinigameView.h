#pragma once

#include "minigames/common/CustomMinigameView.h"
#include "minigames/common/SearchCountTray.h"
#include "minigames/sounds/AnimalSoundsContext.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

struct SoundsMinigameData : MinigameData {
    using MinigameData::MinigameData;
};

class SoundsMinigameSceneSetup : public SceneSetup {
public:
    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("m_SoundButtonAnchors", m_SoundButtonAnchors);
        f("m_InactivityHintAnchor", m_InactivityHintAnchor);
        f("m_TrayAnchor", m_TrayAnchor);
    }

    /// One for each animal.
    const std::vector<Engine::Ref<Engine::SceneObject>>& GetSoundButtonAnchors() const {
        return m_SoundButtonAnchors;
    }
    void SetSoundButtonAnchors(std::vector<Engine::Ref<Engine::SceneObject>> anchors) {
        m_SoundButtonAnchors = std::move(anchors);
    }
    Engine::SceneObject* GetInactivityHintAnchor() const { return m_InactivityHintAnchor.Get(); }
    Engine::SceneObject* GetTrayAnchor() const { return m_TrayAnchor.Get(); }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_SoundButtonAnchors;
    Engine::Ref<Engine::SceneObject> m_InactivityHintAnchor;
    Engine::Ref<Engine::SceneObject> m_TrayAnchor;
};

/// Has a slot for each turn.
class SoundsMinigameTray : public SearchCountTray {
public:
    int GetCorrectSelectionCount() const { return m_NbItemsFound; }
    /// Fills the latest slot. A smaller count changes nothing.
    void SetCorrectSelectionCount(int count) {
        if (count > m_NbItemsFound) OnItemFound(nullptr, count - 1);
    }
};

/// Three animals make sounds, and the child finds the one whose sound is real. After as many turns as there
/// are animals it may make that sound itself: they go on to the recording.
class SoundsMinigameView : public CustomMinigameView {
public:
    /// In seconds.
    static constexpr float BUTTONS_TRANSITION_DURATION = 0.5f;
    static constexpr const char* TRAY_ICON_SPRITE_NAME_SUFFIX = "Icon";

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void StartOpeningSequence() override;

    void SetButtonsActive(bool show);
    void ShowButtons() { SetButtonsActive(true); }
    void HideButtons() { SetButtonsActive(false); }
    void SetTrayCount(int value);
    /// All turns are over.
    void FinishSoundsMinigame();

protected:
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnIntroVOsEnded() override;
    void OnMinigameComplete() override;

private:
    SoundsAnimal* GetSoundsAnimal() const { return dynamic_cast<SoundsAnimal*>(GetMinigameAnimal()); }
    void SendTelemetry() const;

    Engine::Ref<AnimalSoundsContext> m_AnimalSoundsContext;
    Engine::Ref<SoundsMinigameTray> m_Tray;
    /// In the order of the animals.
    AnimalSoundsContext::Buttons m_Buttons;
    /// Moves between its two places with all buttons.
    Engine::Ref<Engine::SceneObject> m_ButtonsContainer;
    Engine::Ref<Engine::SceneObject> m_ButtonsHiddenAnchor;
    Engine::Ref<Engine::SceneObject> m_ButtonsVisibleAnchor;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
