#pragma once

union SDL_Event;

namespace Engine {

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
    void ReportHiddenPress();

    bool _isPaused = false;
    /// Another window got the release of the mouse. SDL takes the next press for the old one and is silent.
    bool _isNextPressHidden = false;
};

}  // namespace Engine
