#pragma once

#include <cmath>
#include <functional>
#include <string>

#include "engine/base/Vector.h"
#include "engine/platform/Input.h"

namespace Vexly::Curves {

/// For tools that edit paths: while a key is held, it gives the position that an edit works with.
class BezierHelperFunction {
public:
    using EventFunctionType = std::function<Engine::Vector3()>;
    using PositionFunctionType = std::function<Engine::Vector3(Engine::Vector3)>;

    BezierHelperFunction(Engine::Key shortcut, std::string name, EventFunctionType eventFunction = {},
                         PositionFunctionType positionFunction = {})
        : FunctionName(std::move(name)),
          ShortcutKeyCode(shortcut),
          EventFunction(std::move(eventFunction)),
          PositionFunction(std::move(positionFunction)) {}

    std::string FunctionName;
    Engine::Key ShortcutKeyCode;
    /// Gives the position when the key is pressed.
    EventFunctionType EventFunction;
    /// Makes it of each position that comes while the key is held.
    PositionFunctionType PositionFunction;
    bool IsBeingUsed = false;
    Engine::Vector3 OutputPosition;

    void ProcessHelperFunction(Engine::Key heldKey) {
        if (heldKey != ShortcutKeyCode) return;
        if (EventFunction) OutputPosition = EventFunction();
        IsBeingUsed = !EventFunction || IsOutputValid(OutputPosition);
    }
    void ProcessHelperFunction(Engine::Vector3 position) {
        if (!IsBeingUsed) return;
        if (PositionFunction)
            OutputPosition = PositionFunction(position);
        else
            IsBeingUsed = IsOutputValid(OutputPosition);
    }
    void CheckFunctionRelease(Engine::Key heldKey) {
        if (heldKey != ShortcutKeyCode) IsBeingUsed = false;
    }
    static bool IsOutputValid(Engine::Vector3 output) {
        return !std::isnan(output.x) && !std::isnan(output.y) && !std::isnan(output.z);
    }
};

}  // namespace Vexly::Curves
