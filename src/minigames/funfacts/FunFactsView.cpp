/*
 * Presents one fact about an animal on a board with its picture, while the narrator reads it. The
 * fact is chosen as the assets load, so the board can snap to its picture, but is stored as heard
 * only when its voice-over starts. That waits until the animal's call has ended. The end can come
 * from the voice-over, the narrator disappearing, the close button or, without a voice-over, a
 * timer. All of these meet in OnMinigameComplete, which acts once.
 */
#include "minigames/funfacts/FunFactsView.h"

#include "engine/base/Random.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/narrator/CustomVOController.h"
#include "game/sequence/GameAssetLoader.h"
#include "game/sequence/GameplayManager.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/funfacts/FramedPicture.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using UI::Components::Text::LocalizedTextUtility;
using UI::Scrollers::ScrollData;

namespace {

/// The facts in their order until all were heard, then any but the last one heard.
std::size_t PickFact(std::size_t count, std::size_t next, bool wereAllPlayed) {
    // Here next is one past the fact heard last, so 0 means that none was heard. There must be at
    // least one fact.
    if (!wereAllPlayed && next < count) return next;
    // With a single fact there is nothing to avoid, and the same goes if none was heard or the
    // stored index lies beyond the present list.
    if (count == 1 || next == 0 || next > count) return Random::Index(count);
    const std::size_t other = Random::Index(count - 1);
    // Draws from one fewer and steps over the last one heard. With 5 facts and next 3, index 2 was
    // last: a draw of 0 or 1 stays, while 2 and 3 become 3 and 4.
    return other < next - 1 ? other : other + 1;
}

CustomVOAnimation* GetNarratorAnimation() {
    auto* narrator = CustomVOController::FindInstance();
    return narrator ? narrator->GetCustomVOAnimation() : nullptr;
}

}  // namespace

void FunFactsView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_ScrollItemController", m_ScrollItemController);
    f("m_AnimalName", m_AnimalName);
    f("m_AnimalNameShadow", m_AnimalNameShadow);
    f("m_CloseButton", m_CloseButton);
    f("m_SlideInAnimation", m_SlideInAnimation);
    f("m_ColoredFrame", m_ColoredFrame);
    f("m_SlideInSFX", m_SlideInSFX);
}

void FunFactsView::OnFrame() {
    CustomMinigameView::OnFrame();
    m_VoTimer.Update();
    m_SlideInTimer.Update();
}

// The screen.

void FunFactsView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    // The pictures must be in place before ChooseFact snaps to one of them.
    SetScrollData(LoadScrollData(GetMinigameData()));
    ChooseFact();
}

// Only colours the frame for the animal. There is no animal to load for this screen, so it returns
// none.
MinigameAnimal* FunFactsView::LoadMinigameAnimal(const MinigameData* data) {
    if (data && m_ColoredFrame)
        m_ColoredFrame->SetColor(Color(GameConstants::GetFunFactsFrameColor(data->GetAnimalType())));
    return nullptr;
}

ScrollData* FunFactsView::LoadScrollData(const MinigameData* data) const {
    if (!data) return nullptr;
    // Data that names no scroll data of its own uses the name of the item.
    return GameAssetLoader::LoadAsset<ScrollData>(data->ScrollData.empty() ? data->Item : data->ScrollData,
                                                  SCROLL_DATA_PATH);
}

void FunFactsView::SetScrollData(ScrollData* data) {
    if (!m_ScrollItemController || !data) return;
    // Inactive pictures are included, as they may be scrolled into view later. A picture without a
    // frame isn't clipped.
    for (FramedPicture* picture : data->GetObject().GetAllBelow<FramedPicture>(Inactive::Included)) {
        if (m_ColoredFrame) picture->SetFrame(m_ColoredFrame->GetMeshRenderer());
    }
    m_ScrollItemController->SetScrollData(data);
    data->GetObject().SetParent(m_ScrollItemController->GetObject().GetParent(), KeepPlace::Local);
}

void FunFactsView::OnViewLoaded(const TablePtr& parameters) {
    CustomMinigameView::OnViewLoaded(parameters);
    ShowTitle();
    AudioManager* audio = AudioManager::GetInstance();
    if (!audio || !HasMusic()) return;
    audio->PlayMusic(GetMinigameData()->MiniGameMusicPath, true, MUSIC_VOLUME_FUN_FACTS);
    audio->SetMusicAsLooping(true);
}

bool FunFactsView::HasMusic() const {
    return GetMinigameData() && !GetMinigameData()->MiniGameMusicPath.empty();
}

void FunFactsView::ShowTitle() {
    if (!GetMinigameData() || !m_AnimalName) return;
    // The key is a common prefix followed by the name of the animal type.
    const std::string key = ANIMAL_NAME_KEY + std::string(NameOf(GetMinigameData()->GetAnimalType()));
    m_AnimalName->UpdateText(LocalizedTextUtility::GetLocalizedText(key, ""));
    if (m_AnimalNameShadow) m_AnimalNameShadow->UpdateText(m_AnimalName->GetCurrentText());
}

void FunFactsView::OnOpeningSequence(Action onDone) {
    if (!m_SlideInAnimation) return CustomMinigameView::OnOpeningSequence(std::move(onDone));
    m_SlideInAnimation->Play(SLIDE_IN_ANIMATION_NAME);
    m_SlideInTimer.SetHandlingPauseManager(true);
    // The usual opening waits until the board has slid in. OnFrame has to update this timer, or
    // the sequence would never go on.
    m_SlideInTimer.OnDone = [this, onDone] { CustomMinigameView::OnOpeningSequence(onDone); };
    m_SlideInTimer.Start(m_SlideInAnimation->GetLength(SLIDE_IN_ANIMATION_NAME));
    AudioManager::PlayEffect(m_SlideInSFX);
}

// The facts.

void FunFactsView::OnViewOpened() {
    CustomMinigameView::OnViewOpened();
    if (auto* window = GetNarratorAnimation()) window->RegisterObserver(*this);
    m_VoTimer.SetHandlingPauseManager(true);
    // Set up before the routine starts, because PlayFunFactVO may start this timer with no further
    // settings.
    m_VoTimer.OnDone = [this] { OnMinigameComplete(); };
    m_VoTimer.SetStartTime(VO_DISABLED_COMPLETION_TIME);
    Start(PlayFunFactAfterCall());
    InitializeCloseButton();
}

const VOAlternatives* FunFactsView::GetFacts() const {
    return GetMinigameData() ? GetMinigameData()->CustomVOs.Find(FUN_FACTS_VO_KEY) : nullptr;
}

/// Already now, as the board comes with its picture.
void FunFactsView::ChooseFact() {
    const VOAlternatives* facts = GetFacts();
    if (!facts) return;
    auto& progress = GameplayManager::GetInstance();
    const std::string& animal = GetMinigameData()->Item;
    // A stored -1 wraps round to 0 here, which PickFact takes as nothing heard yet.
    const auto next = static_cast<std::size_t>(progress.GetLastFunFactPlayedIndex(animal)) + 1;
    m_Fact = PickFact(facts->size(), next, progress.GetAllFunFactsPlayed(animal));
    if (m_ScrollItemController) m_ScrollItemController->SnapToItem(static_cast<int>(m_Fact));
}

/// As it does when it is tapped on the globe.
bool FunFactsView::IsAnimalCalling() const {
    const AudioManager* audio = AudioManager::GetInstance();
    if (!audio || !GetMinigameData()) return false;
    auto animal = AnimalDataManager::GetInstance().GetAnimalData(GetMinigameData()->GetAnimalType());
    return audio->IsSFXPlaying(animal->GetSoundEffect());
}

Routine FunFactsView::PlayFunFactAfterCall() {
    while (IsAnimalCalling()) co_await NextFrame{};
    // The screen may have been completed during the wait, and then the narrator must not begin.
    if (!IsMinigameCompleted()) PlayFunFactVO();
}

void FunFactsView::PlayFunFactVO() {
    const VOAlternatives* facts = GetFacts();
    // With voices off or no facts, no voice-over could report its end, so the timer completes the
    // screen instead.
    if (!VOController::GetInstance().IsVOEnabled() || !facts) return m_VoTimer.Start();
    auto& progress = GameplayManager::GetInstance();
    const std::string& animal = GetMinigameData()->Item;
    progress.SetLastFunFactPlayedIndex(animal, static_cast<int>(m_Fact));
    // Facts come in order at first, so reaching the last one means that all were heard: with 4
    // facts, that is index 3. From then on PickFact chooses at random.
    if (m_Fact + 1 == facts->size()) progress.SetAllFunFactsPlayed(animal, true);
    VOController::GetInstance().PlayVO((*facts)[m_Fact], {this, &FunFactsView::OnMinigameComplete});
}

/// Nobody misses the facts about a new animal.
void FunFactsView::InitializeCloseButton() {
    if (!m_CloseButton || !GetMinigameData()) return;
    auto animal = AnimalDataManager::GetInstance().GetAnimalData(GetMinigameData()->GetAnimalType());
    // The button works only for an animal that is completed already.
    m_CloseButton->SetEnabled(animal->IsCompleted());
}

void FunFactsView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    bool isOver = m_CloseButton && m_CloseButton->IsFired(subject, args);
    auto state = args.As<CustomVOAnimation::eVisibleState>();
    if (state && &subject == GetNarratorAnimation()) {
        // Being hidden counts only after the narrator was seen. Of the states hidden, showing and
        // hidden, the last one ends the screen.
        isOver |= *state == CustomVOAnimation::eVisibleState::HIDDEN && m_WasNarratorShown;
        m_WasNarratorShown |= *state == CustomVOAnimation::eVisibleState::SHOWING;
    }
    if (!isOver) return;
    // Otherwise the voice-over that was cut short could still report its end to this view.
    VOController::GetInstance().ClearCallbacks();
    OnMinigameComplete();
}

void FunFactsView::OnMinigameComplete() {
    // Several events can end the same screen, for instance the close button and then the
    // narrator's disappearance. Telemetry must count it once.
    if (IsMinigameCompleted()) return;
    Telemetry::FunFacts_Complete();
    if (auto* window = GetNarratorAnimation()) window->UnregisterObserver(*this);
    CustomMinigameView::OnMinigameComplete();
}

void FunFactsView::OnViewClosed() {
    CustomMinigameView::OnViewClosed();
    AudioManager* audio = AudioManager::GetInstance();
    // The game that the facts have covered goes on with it.
    if (audio && HasMusic()) audio->FadeMusicVolume(MUSIC_VOLUME_FUN_FACTS, MUSIC_VOLUME_MINI_GAME);
}

}  // namespace Vexly::Gameplay
