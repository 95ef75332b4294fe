#pragma once

#include <cstdint>
#include <optional>

#include "engine/platform/Input.h"

union SDL_Event;

namespace Engine {

/// What one of the window system's key codes means here.
std::optional<Key> ToKey(std::int32_t code);

/// Passes on what the window system reported since the last call: fingers, mouse, keys, focus, the end.
class WindowEvents {
public:
    void Read();

    /// While nobody sees the program, it stands still.
    bool IsPaused() const { return _isPaused; }
    void Pause() { SetPaused(true); }

    // Everything that has to know hears that the program went out of sight or came back.

    static void TellPaused(bool isPaused);
    static void TellFocused(bool isFocused);

private:
    void ReadOne(const SDL_Event& event);
    void ReadWindow(const SDL_Event& event);
    void SetPaused(bool isPaused);
    void FindHiddenRelease();
    void ReportHiddenPress();

    bool _isPaused = false;
    /// The mouse was released over another window, or while this one was put aside. SDL takes the next press
    /// for the old one and is silent.
    bool _isNextPressHidden = false;
};

}  // namespace Engine
