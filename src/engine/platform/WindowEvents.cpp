/*
 * Passes what SDL reports to the rest of the engine: keys, mouse and fingers to Input, window
 * changes to Display, and pauses and changes of focus to components and the mixer. Read takes all
 * waiting events once per call and sends each through ReadOne. SetPaused keeps the window's state
 * and drops repeats, while the Tell methods only spread the news. A flag remembers that a mouse
 * release went unseen, so that the press SDL then leaves out can be made up for.
 */
#include "engine/platform/WindowEvents.h"

#include <SDL.h>

#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/objects/Lifecycle.h"
#include "engine/platform/ScreenSleep.h"
#include "engine/sound/Mixer.h"

namespace Engine {

// Several codes can mean the same key; empty for one that the engine doesn't use.
std::optional<Key> ToKey(std::int32_t code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_UP:
            return Key::Up;
        case SDLK_DOWN:
            return Key::Down;
        case SDLK_TAB:
            return Key::Next;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
        case SDLK_SPACE:
            return Key::Submit;
        default:
            return {};
    }
}

namespace {

void ReadKey(const SDL_KeyboardEvent& event) {
    auto key = ToKey(event.keysym.sym);
    // A key that is held down repeats its event, but counts as one press.
    if (!key || event.repeat) return;
    event.type == SDL_KEYDOWN ? Input::PressKey(*key) : Input::ReleaseKey(*key);
}

template <class Number>
Vector2 ToScreen(Number x, Number y) {
    return Display::FromWindow({static_cast<float>(x), static_cast<float>(y)});
}

void ReadMouse(const SDL_Event& event) {
    // The system also reports fingers as a mouse.
    if (event.type == SDL_MOUSEMOTION) {
        // Such an event is dropped because ReadFinger already reports the same touch; otherwise it
        // would count twice.
        if (event.motion.which == SDL_TOUCH_MOUSEID) return;
        Input::Move(Input::Mouse, ToScreen(event.motion.x, event.motion.y));
        return;
    }
    if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) return;
    auto tell = event.type == SDL_MOUSEBUTTONDOWN ? Input::Press : Input::Release;
    tell(Input::Mouse, ToScreen(event.button.x, event.button.y));
}

bool IsDown(Uint32 buttons) {
    return (buttons & SDL_BUTTON_LMASK) != 0;
}

/// Fingers are reported in shares of the window.
void ReadFinger(const SDL_TouchFingerEvent& event) {
    int width = 0;
    int height = 0;
    // A share of 0.5 in a window 800 wide is 400, which ToScreen then converts as it does for the
    // mouse.
    SDL_GetWindowSize(SDL_GetWindowFromID(event.windowID), &width, &height);
    auto tell = event.type == SDL_FINGERDOWN ? Input::Press
                : event.type == SDL_FINGERUP ? Input::Release
                                             : Input::Move;
    tell(event.fingerId, ToScreen(event.x * static_cast<float>(width), event.y * static_cast<float>(height)));
}

}  // namespace

void WindowEvents::SetPaused(bool isPaused) {
    // Minimizing and hiding may both be reported for one pause; components hear of it once.
    if (isPaused == _isPaused) return;
    _isPaused = isPaused;
    TellPaused(isPaused);
}

void WindowEvents::TellPaused(bool isPaused) {
    // Touches end before the components hear of the pause. The preferences are saved after the
    // hooks, so they include what a component sets in OnAppPaused.
    if (isPaused) Input::CancelTouches();
    Lifecycle::RunHooks(FrameHook::AppPaused, [=](Component& component) { component.OnAppPaused(isPaused); });
    Mixer::SetPaused(isPaused);
    // A paused program may never be woken again.
    if (isPaused) Preferences::Save();
}

void WindowEvents::TellFocused(bool isFocused) {
    if (!isFocused) Input::CancelTouches();
    Lifecycle::RunHooks(FrameHook::AppFocused,
                        [=](Component& component) { component.OnAppFocused(isFocused); });
}

// SDL still counts the button as held while the system says it is up, so it was let go where SDL
// didn't see it. SDL sends no press for a button it believes to be down, so the next one would be
// lost.
void WindowEvents::FindHiddenRelease() {
    if (IsDown(SDL_GetMouseState(nullptr, nullptr)) && !IsDown(SDL_GetGlobalMouseState(nullptr, nullptr)))
        _isNextPressHidden = true;
}

void WindowEvents::ReportHiddenPress() {
    int x = 0;
    int y = 0;
    SDL_GetMouseState(&x, &y);
    // Clearing the flag afterwards keeps the same press from being reported twice.
    Input::Press(Input::Mouse, ToScreen(x, y));
    _isNextPressHidden = false;
}

void WindowEvents::ReadWindow(const SDL_Event& event) {
    // What a message's window still reports is no news of the game's.
    if (event.window.windowID != SDL_GetWindowID(Display::GetWindow())) return;
    switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            Display::FitWindow(event.window.data1, event.window.data2);
            break;
        case SDL_WINDOWEVENT_EXPOSED:
            Display::Refresh();
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN:
            SetPaused(true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN:
            SetPaused(false);
            // The pointer may have been released while the window was away, just as it may have
            // been outside before it enters.
            FindHiddenRelease();
            break;
        case SDL_WINDOWEVENT_ENTER:
            FindHiddenRelease();
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            TellFocused(event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED);
            break;
        default:
            break;
    }
}

void WindowEvents::ReadOne(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            Application::Quit();
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            ReadKey(event.key);
            break;
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            // The whole click may lie between two frames.
            if (_isNextPressHidden && event.type == SDL_MOUSEBUTTONUP) ReportHiddenPress();
            ReadMouse(event);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            ReadFinger(event.tfinger);
            break;
        case SDL_WINDOWEVENT:
            ReadWindow(event);
            break;
        default:
            break;
    }
}

void WindowEvents::Read() {
    SDL_Event event;
    // Nothing happens while the program stands still, so there is no need to look often.
    if (_isPaused && SDL_WaitEventTimeout(&event, 250)) ReadOne(event);
    // Reported before the queue is read, so that a release waiting there follows its press.
    // Without mouse focus the pointer is over none of the program's windows, and the press isn't
    // meant for them.
    if (_isNextPressHidden && SDL_GetMouseFocus() && IsDown(SDL_GetGlobalMouseState(nullptr, nullptr)))
        ReportHiddenPress();
    while (SDL_PollEvent(&event)) ReadOne(event);
    // Asked each time, so a change of the timeout or a pause takes effect at the next call;
    // KeepScreenOn returns early when nothing has changed.
    KeepScreenOn(!_isPaused && Screen::SleepTimeout == Screen::NeverSleep);
}

}  // namespace Engine
