#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Engine {

/// A message of the device itself, over whatever the program shows.
struct Alert {
    std::string Title;
    std::string Message;
    std::vector<std::string> Buttons;
    /// Gets the place of the button that was pressed.
    std::function<void(int)> Answer;
};

/// One alert is shown at a time, until one of its buttons is pressed.
namespace Alerts {

void Show(Alert alert);
/// None when nothing waits for an answer.
const Alert* GetShown();
/// An ArgumentError when no such button is shown.
void Press(const std::string& button);

}  // namespace Alerts

}  // namespace Engine
