#include "localisation_audio/voiceovers/VoiceoverManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/content/Resources.h"
#include "engine/sound/Mixer.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/VoiceoverSequence.h"

namespace Vexly::Audio::Voiceovers {

using namespace Assets;

namespace {

template <class T>
bool Contains(const std::vector<T>& list, const T& element) {
    return std::ranges::find(list, element) != list.end();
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
    Voiceover voiceover = TakeManaged(*resource, localeOverride);
    voiceover->Source = source ? source : _defaultSource;
    voiceover->SetListener(std::move(callbacks));
    if (Find(_pending, *resource)) return;
    voiceover->DelayTime = 0;
    _pending.push_back(std::move(voiceover));
}

VoiceoverManager::Voiceover VoiceoverManager::TakeManaged(const VoiceoverResource& resource,
                                                          const std::string& localeOverride) {
    bool isCollection = dynamic_cast<const VoiceoverResourceCollection*>(&resource) != nullptr;
    Voiceover known = isCollection ? Find(_cached, resource) : nullptr;
    // One that has its turn, or waits for it, belongs to whoever asked for it.
    if (known && !Contains(_active, known) && !Contains(_queued, known)) return known;
    auto voiceover = std::make_shared<ManagedVoiceover>(resource, localeOverride);
    if (isCollection && !known) _cached.push_back(voiceover);
    return voiceover;
}

VoiceoverManager::Voiceover VoiceoverManager::Find(const List& list, const VoiceoverResource& resource) {
    auto place = std::ranges::find_if(
        list, [&](const Voiceover& voiceover) { return voiceover->GetResource().Equals(resource); });
    return place == list.end() ? nullptr : *place;
}

void VoiceoverManager::Remove(List& list, const VoiceoverResource& resource) {
    std::erase_if(list,
                  [&](const Voiceover& voiceover) { return voiceover->GetResource().Equals(resource); });
}

void VoiceoverManager::OnFrame() {
    double now = Engine::Mixer::GetTime();
    auto elapsed = static_cast<float>(now - std::exchange(_time, now));
    if (_scene != &Engine::Scenes::GetActive()) {
        _scene = Engine::Scenes::GetActive();
        ClearCached();
    }
    if (_isPaused) return;
    EndFinished(elapsed);
    EndDisablePeriods(elapsed);
    ProcessPending(elapsed);
}

void VoiceoverManager::EndFinished(float elapsed) {
    for (const Voiceover& voiceover : List(_active)) {
        if (!Contains(_active, voiceover)) continue;
        voiceover->PlaybackTime += elapsed;
        if (!IsAudioEnabled || voiceover->PlaybackTime >= voiceover->GetPlaybackDuration())
            End(voiceover, Ending::Over);
    }
}

void VoiceoverManager::EndDisablePeriods(float elapsed) {
    std::erase_if(_disabled, [&](const Voiceover& voiceover) {
        float end = voiceover->GetPlaybackDuration() + voiceover->GetResource().DisableDuration;
        return !IsAudioEnabled ||
               std::exchange(voiceover->DisableTime, voiceover->DisableTime + elapsed) >= end;
    });
}

void VoiceoverManager::ProcessPending(float elapsed) {
    _postPlaybackDelay = std::max(0.0f, _postPlaybackDelay - elapsed);
    if (_postPlaybackDelay > 0) return;
    for (const Voiceover& voiceover : List(_pending)) {
        bool isDue = !IsAudioEnabled || voiceover->DelayTime >= voiceover->GetResource().DelayDuration;
        voiceover->DelayTime += elapsed;
        if (isDue && std::erase(_pending, voiceover) > 0) Process(voiceover);
    }
}

void VoiceoverManager::Process(const Voiceover& voiceover) {
    if (Find(_disabled, voiceover->GetResource()))
        Ignore(voiceover, Ending::Stopped);
    else
        FindTurn(voiceover);
}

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
    // A sequence goes on without the member that is missing.
    if (!voiceover->FindClip()) return Ignore(voiceover, Ending::Over);
    _current = voiceover;
    if (!Contains(_active, voiceover)) _active.push_back(voiceover);
    voiceover->ResetTimes();
    if (IsAudioEnabled) voiceover->Play();
    OnStarted(voiceover);
}

void VoiceoverManager::Interrupt(const Voiceover& voiceover) {
    Voiceover current = _current;
    current->OnInterrupted();
    current->Stop();
    End(current, Ending::Interrupted);
    Start(voiceover);
}

void VoiceoverManager::Ignore(const Voiceover& voiceover, Ending ending) {
    voiceover->OnIgnored();
    OnStarted(voiceover);
    End(voiceover, ending);
}

void VoiceoverManager::OnStarted(const Voiceover& voiceover) {
    VoiceoverStarted(*voiceover);
    voiceover->OnStarted();
    if (voiceover->GetResource().DisableDuration > 0) Disable(voiceover);
}

void VoiceoverManager::Disable(const Voiceover& voiceover) {
    Voiceover disabled = voiceover;
    auto* set = dynamic_cast<RandomVoiceover*>(&voiceover->GetResource());
    if (set && set->DisableMode == DisableDurationMode::Individual) {
        if (!set->GetCurrent()) return;
        disabled = std::make_shared<ManagedVoiceover>(*set->GetCurrent(), "");
    }
    disabled->FindClip();
    if (!Find(_disabled, disabled->GetResource())) _disabled.push_back(disabled);
}

void VoiceoverManager::End(Voiceover voiceover, Ending ending) {
    _postPlaybackDelay = voiceover->GetResource().PostPlaybackDelayDuration;
    std::erase(_active, voiceover);
    if (_current == voiceover) _current = nullptr;
    VoiceoverEnded(*voiceover);
    voiceover->OnEnded();
    if (auto* sequence = dynamic_cast<VoiceoverSequence*>(&voiceover->GetResource())) {
        bool goesOn = ending == Ending::Over && !sequence->IsCurrentLast() && sequence->MoveToNext();
        // Its own disable period, which has begun with the first member, doesn't concern the others.
        if (goesOn) return FindTurn(voiceover);
        sequence->Reset();
    }
    // Those in the queue would lose their turn at once to the one that interrupts.
    if (ending != Ending::Interrupted) ProcessQueue();
}

void VoiceoverManager::ProcessQueue() {
    if (!_queued.empty() && !IsPlaying()) {
        Voiceover next = _queued.front();
        _queued.erase(_queued.begin());
        Start(next);
    }
    if (_queued.empty() && std::exchange(_hasQueued, false)) OnQueueEmpty();
}

bool VoiceoverManager::IsPlaying() const {
    return std::ranges::any_of(_active, [](const Voiceover& voiceover) { return voiceover->IsPlaying(); });
}

void VoiceoverManager::Pause() {
    _isPaused = true;
    for (const Voiceover& voiceover : List(_active)) voiceover->Pause();
}

void VoiceoverManager::Resume() {
    _isPaused = false;
    for (const Voiceover& voiceover : List(_active)) voiceover->Resume();
}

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
    for (List* list : {&_active, &_pending, &_queued}) {
        for (const Voiceover& voiceover : *list) {
            voiceover->Stop();
            if (!Contains(_cached, voiceover)) voiceover->ClearListeners();
        }
        list->clear();
    }
    StopCurrent();
}

void VoiceoverManager::StopCurrent() {
    if (!_current) return;
    _current->Stop();
    End(_current, Ending::Stopped);
}

void VoiceoverManager::Stop(VoiceoverResource* resource) {
    if (!resource) return Engine::Log::Warning("Passed null resource into Stop()");
    for (const Voiceover& voiceover : _active) {
        if (voiceover->GetResource().Equals(*resource)) voiceover->Stop();
    }
    Remove(_active, *resource);
    Cancel(*resource);
}

void VoiceoverManager::Cancel(const VoiceoverResource& resource) {
    CancelDelayed(resource);
    CancelQueued(resource);
}

void VoiceoverManager::UnloadAllVoiceovers(bool unloadUnusedAssets) {
    if (_current) _current->Stop();
    _current = nullptr;
    for (List* list : {&_active, &_pending, &_disabled, &_queued, &_cached}) list->clear();
    if (unloadUnusedAssets) Engine::Resources::ReleaseUnused();
}

VoiceoverManager::Voiceover VoiceoverManager::FindByClip(std::string_view clipName) const {
    for (const List* list : {&_active, &_pending, &_queued}) {
        for (const Voiceover& voiceover : *list) {
            Clip clip = voiceover->GetResource().GetAudioClip();
            if (clip && clip->GetName() == clipName) return voiceover;
        }
    }
    return nullptr;
}

void VoiceoverManager::AddCallback(std::string_view clipName, ManagedVoiceover::Listener listener) {
    if (Voiceover voiceover = FindByClip(clipName)) return voiceover->AddListener(std::move(listener));
    Engine::Log::Warning("The VO: " + std::string(clipName) +
                         " is not currently playing, pending, or queued. VO OnEnd fired immediately.");
    if (listener->OnEnd) listener->OnEnd(nullptr);
}

void VoiceoverManager::RemoveCallback(std::string_view clipName, const ManagedVoiceover::Listener& listener) {
    if (Voiceover voiceover = FindByClip(clipName)) voiceover->RemoveListener(listener);
}

void VoiceoverManager::ClearCallbacks(VoiceoverResource* resource) {
    if (!resource) throw Engine::ArgumentNullError("resource");
    auto* collection = dynamic_cast<VoiceoverResourceCollection*>(resource);
    if (!collection) return ClearCallbacksOf(resource->GetName());
    for (const auto& member : collection->GetVoiceovers()) {
        if (member) ClearCallbacksOf(member->GetName());
    }
}

void VoiceoverManager::ClearCallbacksOf(const std::string& clipName) {
    if (Voiceover voiceover = FindByClip(clipName)) voiceover->ClearListeners();
}

}  // namespace Vexly::Audio::Voiceovers
