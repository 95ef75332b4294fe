/*
 * Lets the animal that was right in the sounds minigame repeat what the child says into the
 * microphone. LoadMinigameAnimal and LoadAssets fetch the animal and park the microphone
 * off-screen, then the opening moves the animal to its anchor. The intro lines end in
 * OnIntroVOsEnded, which starts recording or goes straight to the ending. A finished recording is
 * trimmed, saved if it is long enough and judged; one that is too short goes through TryAgain back
 * to StartRecording. m_RecordingAttemptCount decides when that loop ends and what is played back,
 * and m_IsEnding keeps the ending from running twice.
 */
#include "minigames/sounds/SoundRecordingView.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"
#include "engine/frame/Tween.h"
#include "game/animals/GameConstants.h"
#include "game/narrator/VOData.h"
#include "game/sequence/CustomGameplayController.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/sounds/MicrophonePermissionViewComponent.h"
#include "touch_ui/panels/UIPanel.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

void SoundRecordingView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_MicrophoneSparks", m_MicrophoneSparks);
    f("m_Microphone", m_Microphone);
    f("m_ShowMicrophoneSFX", m_ShowMicrophoneSFX);
}

// The animal comes from the sounds minigame.

MinigameAnimal* SoundRecordingView::LoadMinigameAnimal(const MinigameData*) {
    // Each step may come up empty: another kind of controller, no persistent object or no
    // SoundsAnimal on it all end in the error and a null animal, which the later steps check for.
    const auto* controller = dynamic_cast<CustomGameplayController*>(GetGameplayController());
    SceneObject* group =
        controller ? controller->GetPersistentObject(GameConstants::KEY_PERSISTENT_ANIMAL) : nullptr;
    m_SoundsAnimalGroup = group ? group->Get<SoundsAnimal>() : nullptr;
    if (m_SoundsAnimalGroup) {
        // The group moves under this view as a whole, with the wrong animals too, because
        // PlayAnimalIntroTransition still has to hide them.
        group->SetParent(&GetObject());
        for (const auto& animal : m_SoundsAnimalGroup->GetAnimals()) {
            auto* recording = animal->GetObject().Get<SoundRecordingAnimal>();
            if (!animal->IsCorrectAnimal() || !recording) continue;
            recording->SetAnimal(animal.Get());
            recording->SetMicrophone(m_Microphone.Get());
            return recording;
        }
    }
    Debugging::Devevid::LogError("SoundRecordingView",
                                 GetName() + ": no animal came from the sounds minigame");
    return nullptr;
}

void SoundRecordingView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    // The cast also gives null when the base has no animal. The member then stays null, and that
    // is what OnOpeningSequence, OnViewStarted and OnIntroVOsEnded test.
    m_SoundRecordingAnimal = dynamic_cast<SoundRecordingAnimal*>(GetMinigameAnimal());
    const auto* setup = GetSceneSetup<SoundRecordingSceneSetup>();
    if (!m_SoundRecordingAnimal || !setup) return;
    Transform& animal = m_SoundRecordingAnimal->GetTransform();
    Vector3 place = animal.GetPosition();
    // Only the depth comes from the anchor. An animal at (3, 1, 5) with an anchor at z = 2 starts
    // at (3, 1, 2), so it stays in its old place on the screen until the intro transition moves
    // it.
    place.z = setup->GetAnimalAnchor()->GetTransform().GetPosition().z;
    animal.SetPosition(place);
    m_Microphone->GetTransform().SetPosition(
        setup->GetMicrophoneOffscreenAnchor()->GetTransform().GetPosition());
}

void SoundRecordingView::OnOpeningSequence(Action onDone) {
    // The tweens are only started here; the base sequence runs alongside and doesn't wait for
    // them.
    if (m_SoundRecordingAnimal) PlayAnimalIntroTransition();
    CustomMinigameView::OnOpeningSequence(std::move(onDone));
}

/// The others make room.
void SoundRecordingView::PlayAnimalIntroTransition() {
    for (const auto& animal : m_SoundsAnimalGroup->GetAnimals()) {
        // The panel sits on the animal's parent, not on the animal. The right animal's panel is
        // left alone, since the animal is a child of it.
        SceneObject* place = animal->GetObject().GetParent();
        auto* panel = place ? place->Get<UI::Components::UIPanel>() : nullptr;
        if (animal->IsCorrectAnimal() || !panel) continue;
        // The same duration as the tweens below, so that the others leave while the right one
        // moves to the centre.
        panel->AnimationDuration = INTRO_TRANSITION_TIME;
        panel->Hide(true, true, false);
    }
    const SceneSetup* setup = GetSceneSetup();
    if (!setup) return;
    const Transform& center = setup->GetAnimalAnchor()->GetTransform();
    SceneObject& animal = m_SoundRecordingAnimal->GetObject();
    Tweens::Move(animal, center.GetPosition(), INTRO_TRANSITION_TIME);
    Tweens::Scale(animal, center.GetLocalScale(), INTRO_TRANSITION_TIME);
}

/// Without an animal nothing was won, and there is nothing to do here.
void SoundRecordingView::OnViewStarted() {
    CustomMinigameView::OnViewStarted();
    if (!m_SoundRecordingAnimal && GetGameplayController()) GetGameplayController()->QuitGamePlay();
}

bool SoundRecordingView::CanRecord() {
    const auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
    return hardware && hardware->GetDevice<Hardware::IMicrophone>() &&
           MicrophonePermissionViewComponent::IsMicrophoneAllowed();
}

/// The lines are about the microphone, so a device that can't record skips them.
void SoundRecordingView::PlayIntroVOs() {
    // Skipping the lines must still lead to OnIntroVOsEnded, or neither the recording nor the
    // ending would start.
    if (CanRecord())
        CustomMinigameView::PlayIntroVOs();
    else
        OnIntroVOsEnded();
}

void SoundRecordingView::OnIntroVOsEnded() {
    if (m_SoundRecordingAnimal && !m_IsEnding) {
        // Asked anew rather than remembered from PlayIntroVOs, so the answer is the one that holds
        // when the lines are over.
        if (CanRecord())
            StartRecordingMinigame();
        else
            OnMiniGameCompleteWrapper();
    }
    CustomMinigameView::OnIntroVOsEnded();
}

/// It would be recorded, and would take the place of what this view waits for.
bool SoundRecordingView::PlayPromptVO(const std::string&) {
    return false;
}

// The microphone.

void SoundRecordingView::ShowMicrophone(Action onDone) {
    Audio::AudioManager::PlayEffect(m_ShowMicrophoneSFX);
    const auto* setup = GetSceneSetup<SoundRecordingSceneSetup>();
    SlideMicrophone(setup ? setup->GetMicrophoneAnchor() : nullptr, [this, onDone] {
        // With a callback the base opening sequence goes on from here and gets the callback.
        // StartRecordingMinigame passes none, because by then the view is already open.
        if (onDone) OnMicrophoneSlideInDone(onDone);
    });
}

void SoundRecordingView::HideMicrophone(Action onDone) {
    const auto* setup = GetSceneSetup<SoundRecordingSceneSetup>();
    SlideMicrophone(setup ? setup->GetMicrophoneOffscreenAnchor() : nullptr, [this, onDone] {
        if (onDone) OnMicrophoneSlideOutDone(onDone);
    });
}

void SoundRecordingView::SlideMicrophone(SceneObject* anchor, Action onDone) {
    // Without an anchor the microphone stays where it is and onDone isn't run.
    if (!anchor) return;
    SceneObject& microphone = m_Microphone->GetObject();
    // Sliding in and sliding out move the same object, so an unfinished slide has to go before the
    // next one starts.
    Tweens::Kill(microphone);
    Tweens::Move(microphone, anchor->GetTransform().GetPosition(), INTRO_TRANSITION_TIME)
        .OnDone(std::move(onDone));
}

void SoundRecordingView::OnMicrophoneSlideInDone(Action onDone) {
    CustomMinigameView::OnOpeningSequence(std::move(onDone));
}

void SoundRecordingView::OnMicrophoneSlideOutDone(Action onDone) {
    CustomMinigameView::OnClosingSequence(std::move(onDone));
}

// Recording.

void SoundRecordingView::StartRecordingMinigame() {
    // The microphone would hear it, too.
    if (auto* audio = Audio::AudioManager::GetInstance()) audio->StopMusic();
    // Nothing waits for the slide: recording begins while the microphone is still on its way.
    ShowMicrophone({});
    // Observer and handler are in place before the first recording starts. TryAgain returns to
    // StartRecording, not to this method, so they are set up once for all attempts.
    m_Microphone->RegisterObserver(*this);
    m_Microphone->m_OnRecordingComplete.AddOnce(this, &SoundRecordingView::OnRecordingEnded);
    StartRecording();
}

void SoundRecordingView::StartRecording() {
    if (m_MicrophoneSparks) m_MicrophoneSparks->Show();
    m_Microphone->Record();
}

void SoundRecordingView::StopRecording() {
    if (m_MicrophoneSparks) m_MicrophoneSparks->Hide();
    m_Microphone->Stop();
}

void SoundRecordingView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    // Other subjects may notify this view as well. The argument is read as an amplitude only when
    // it comes from the microphone during a recording.
    if (dynamic_cast<GenericMicrophone*>(&subject) != m_Microphone.Get() || !m_Microphone->IsRecording())
        return;
    if (m_MicrophoneSparks) m_MicrophoneSparks->SetInputAmplitude(args.Get<float>());
}

void SoundRecordingView::OnRecordingEnded() {
    m_SoundRecordingAnimal->StopChangingColors();
    // Trimming comes before both length checks, here and in OnRecordingComplete, so that they
    // judge the same trimmed clip.
    m_Microphone->TrimSilence(MIN_VOLUME_THRESHOLD, MAX_SILENCE_TIME);
    // An earlier one is better than silence.
    if (IsRecordingLongEnough()) Try("The recording", [&] { SaveRecording(); });
    OnRecordingComplete();
}

bool SoundRecordingView::IsRecordingLongEnough() const {
    const auto clip = m_Microphone->GetClip();
    // The limit itself counts: 0.1 s is enough, 0.05 s or no clip at all is a failed attempt.
    return clip && clip->GetLength() >= MIN_RECORDING_LENGTH;
}

void SoundRecordingView::SaveRecording() const {
    if (const MinigameData* data = GetCurrentMinigameData())
        m_Microphone->Save(GameConstants::GetAnimalSoundsPath() / data->Item);
}

void SoundRecordingView::OnRecordingComplete() {
    if (m_MicrophoneSparks) m_MicrophoneSparks->Hide();
    if (IsRecordingLongEnough()) return OnMiniGameCompleteWrapper();
    m_Microphone->Reset();
    TryAgain();
}

void SoundRecordingView::TryAgain() {
    auto& narrator = VOController::GetInstance();
    // The first failure makes the count 1 and the second 2, each with its own line and a new
    // recording. The third makes it 3, which is above the limit of 2, and leads to the ending
    // after the last line. A child thus gets three recordings at most.
    if (++m_RecordingAttemptCount > MAX_RECORDING_RETRIES)
        return narrator.PlayVO(VOData::ANIMALS_ANIMALSOUNDS_MICLAST,
                               {[this] { OnMiniGameCompleteWrapper(); }, this});
    narrator.PlayVO(m_RecordingAttemptCount == 1 ? VOData::ANIMALS_ANIMALSOUNDS_MICAGAIN01
                                                 : VOData::ANIMALS_ANIMALSOUNDS_MICAGAIN02,
                    {this, &SoundRecordingView::StartRecording});
}

// The end.

void SoundRecordingView::OnMiniGameCompleteWrapper() {
    // Reads and sets the flag in one step, so a second call, even one made from within the steps
    // below, returns at once.
    if (std::exchange(m_IsEnding, true)) return;
    StopInactivityTimers();
    if (GetHomeButton()) GetHomeButton()->SetEnabled(false);
    StopRecording();
    m_SoundRecordingAnimal->StopChangingColors();
    SaveAnimalData();
    PlayMinigameCompleteAnimation();
}

/// It repeats the child, also after two tries that came to nothing.
void SoundRecordingView::PlayMinigameCompleteAnimation() {
    // A count of 3 means that the last attempt failed as well, so no clip is passed and the animal
    // uses its own voice. At 0 to 2 the microphone's clip is passed, and an empty one leads to the
    // same voice.
    const bool isRecorded = m_RecordingAttemptCount <= MAX_RECORDING_RETRIES;
    m_SoundRecordingAnimal->GetAnimal()->PlayOpenMouthAnimation(
        [this] { OnMinigameCompleteSuccess(); }, isRecorded ? m_Microphone->GetClip() : nullptr);
}

void SoundRecordingView::OnMinigameCompleteSuccess() {
    PlayPayoffMusic();
    // The empty callback matters: with one, the end of the slide would start the base closing
    // sequence.
    HideMicrophone({});
    PlayPayoffAnimation();
}

/// Nobody listens to a child who has left.
void SoundRecordingView::StartClosingSequence() {
    // Cleared before stopping, so that a completion raised by the stop can't save a clip or start
    // another attempt.
    m_Microphone->m_OnRecordingComplete.Clear();
    StopRecording();
    CustomMinigameView::StartClosingSequence();
}

}  // namespace Vexly::Gameplay::Sounds
