#pragma once

#include <functional>
#include <vector>

#include "core/patterns/Observer.h"
#include "game/sequence/VoiceOverData.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// Plays what comes after a minigame was won, and says when it has ended. It stands on the view's object.
class OutroController : public Patterns::Observer::Observer {
public:
    using OnOutroSequenceDone = std::function<void()>;

    /// Lines to be said one after the other.
    std::vector<VOAlternatives> OutroVOs;

    void StartOutroSequence(OnOutroSequenceDone onOutroSequenceDone);

protected:
    virtual void MainOutroSequence();
    virtual void EndOutroSequence();
    virtual void PlayOutroVOs(const VOController::OnQueuedVOEnded& onDone);

private:
    OnOutroSequenceDone m_OnOutroSequenceDone;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
