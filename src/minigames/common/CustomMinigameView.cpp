/*
 * Carries a minigame from loading to closing. Loading finds the data entry and builds the scene
 * from it. A won game starts a photograph of the animal, then plays its payoff music and
 * animation, and a drum roll with a timer leads to completion. The photograph arrives on its own
 * time, so OnFrame looks out for it while the ending goes on. On the way out the narrator is
 * silenced before the base class closes the view.
 */
#include "minigames/common/CustomMinigameView.h"

#include "core/debugging/Devevid.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/CustomAudioManager.h"
#include "game/animals/GameConstants.h"
#include "game/narrator/CustomVOController.h"
#include "game/sequence/GameAssetLoader.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using Debugging::Devevid;
using Flow::FlowManager;

void CustomMinigameView::Fields(FieldVisitor& f) {
    MinigameView::Fields(f);
    f("m_SceneSetups", m_SceneSetups);
    f("m_PictureTaker", m_PictureTaker);
    f("m_DrumRollStart", m_DrumRollStart);
    f("m_DrumRollLoop", m_DrumRollLoop);
    f("m_DrumRollEnd", m_DrumRollEnd);
}

void CustomMinigameView::OnCreated() {
    MinigameView::OnCreated();
    m_ClosingTimer.SetHandlingPauseManager(true);
    m_ClosingTimer.OnDone.AddOnce(this, &CustomMinigameView::OnWaitBeforeEnding);
    m_HomeButton = GetObject().GetBelow<InGameHomeButton>();
    // Hidden while the game loads; OnOpeningSequence brings it back.
    if (m_HomeButton) m_HomeButton->SetActive(false);
}

void CustomMinigameView::OnFrame() {
    MinigameView::OnFrame();
    m_ClosingTimer.Update();
    if (m_MinigameData) UpdateAnimalData(m_MinigameData->GetAnimalType());
}

void CustomMinigameView::OnViewLoaded(const TablePtr& parameters) {
    // Arms StopSounds for this visit. The flag starts out true, so being disabled before the first
    // load leaves other sounds alone.
    m_WasClosed = false;
    MinigameView::OnViewLoaded(parameters);
    PlayAmbientSounds();
}

// The scene.

void CustomMinigameView::LoadAssets() {
    MinigameView::LoadAssets();
    m_MinigameData = GetCurrentMinigameData();
    // The setup has to be chosen before the animal is loaded, because LoadMinigameAnimal looks for
    // the anchor in it.
    LoadSceneSetup(m_MinigameData);
    m_MinigameAnimal = LoadMinigameAnimal(m_MinigameData);
}

SceneSetup* CustomMinigameView::GetSceneSetup() const {
    // An index of -1 turns into the largest std::size_t, so the one comparison below turns down
    // both a missing match and an index past the end.
    auto index = static_cast<std::size_t>(m_CurrentSceneSetupIndex);
    return index < m_SceneSetups.size() ? m_SceneSetups[index].Get() : nullptr;
}

int CustomMinigameView::GetSceneSetupIndex(const std::string& animal) const {
    for (std::size_t i = 0; i < m_SceneSetups.size(); ++i) {
        if (m_SceneSetups[i] && m_SceneSetups[i]->GetObject().GetName() == animal) return static_cast<int>(i);
    }
    return -1;
}

void CustomMinigameView::LoadSceneSetup(const MinigameData* data) {
    if (!data) return;
    // Item is the fallback name: with Item "Owl" and an empty SceneSetup the object called "Owl"
    // is sought, while a SceneSetup of "Forest" would go first.
    m_CurrentSceneSetupIndex = GetSceneSetupIndex(data->SceneSetup.empty() ? data->Item : data->SceneSetup);
    SceneSetup* setup = GetSceneSetup();
    // Without a matching setup the background is not loaded at all.
    if (!setup) return;
    const std::string& name = data->Background.empty() ? data->Item : data->Background;
    auto* background = GameAssetLoader::LoadAsset<SceneObject>(name, BACKGROUND_PATH);
    setup->SetBackground(background);
    if (background) background->SetParent(&GetObject());
}

const MinigameData* CustomMinigameView::LoadMinigameData(const GameplayController& gameplayController) {
    const MinigameData* data = gameplayController.GetCurrentMinigameData();
    if (!data) Devevid::LogError("CustomMinigameView", GetName() + ": MinigameData is null.");
    return data;
}

MinigameAnimal* CustomMinigameView::LoadMinigameAnimal(const MinigameData* data) {
    if (!data) {
        Devevid::LogError("CustomMinigameView", GetName() + ": MinigameData is null.");
        return nullptr;
    }
    const std::string& name = data->AnimalObjectTemplate.empty() ? data->Item : data->AnimalObjectTemplate;
    if (name.empty()) {
        Devevid::LogError("CustomMinigameView", "Animal name \"" + name + "\" is invalid.");
        return nullptr;
    }
    auto* animal = GameAssetLoader::LoadAsset<MinigameAnimal>(name, ANIMALS_PATH);
    SceneSetup* setup = GetSceneSetup();
    // An animal without a setup or an anchor is still returned; it just gets no new parent.
    if (animal && setup && setup->GetAnimalAnchor())
        animal->GetObject().SetParent(setup->GetAnimalAnchor(), KeepPlace::Local);
    return animal;
}

void CustomMinigameView::PlayAmbientSounds() {
    AudioManager* audio = AudioManager::GetInstance();
    if (audio && m_MinigameData && !m_MinigameData->MiniGameAmbientSFX.empty())
        audio->PlayLoopingSFX(AMBIENT_SFX_TAG, m_MinigameData->MiniGameAmbientSFX, 1, false);
}

void CustomMinigameView::OnOpeningSequence(Action onDone) {
    MinigameView::OnOpeningSequence(std::move(onDone));
    if (m_HomeButton) m_HomeButton->SetActive(true);
}

// The ending.

void CustomMinigameView::OnMiniGameCompleteWrapper() {
    StopInactivityTimers();
    if (m_HomeButton) m_HomeButton->SetEnabled(false);
    SaveAnimalData();
    PlayPayoffMusic();
    PlayPayoffAnimation();
}

void CustomMinigameView::SaveAnimalData() {
    if (m_MinigameAnimal) TakePicture(m_MinigameAnimal->GetObject());
}

void CustomMinigameView::TakePicture(SceneObject& target) {
    if (m_PictureTaker) Start(m_PictureTaker->TakePicture(target));
}

void CustomMinigameView::UpdateAnimalData(eAnimal animalType) {
    if (!m_PictureTaker || !m_PictureTaker->IsTextureReceived()) return;
    // This is called on each frame that has data, so the flag is lowered at once. Otherwise one
    // picture would be saved again and again.
    m_PictureTaker->SetTextureReceived(false);
    auto animal = AnimalDataManager::GetInstance().GetAnimalData(animalType);
    animal->SetIsCompleted(true);
    // The animal counts as completed even if no texture came back; its stored picture is then left
    // as it was.
    if (const auto& picture = m_PictureTaker->GetReturnTexture()) animal->SetUserTexture(*picture);
}

void CustomMinigameView::PlayPayoffMusic() {
    // Comes before the checks, so that loops such as the ambient sound end even when there is no
    // payoff music to play.
    CustomAudioManager::StopAllLoopingSFX();
    AudioManager* audio = AudioManager::GetInstance();
    if (!audio || !m_MinigameData) return;
    audio->StopMusic();
    // Asked once, before either clip starts, so that both take the same route: under the voice, or
    // as plain effects.
    const bool isNarratorSpeaking = !VOController::GetInstance().CanPlayVO();
    for (const auto& path : {m_MinigameData->PayOffMiniGameMusicPath, m_MinigameData->MiniGamePayOffSFX}) {
        const auto clip = AudioManager::FindSFX(path);
        isNarratorSpeaking ? CustomAudioManager::PlaySFXUnderVoice(clip) : audio->PlaySFX(clip);
    }
    audio->SetMusicAsLooping(false);
}

// Both branches lead to WaitBeforeEnding. Without an animal it is called directly, as nothing else
// here would start the closing timer.
void CustomMinigameView::PlayPayoffAnimation() {
    if (m_MinigameAnimal)
        m_MinigameAnimal->PlayPayoffAnimation([this] { WaitBeforeEnding(); });
    else
        WaitBeforeEnding();
}

void CustomMinigameView::WaitBeforeEnding() {
    if (AudioManager* audio = AudioManager::GetInstance())
        audio->PlayLoopingSFX(GameConstants::MAIN_MENU_DRUM_ROLL, m_DrumRollStart, m_DrumRollLoop,
                              m_DrumRollEnd, 1, false);
    // Started even without an audio manager, so a silent game closes too. The timer moves on only
    // through the Update call in OnFrame.
    m_ClosingTimer.Start(VIEW_CLOSE_DELAY_DURATION);
}

void CustomMinigameView::StartClosingSequence() {
    auto* narrator = CustomVOController::FindInstance();
    if (!narrator) return MinigameView::StartClosingSequence();
    // Whoever waits for the end of these words belongs to the minigame that is being left.
    narrator->StopVO(true, true);
    // The base class's closing is passed along as the callback of the window's removal; without a
    // narrator it runs directly.
    narrator->RemoveWindow([this] { MinigameView::StartClosingSequence(); }, false, false);
}

void CustomMinigameView::OnViewClosed() {
    StopSounds();
    MinigameView::OnViewClosed();
}

/// Some screens go away without being closed.
void CustomMinigameView::OnDisabled() {
    StopSounds();
}

/// Sounds go on while the facts about the animal cover the game.
void CustomMinigameView::StopSounds() {
    // The exchange sets the flag and returns its old value. When a view is closed and then
    // disabled, only the first of the two calls gets past this line.
    if (std::exchange(m_WasClosed, true)) return;
    const Flow::View* view = FlowManager::FindCurrentView();
    // With no current view the loops are stopped as well.
    if (!view || view->GetName() != GameConstants::FUN_FACTS_VIEW_NAME)
        CustomAudioManager::StopAllLoopingSFX();
}

}  // namespace Vexly::Gameplay
