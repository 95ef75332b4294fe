#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/sound/AudioClip.h"
#include "game/menu/InGameHomeButton.h"
#include "game/sequence/MinigameView.h"
#include "game/sequence/SceneSetup.h"
#include "minigames/common/MinigameAnimal.h"
#include "minigames/common/PictureTaker.h"

namespace Vexly::Gameplay {

/// Base of this game's minigames. It puts the scene together (setup, background, animal), and ends a game
/// that was won: it photographs the animal for the globe, lets it rejoice, and closes after a drum roll.
///     void ColoringMinigame::OnNextButtonClicked() { OnMiniGameCompleteWrapper(); }
class CustomMinigameView : public MinigameView {
public:
    static constexpr const char* ANIMALS_PATH = "Minigames/Animals";
    static constexpr const char* BACKGROUND_PATH = "Minigames/Backgrounds";
    static constexpr const char* AMBIENT_SFX_TAG = "AmbientSFX";
    /// In seconds, from the start of the drum roll.
    static constexpr float VIEW_CLOSE_DELAY_DURATION = 1;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override;

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void StartClosingSequence() override;
    void OnViewClosed() override;

    /// The one that was chosen for this animal; none when no name matched.
    SceneSetup* GetSceneSetup() const;
    /// None when the chosen setup is not a T.
    template <class T>
    T* GetSceneSetup() const {
        return dynamic_cast<T*>(GetSceneSetup());
    }
    MinigameAnimal* GetMinigameAnimal() const { return m_MinigameAnimal.Get(); }
    /// The entry that this view plays; none before it was loaded.
    const MinigameData* GetMinigameData() const { return m_MinigameData; }

protected:
    void OnOpeningSequence(Action onDone) override;
    void LoadAssets() override;

    /// Starts the picture. When it is there, the animal counts as completed.
    virtual void TakePicture(Engine::SceneObject& target);
    /// By the name of its object; -1 without a match.
    virtual int GetSceneSetupIndex(const std::string& animal) const;
    virtual MinigameAnimal* LoadMinigameAnimal(const MinigameData* data);
    virtual void LoadSceneSetup(const MinigameData* data);
    /// None, with a logged error, between two sequences.
    virtual const MinigameData* LoadMinigameData(const GameplayController& gameplayController);

    /// The shared ending, of these steps in this order.
    virtual void OnMiniGameCompleteWrapper();
    virtual void SaveAnimalData();
    virtual void PlayPayoffMusic();
    virtual void PlayPayoffAnimation();
    virtual void WaitBeforeEnding();

    virtual void PlayAmbientSounds();
    using MinigameView::StopInactivityTimers;
    virtual void StopInactivityTimers() { MinigameView::StopInactivityTimers(false); }
    virtual void UpdateAnimalData(eAnimal animalType);

    PictureTaker* GetPictureTaker() const { return m_PictureTaker.Get(); }
    InGameHomeButton* GetHomeButton() const { return m_HomeButton.Get(); }

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void OnWaitBeforeEnding() { MinigameView::OnMinigameComplete(); }
    void StopSounds();

    std::vector<Engine::Ref<SceneSetup>> m_SceneSetups;
    Engine::Ref<PictureTaker> m_PictureTaker;
    Clip m_DrumRollStart;
    Clip m_DrumRollLoop;
    Clip m_DrumRollEnd;
    Engine::Ref<MinigameAnimal> m_MinigameAnimal;
    const MinigameData* m_MinigameData = nullptr;
    int m_CurrentSceneSetupIndex = -1;
    Utilities::Timer m_ClosingTimer{VIEW_CLOSE_DELAY_DURATION};
    Engine::Ref<InGameHomeButton> m_HomeButton;
    bool m_WasClosed = true;
};

}  // namespace Vexly::Gameplay
