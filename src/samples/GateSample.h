#pragma once

#include "flow_ui/dialogs/VUIView.h"
#include "grownup/gate/AgeGate.h"

/// A screen that leads to every kind of gate.
namespace GateSample {

/// Its buttons bear the names of the questions. The log tells the keys of each right answer, and the results.
class Gates : public Vexly::Flow::VUIView {
public:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    static void Open(Vexly::AgeGates::AgeGateChallengeType type, const char* action);
    static std::string FindRightKeys();

    std::string _rightKeys;
};

void Register();

}  // namespace GateSample
