/*
 * Picks clips by name and hands their tracks to ClipMixer. Play and CrossFade reuse one track for
 * a clip, so a speed or wrap mode set on it lasts from one play to the next, whereas Queue makes a
 * new track each time. Queued tracks wait until nothing plays, and Animate then starts the first
 * of them.
 */
#include "engine/frame/ClipPlayer.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Engine {

void ClipPlayer::Fields(FieldVisitor& f) {
    f("defaultClip", _defaultClip);
    f("clips", _clips);
    f("playAutomatically", _playAutomatically);
}

void ClipPlayer::OnEnabled() {
    ClipMixer::OnEnabled();
    // The flag is true at first, and later only if the object was inactive when OnDisabled ran, so
    // switching just the component off and on doesn't restart the clip. It is cleared even where
    // nothing starts by itself.
    if (std::exchange(_wasInactive, false) && _playAutomatically && _defaultClip) Play();
}

void ClipPlayer::OnDisabled() {
    ClipMixer::OnDisabled();
    _wasInactive = !GetObject().IsActiveInScene();
}

AnimationClip* ClipPlayer::FindClip(std::string_view name) const {
    if (_defaultClip && (name.empty() || _defaultClip->GetName() == name)) return _defaultClip.Get();
    for (const Ref<AnimationClip>& clip : _clips) {
        if (clip && clip->GetName() == name) return clip.Get();
    }
    return nullptr;
}

std::shared_ptr<ClipTrack> ClipPlayer::FindTrack(std::string_view name) {
    AnimationClip* clip = FindClip(name);
    if (!clip) return nullptr;
    auto known = std::ranges::find(_tracks, clip, &ClipTrack::GetClip);
    return known != _tracks.end() ? *known : _tracks.emplace_back(std::make_shared<ClipTrack>(*clip));
}

float ClipPlayer::GetLength(std::string_view name) const {
    const AnimationClip* clip = FindClip(name);
    return clip ? clip->GetLength() : 0;
}

bool ClipPlayer::Play(std::string_view name) {
    return CrossFade(name, 0);
}

bool ClipPlayer::CrossFade(std::string_view name, float seconds) {
    auto track = FindTrack(name);
    // Having no default clip to play is no mistake, so an empty name gets no warning.
    if (!track && !name.empty())
        Log::Warning("\"" + GetName() + "\" has no clip \"" + std::string(name) + "\" to play");
    if (!track || !GetObject().IsActiveInScene()) return false;
    _queue.clear();
    // Fading once more to the newest clip would throw its weight back to 0.
    if (seconds <= 0 || track.get() != GetLatest()) Start(std::move(track), seconds);
    return true;
}

ClipTrack* ClipPlayer::Queue(std::string_view name) {
    AnimationClip* clip = FindClip(name);
    if (!clip || !GetObject().IsActiveInScene()) return nullptr;
    // The queue, and later the mixer, owns the track, so the pointer must not be kept beyond its
    // end or a Stop.
    return _queue.emplace_back(std::make_shared<ClipTrack>(*clip)).get();
}

void ClipPlayer::Stop() {
    ClipMixer::Stop();
    _queue.clear();
}

bool ClipPlayer::IsPlaying(std::string_view name) const {
    const AnimationClip* clip = FindClip(name);
    return clip && ClipMixer::IsPlaying(*clip);
}

void ClipPlayer::Animate(float seconds) {
    // A looping clip doesn't end by itself and keeps the queue waiting.
    if (!ClipMixer::IsPlaying() && !_queue.empty()) {
        Start(_queue.front(), 0);
        _queue.pop_front();
    }
    AdvanceClips(seconds);
}

}  // namespace Engine
