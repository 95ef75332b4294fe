/*
 * Plays an animal's payoff animation and can move chosen parts of it to the layer that the render
 * camera ignores. The parts' own layers are stored on creation, so that the move can be undone.
 * The end of the payoff is told by a timer set to the computed length of the clips, and that timer
 * advances only when UpdatePayoffAnimationTimer is called.
 */
#include "minigames/common/MinigameAnimal.h"

#include "core/debugging/Devevid.h"
#include "engine/objects/Layers.h"
#include "minigames/common/PictureTaker.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Utilities::Timer;

void MinigameAnimal::Fields(FieldVisitor& f) {
    f("m_Type", m_Type);
    f("m_Animation", m_Animation);
    f("m_PayoffAnimationClips", m_PayoffAnimationClips);
    f("m_PayoffAnimationSpeed", m_PayoffAnimationSpeed);
    f("m_ObjectsIgnoredByRenderCamera", m_ObjectsIgnoredByRenderCamera);
}

void MinigameAnimal::OnCreated() {
    SetIgnoredObjectsInitialLayers();
}

void MinigameAnimal::SetIgnoredObjectsInitialLayers() {
    m_IgnoredObjectsInitialLayers.clear();
    for (const auto& object : m_ObjectsIgnoredByRenderCamera)
        m_IgnoredObjectsInitialLayers.push_back(object ? object->GetLayer() : 0);
}

void MinigameAnimal::SetIgnoreRenderCameraLayers(bool useIgnoreLayer) {
    const int ignored = Layers::IndexOf(PictureTaker::IGNORE_RENDER_CAMERA_LAYER);
    for (std::size_t i = 0; i < m_ObjectsIgnoredByRenderCamera.size(); ++i) {
        if (const auto& object = m_ObjectsIgnoredByRenderCamera[i])
            object->SetLayer(useIgnoreLayer ? ignored : m_IgnoredObjectsInitialLayers[i]);
    }
}

void MinigameAnimal::PlayPayoffAnimation(Action onComplete) {
    if (!m_Animation) {
        Debugging::Devevid::LogError("MinigameAnimal", GetObject().GetName() + ": m_Animation is null.");
        // The callback runs even when nothing can be played, because the caller's next step may
        // hang on it, as the minigame's ending does.
        if (onComplete) onComplete();
        return;
    }
    float seconds = StartPayoffClips();
    if (!onComplete) return;
    m_AnimationTimer = std::make_shared<Timer>();
    m_AnimationTimer->SetHandlingPauseManager(true);
    m_AnimationTimer->OnDone = std::move(onComplete);
    m_AnimationTimer->Start(seconds);
}

float MinigameAnimal::StartPayoffClips() {
    m_Animation->Stop();
    // With no clips listed, the animation's default clip is played and timed instead; without that
    // one too the length is 0.
    if (m_PayoffAnimationClips.empty()) {
        m_Animation->Play();
        const AnimationClip* clip = m_Animation->GetDefaultClip();
        return clip ? clip->GetLength() / m_PayoffAnimationSpeed : 0;
    }
    float seconds = 0;
    for (const auto& clip : m_PayoffAnimationClips) {
        if (!clip) continue;
        if (ClipTrack* track = m_Animation->Queue(clip->GetName())) track->Speed = m_PayoffAnimationSpeed;
        // Queued clips play one after another, so their times add up: 2 and 4 seconds at speed 2
        // make 1 + 2 = 3 seconds.
        seconds += clip->GetLength() / m_PayoffAnimationSpeed;
    }
    return seconds;
}

void MinigameAnimal::UpdatePayoffAnimationTimer() {
    // The local copy keeps the timer alive during Update, even if its callback starts another
    // payoff and so replaces m_AnimationTimer.
    if (auto timer = m_AnimationTimer) timer->Update();
}

}  // namespace Vexly::Gameplay
