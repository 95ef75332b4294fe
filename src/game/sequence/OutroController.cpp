#include "game/sequence/OutroController.h"

namespace Vexly::Gameplay::MiniGameSequence {

void OutroController::StartOutroSequence(OnOutroSequenceDone onOutroSequenceDone) {
    m_OnOutroSequenceDone = std::move(onOutroSequenceDone);
    MainOutroSequence();
}

void OutroController::MainOutroSequence() {
    PlayOutroVOs({this, &OutroController::EndOutroSequence});
}

void OutroController::EndOutroSequence() {
    if (m_OnOutroSequenceDone) m_OnOutroSequenceDone();
}

void OutroController::PlayOutroVOs(const VOController::OnQueuedVOEnded& onDone) {
    for (const VOAlternatives& step : OutroVOs)
        VOController::GetInstance().PlayRandomVOWithCallback(step, onDone, true);
    if (OutroVOs.empty()) onDone();
}

}  // namespace Vexly::Gameplay::MiniGameSequence
