/*
 * Runs the enabled mixers in two passes a frame: first each moves its clips and applies their
 * values, then the events gathered on the way are told. Clips stand in _playing from the oldest to
 * the newest, and each is blended over what those before it wrote. Once one has full weight, those
 * before it are rewound and dropped.
 */
#include "engine/frame/ClipMixer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/base/Try.h"

namespace Engine {

namespace {

/// Leaving empties a place, so that the walk over them goes on.
std::vector<ClipMixer*>& GetRunning() {
    static std::vector<ClipMixer*> running;
    return running;
}

}  // namespace

void ClipMixer::OnEnabled() {
    GetRunning().push_back(this);
}

void ClipMixer::OnDisabled() {
    _events.clear();
    std::ranges::replace(GetRunning(), this, nullptr);
    // Stop is virtual, so what a derived class has waiting goes as well.
    if (!GetObject().IsActiveInScene()) Stop();
}

void ClipMixer::AdvanceAll() {
    auto& running = GetRunning();
    // By index, because a clip or an event may enable another mixer, and the growing vector would
    // invalidate iterators.
    for (std::size_t i = 0; i < running.size(); ++i) {
        if (running[i]) running[i]->Animate(Time::Delta());
    }
    // Whoever hears of an event sees every object where this frame shows it.
    for (std::size_t i = 0; i < running.size(); ++i) {
        if (running[i]) running[i]->TellEvents();
    }
    std::erase(running, nullptr);
}

void ClipMixer::Start(std::shared_ptr<ClipTrack> track, float fadeSeconds) {
    if (!track->GetClip()) return;
    // A track has a single clock, which would advance twice a frame if it stood in the list twice.
    std::erase_if(_playing, [&](const auto& playing) { return playing->track == track; });
    _playing.push_back(std::make_shared<Playing>(GetObject(), std::move(track), fadeSeconds));
    if (fadeSeconds > 0) return;
    // Full weight from the start also keeps AdvanceClips from dividing by a fade of 0 seconds.
    _playing.back()->weight = 1;
    DropFinished();
}

void ClipMixer::Stop() {
    for (const auto& playing : std::exchange(_playing, {})) playing->track->Rewind();
}

bool ClipMixer::IsPlaying(const AnimationClip& clip) const {
    return std::ranges::any_of(_playing,
                               [&](const auto& playing) { return playing->track->GetClip() == &clip; });
}

void ClipMixer::AdvanceClips(float seconds, float speed) {
    // A clip may switch off the object that plays it, which stops all.
    auto walk = _playing;
    for (const auto& playing : walk) {
        if (!IsRunning()) return;
        if (playing->weight < 1)
            playing->weight = std::min(1.0f, playing->weight + seconds / playing->fadeSeconds);
        // A clip that ends here still shows its last pose below; it is dropped only after the
        // walk.
        playing->isOver = !playing->track->Advance(seconds * speed, _events);
        if (const AnimationClip* clip = playing->track->GetClip())
            playing->binding.Apply(*clip, clip->ToStep(playing->track->Time), playing->weight);
    }
    DropFinished();
}

void ClipMixer::TellEvents() {
    // Taken out first, because an answer may disable this mixer, which clears _events.
    for (const std::string& event : std::exchange(_events, {})) {
        if (IsRunning()) Tell(event);
    }
}

/// Those that ended, and those that another has taken over from.
void ClipMixer::DropFinished() {
    bool isCovered = false;
    for (auto playing = _playing.rbegin(); playing != _playing.rend(); ++playing) {
        (*playing)->isOver |= isCovered;
        // With weights 1, 0.4 and 1 the first two go; with 1 and 0.4 both stay. One that ended at
        // full weight still covers the older ones.
        isCovered |= (*playing)->weight >= 1;
        if ((*playing)->isOver) (*playing)->track->Rewind();
    }
    std::erase_if(_playing, [](const auto& playing) { return playing->isOver; });
}

void ClipMixer::Tell(const std::string& event) {
    for (SceneObject* object = &GetObject(); object; object = object->GetParent()) {
        auto operation = FindOperation(*object, event);
        if (!operation) continue;
        Try("The clip event \"" + event + "\" of \"" + GetName() + "\"", [&] { operation({}); });
        return;
    }
    Log::Warning("Nobody answers to the clip event \"" + event + "\" of \"" + GetName() + "\"");
}

}  // namespace Engine
