/*
 * Moves requests from their delay to a start, a place in the queue or an ignore, and on to their
 * end, which gives the turn to the next in the queue. OnFrame drives this by the mixer's clock.
 * The usual path is Process, FindTurn, Start and End, and End may lead back into FindTurn or
 * Start. Listeners called on the way may change the lists, so the frame's loops over active and
 * pending requests run over copies and check that a request is still listed.
 */
#include "localisation_audio/voiceovers/VoiceoverManager.h"

#include <algorithm>
#include <utility>

#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"
#include "engine/content/Resources.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/Mixer.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/VoiceoverSequence.h"

namespace Vexly::Audio::Voiceovers {

using namespace Assets;

namespace {

bool IsCollection(const VoiceoverResource& resource) {
    return dynamic_cast<const VoiceoverResourceCollection*>(&resource) != nullptr;
}

}  // namespace

void VoiceoverManager::Initialize() {
    SingletonComponent::Initialize();
    GetObject().SetName("VoiceoverManager");
    if (AudioManager* audio = AudioManager::GetInstance()) _defaultSource = audio->GetNarratorAudioSource();
    _time = Engine::Mixer::GetTime();
}

void VoiceoverManager::Play(VoiceoverResource* resource, VoiceoverCallbacks callbacks,
                            Engine::AudioSource* source, const std::string& localeOverride) {
    if (!resource) return;
    resource->Reset();
    Voiceover voiceover = _pending.Find(*resource);
    if (voiceover && !IsCollection(*resource)) return;
    if (!voiceover) {
        voiceover = std::make_shared<ManagedVoiceover>(TakeCopy(*resource), localeOverride);
        _pending.push_back(voiceover);
    }
    voiceover->Source = source ? source : _defaultSource;
    voiceover->SetListener(std::move(callbacks));
}

// Random sets are cached, so an equal request gets the same object again and with it the pool of
// members still to come. Anything else is copied anew for each request.
std::shared_ptr<VoiceoverResource> VoiceoverManager::TakeCopy(const VoiceoverResource& resource) {
    for (const auto& known : _cached) {
        if (known->Equals(resource)) return known;
    }
    std::shared_ptr<VoiceoverResource> copy(
        static_cast<VoiceoverResource*>(Engine::CopyOf(resource).release()));
    if (dynamic_cast<RandomVoiceover*>(copy.get())) _cached.push_back(copy);
    return copy;
}

void VoiceoverManager::OnFrame() {
    double now = Engine::Mixer::GetTime();
    // Taken before the pause is checked, so that time spent paused isn't counted after Resume.
    auto elapsed = static_cast<float>(now - std::exchange(_time, now));
    if (_scene != &Engine::Scenes::GetActive()) {
        _scene = Engine::Scenes::GetActive();
        ClearCached();
    }
    if (_isPaused) return;
    // Ends come first, so that a request due in this frame can find the turn free and its disable
    // period over.
    EndFinished(elapsed);
    EndDisablePeriods(elapsed);
    ProcessPending(elapsed);
}

void VoiceoverManager::EndFinished(float elapsed) {
    for (const Voiceover& voiceover : VoiceoverList(_active)) {
        if (!_active.Contains(voiceover)) continue;
        voiceover->PlaybackTime += elapsed;
        if (!IsAudioEnabled || voiceover->PlaybackTime >= voiceover->GetPlaybackDuration())
            End(voiceover, Ending::Over);
    }
}

void VoiceoverManager::EndDisablePeriods(float elapsed) {
    std::erase_if(_disabled, [&](const Voiceover& voiceover) {
        // A clip of 2 s with a disable duration of 3 s blocks equal requests for about 5 s from
        // its start.
        float end = voiceover->GetPlaybackDuration() + voiceover->GetResource().DisableDuration;
        bool isOver = !IsAudioEnabled || voiceover->DisableTime >= end;
        voiceover->DisableTime += elapsed;
        return isOver;
    });
}

void VoiceoverManager::ProcessPending(float elapsed) {
    _postPlaybackDelay = std::max(0.0f, _postPlaybackDelay - elapsed);
    // Meanwhile the delays of the requests stand still, so 1 s left here and a delay of 2 s add up
    // to about 3 s. The queue doesn't wait for it.
    if (_postPlaybackDelay > 0) return;
    for (const Voiceover& voiceover : VoiceoverList(_pending)) {
        bool isDue = !IsAudioEnabled || voiceover->DelayTime >= voiceover->GetResource().DelayDuration;
        voiceover->DelayTime += elapsed;
        if (isDue && !_isPaused && std::erase(_pending, voiceover) > 0) Process(voiceover);
    }
}

void VoiceoverManager::Process(const Voiceover& voiceover) {
    if (_disabled.Find(voiceover->GetResource()))
        Ignore(voiceover, Ending::Stopped);
    else
        FindTurn(voiceover);
}

// The order of the checks counts. An equal request is ignored even if forced, and a queueable one
// waits even if its priority is higher. Otherwise priority 5 interrupts 3, while 3 against 3 is
// ignored unless forced.
void VoiceoverManager::FindTurn(const Voiceover& voiceover) {
    if (!_current || !_current->IsPlaying()) return Start(voiceover);
    const VoiceoverResource& resource = voiceover->GetResource();
    const VoiceoverResource& current = _current->GetResource();
    if (resource.Equals(current)) {
        Ignore(voiceover, Ending::Stopped);
    } else if (resource.IsQueueable) {
        _queued.push_back(voiceover);
        _hasQueued = true;
    } else if (resource.IsForced || resource.Priority > current.Priority) {
        Interrupt(voiceover);
    } else {
        Ignore(voiceover, Ending::Stopped);
    }
}

void VoiceoverManager::Start(const Voiceover& voiceover) {
    if (auto* set = dynamic_cast<RandomVoiceover*>(&voiceover->GetResource())) set->MoveToNext();
    // Has to be listed before the clip is looked for, as End lets a sequence go on only while it
    // is listed.
    _active.push_back(voiceover);
    // A sequence goes on without the member that is missing.
    if (!voiceover->FindClip()) return Ignore(voiceover, Ending::Over);
    _current = voiceover;
    // A sequence starts the same request again for its next member. If the frame began at 10.0 and
    // loading ended at 10.3, PlaybackTime becomes -0.3; a next frame at 10.5 adds 0.5 and gets
    // 0.2, the time really played.
    voiceover->ResetTimes();
    // Loading it may have taken a while since the frame began.
    voiceover->PlaybackTime = static_cast<float>(_time - Engine::Mixer::GetTime());
    if (IsAudioEnabled) voiceover->Play();
    OnStarted(voiceover);
    // Its turn may come in a pause, when the one before it is stopped.
    if (_isPaused && voiceover->IsPlaying()) voiceover->Pause();
}

void VoiceoverManager::Interrupt(const Voiceover& voiceover) {
    // The copy keeps the request alive should a listener make the manager drop it.
    Voiceover(_current)->OnInterrupted();
    StopCurrent(Ending::Interrupted);
    Start(voiceover);
}

// Reports a start and an end without a sound. Ending::Stopped keeps a sequence from going on to
// its next member, while Ending::Over lets it.
void VoiceoverManager::Ignore(const Voiceover& voiceover, Ending ending) {
    voiceover->OnIgnored();
    OnStarted(voiceover);
    End(voiceover, ending);
}

void VoiceoverManager::OnStarted(const Voiceover& voiceover) {
    Engine::Try("Whoever listens to all voice-overs", [&] { VoiceoverStarted(*voiceover); });
    voiceover->OnStarted();
    if (voiceover->GetResource().DisableDuration > 0) Disable(voiceover);
}

// With Individual the period is held by a new request for the current member, so it concerns that
// member asked for by itself and not the set.
void VoiceoverManager::Disable(const Voiceover& voiceover) {
    Voiceover disabled = voiceover;
    auto* set = dynamic_cast<RandomVoiceover*>(&voiceover->GetResource());
    if (set && set->DisableMode == DisableDurationMode::Individual) {
        if (!set->GetCurrent()) return;
        disabled = std::make_shared<ManagedVoiceover>(TakeCopy(*set->GetCurrent()), "");
    }
    // An ignored or newly made request may not have its length yet, and the period includes it.
    disabled->FindClip();
    if (!_disabled.Find(disabled->GetResource())) _disabled.push_back(disabled);
}

// Taken by value, since StopCurrent passes _current, which is cleared here. After the first of two
// members a sequence stays listed while the end is reported, then moves on and goes through
// FindTurn again, as something else may have the turn by now. After the second it is reset and the
// queue is served.
void VoiceoverManager::End(Voiceover voiceover, Ending ending) {
    _postPlaybackDelay = voiceover->GetResource().PostPlaybackDelayDuration;
    auto* sequence = dynamic_cast<VoiceoverSequence*>(&voiceover->GetResource());
    bool goesOn = sequence && ending == Ending::Over && !sequence->IsCurrentLast();
    // Between its members a sequence keeps its turn, unless somebody stops it there.
    if (!goesOn) std::erase(_active, voiceover);
    if (_current == voiceover) _current = nullptr;
    Engine::Try("Whoever listens to all voice-overs", [&] { VoiceoverEnded(*voiceover); });
    voiceover->OnEnded();
    // Its own disable period, which has begun with the first member, doesn't concern the others.
    if (goesOn && std::erase(_active, voiceover) > 0 && sequence->MoveToNext()) return FindTurn(voiceover);
    if (sequence) sequence->Reset();
    // Those in the queue would lose their turn at once to the one that interrupts.
    if (ending != Ending::Interrupted) ProcessQueue();
}

void VoiceoverManager::ProcessQueue() {
    if (!_queued.empty() && !IsPlaying()) {
        Voiceover next = _queued.front();
        // Taken out before it starts: without a clip it ends at once and comes back here for the
        // next.
        _queued.erase(_queued.begin());
        Start(next);
    }
    // The flag is cleared before the event, so that nested calls report it once.
    if (_queued.empty() && std::exchange(_hasQueued, false)) OnQueueEmpty();
}

bool VoiceoverManager::IsPlaying() const {
    return std::ranges::any_of(_active, [](const Voiceover& voiceover) { return voiceover->IsPlaying(); });
}

void VoiceoverManager::Pause() {
    _isPaused = true;
    for (const Voiceover& voiceover : VoiceoverList(_active)) voiceover->Pause();
}

void VoiceoverManager::Resume() {
    _isPaused = false;
    for (const Voiceover& voiceover : VoiceoverList(_active)) voiceover->Resume();
}

// Loss of focus and a pause of the program may both arrive. The first pauses, the second changes
// nothing, and the first to be taken back resumes.
void VoiceoverManager::PauseForPlatform(bool isPaused) {
    // What somebody else has paused stays so when the program comes back.
    if (isPaused && !_isPaused) {
        _isPausedByPlatform = true;
        Pause();
    } else if (!isPaused && std::exchange(_isPausedByPlatform, false)) {
        Resume();
    }
}

void VoiceoverManager::Stop() {
    for (VoiceoverList* list : {&_active, &_pending, &_queued}) {
        for (const Voiceover& voiceover : *list) {
            voiceover->Stop();
            if (!IsCollection(voiceover->GetResource())) voiceover->ClearListeners();
        }
        list->clear();
    }
    StopCurrent();
}

void VoiceoverManager::StopCurrent(Ending ending) {
    if (!_current) return;
    _current->Stop();
    End(_current, ending);
}

void VoiceoverManager::Stop(VoiceoverResource* resource) {
    if (!resource)
        return Debugging::Devevid::LogWarning("VoiceoverManager", "Passed null resource into Stop()");
    // Asked before the request is removed. End isn't called here, so the queue is moved on below,
    // once Cancel has taken equal requests out of it.
    bool hadTurn = _active.Find(*resource) != nullptr;
    for (const Voiceover& voiceover : _active) {
        if (voiceover->GetResource().Equals(*resource)) voiceover->Stop();
    }
    _active.Remove(*resource);
    Cancel(*resource);
    if (hadTurn) ProcessQueue();
}

void VoiceoverManager::UnloadAllVoiceovers(bool unloadUnusedAssets) {
    if (Voiceover current = std::exchange(_current, nullptr)) current->Stop();
    for (VoiceoverList* list : {&_active, &_pending, &_disabled, &_queued}) list->clear();
    ClearCached();
    if (unloadUnusedAssets) Engine::Resources::ReleaseUnused();
}

}  // namespace Vexly::Audio::Voiceovers
