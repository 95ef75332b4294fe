/*
 * Puts a MessagePanel into an SDL window and runs a small event loop until a button, a closed
 * window or the program's end settles it. The panel decides on looks, places and selection; the
 * box converts pixels and positions for SDL. Events come from the one queue that SDL has for all
 * windows, so window events of the others are kept and pushed back once the box is gone.
 */
#include "engine/platform/MessageBox.h"

#include <SDL.h>

#include <algorithm>
#include <memory>
#include <string_view>

#include "engine/base/Errors.h"
#include "engine/device/Application.h"
#include "engine/drawing/Display.h"
#include "engine/platform/MessagePanel.h"
#include "engine/platform/WindowEvents.h"

namespace Engine {

namespace {

/// The system's own box knows few scripts, and no text at all in a language that isn't installed.
class MessageBox {
public:
    MessageBox(const std::string& title, MessagePanel panel) : _panel(std::move(panel)) {
        // Drawn here just for its size, since the window must fit the panel.
        const Image picture = _panel.Draw();
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                   picture.width, picture.height, SDL_WINDOW_HIDDEN);
        if (!_window) throw InvalidOperationError(SDL_GetError());
        if (Display::GetWindow()) SDL_SetWindowModalFor(_window, Display::GetWindow());
        SDL_ShowWindow(_window);
        SDL_RaiseWindow(_window);
    }
    ~MessageBox() {
        SDL_DestroyWindow(_window);
        for (SDL_Event& event : _others) SDL_PushEvent(&event);
    }
    MessageBox(const MessageBox&) = delete;
    MessageBox& operator=(const MessageBox&) = delete;

    std::optional<int> WaitForAnswer() {
        Show();
        while (!_answer && !_isClosed && !Application::IsQuitRequested) {
            SDL_Event event;
            // The timeout lets the loop look at IsQuitRequested again even if no event comes.
            if (SDL_WaitEventTimeout(&event, 250)) Read(event);
        }
        return _answer;
    }

private:
    void Show() {
        const Image picture = _panel.Draw();
        // Fetched each time, as SDL makes the old surface invalid when the window's size changes.
        SDL_Surface* surface = SDL_GetWindowSurface(_window);
        if (!surface) throw InvalidOperationError(SDL_GetError());
        const int rows = std::min(surface->h, picture.height);
        for (int row = 0; row < rows; ++row) {
            // Row by row, because the picture counts rows from the bottom and the surface from the
            // top: of 200 rows, surface row 0 takes picture row 199.
            SDL_ConvertPixels(std::min(surface->w, picture.width), 1, SDL_PIXELFORMAT_RGBA32,
                              picture.At(0, picture.height - 1 - row), picture.width * picture.channels,
                              surface->format->format,
                              static_cast<std::uint8_t*>(surface->pixels) + row * surface->pitch,
                              surface->pitch);
        }
        SDL_UpdateWindowSurface(_window);
    }

    void Read(const SDL_Event& event) {
        const Uint32 id = SDL_GetWindowID(_window);
        if (event.type == SDL_QUIT) Application::Quit();
        if (event.type == SDL_WINDOWEVENT) event.window.windowID == id ? ReadWindow(event) : ReadOther(event);
        // Some desktops leave the keys to the game's window.
        if (event.type == SDL_KEYDOWN) ReadKey(event.key);
        // A button counts only when the mouse goes down and up on the same one. A press beside
        // them all resets _pressed to none.
        if (event.type == SDL_MOUSEBUTTONDOWN && event.button.windowID == id) _pressed = FindButton(event);
        if (event.type == SDL_MOUSEBUTTONUP && _pressed && FindButton(event) == _pressed) _answer = _pressed;
    }

    void ReadWindow(const SDL_Event& event) {
        if (event.window.event == SDL_WINDOWEVENT_CLOSE) _isClosed = true;
        if (event.window.event == SDL_WINDOWEVENT_EXPOSED) Show();
    }

    /// The game stands still meanwhile, and reads afterwards what became of its window.
    void ReadOther(const SDL_Event& event) {
        if (event.window.event == SDL_WINDOWEVENT_CLOSE) Application::Quit();
        if (event.window.event == SDL_WINDOWEVENT_EXPOSED) {
            Display::Refresh();
            Display::Show();
        }
        _others.push_back(event);
    }

    void ReadKey(const SDL_KeyboardEvent& event) {
        const std::optional<Key> key = ToKey(event.keysym.sym);
        if (!key || event.repeat) return;
        if (*key == Key::Back) _isClosed = true;
        // Only Submit yields an answer; other keys may move the selection, which Show makes
        // visible.
        _answer = _panel.PressKey(*key);
        Show();
    }

    std::optional<int> FindButton(const SDL_Event& event) const {
        int height = 0;
        SDL_GetWindowSize(_window, nullptr, &height);
        // SDL counts y from the top, the panel from the bottom: in a window 200 high, 0 becomes
        // 199.
        return _panel.FindButton(
            {static_cast<float>(event.button.x), static_cast<float>(height - 1 - event.button.y)});
    }

    MessagePanel _panel;
    SDL_Window* _window = nullptr;
    std::vector<SDL_Event> _others;
    std::optional<int> _pressed;
    std::optional<int> _answer;
    bool _isClosed = false;
};

}  // namespace

std::optional<int> ShowMessage(const std::string& title, const std::string& text,
                               const std::vector<std::string>& buttons) {
    // Window surfaces then do without the graphics card. It has to be set before Show asks for the
    // first surface.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw InvalidOperationError(SDL_GetError());
    // A window could be opened here, but nobody would see it or press its buttons.
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        throw InvalidOperationError("there is no screen");
    return MessageBox(title, MessagePanel(text, buttons)).WaitForAnswer();
}

}  // namespace Engine
