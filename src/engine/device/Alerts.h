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
    /// Whether it can be closed without an answer.
    bool IsCancelable = false;
    /// Given when it is shown.
    int Id = 0;
};

/// One alert is shown at a time, until one of its buttons is pressed.
namespace Alerts {

/// The alert's id.
int Show(Alert alert);
/// Takes it back without an answer. One that is gone already is no error.
void Dismiss(int id);
/// None when nothing waits for an answer.
const Alert* GetShown();
/// An ArgumentError when no such button is shown.
void Press(const std::string& button);

}  // namespace Alerts

}  // namespace Engine
