#include "engine/drawing/Display.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/base/Errors.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Gl.h"

namespace Engine::Display {

namespace {

struct State {
    SDL_Window* window = nullptr;
    bool isHeadless = false;
    bool isOpen = false;
    bool isWatched = true;
    /// As it was opened.
    Vector2 proportions;
    int windowWidth = 0;
    int windowHeight = 0;
    std::unique_ptr<RenderTexture> screen;
    std::uint64_t shownVersion = 0;
};

/// Never destroyed: the drawing library may be gone by then.
State& GetState() {
    static State* state = new State;
    return *state;
}

void CheckSdl(bool isDone, const char* action) {
    if (!isDone) throw InvalidOperationError(std::string(action) + ": " + SDL_GetError());
}

void OpenWindow(State& state, const Options& options) {
    if (options.isHeadless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    CheckSdl(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, "No display can be opened");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    Uint32 flags = SDL_WINDOW_OPENGL | (options.isHeadless ? 0u : Uint32{SDL_WINDOW_RESIZABLE});
    state.window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                    options.width, options.height, flags);
    CheckSdl(state.window, "No window can be opened");
    CheckSdl(SDL_GL_CreateContext(state.window), "Drawing can't begin");
}

PixelRect GetPlaceInWindow(const State& state) {
    int left = (state.windowWidth - Screen::Width) / 2;
    int bottom = (state.windowHeight - Screen::Height) / 2;
    return {left, bottom, left + Screen::Width, bottom + Screen::Height};
}

}  // namespace

void Open(const Options& options) {
    State& state = GetState();
    Screen::Width = options.width;
    Screen::Height = options.height;
    state.proportions = {static_cast<float>(options.width), static_cast<float>(options.height)};
    state.windowWidth = options.width;
    state.windowHeight = options.height;
    if (state.isOpen) return;
    state.isHeadless = options.isHeadless;
    OpenWindow(state, options);
    state.isOpen = true;
    // Whatever static objects destroy after this must leave the drawing library alone.
    std::atexit([] { GetState().isOpen = false; });
}

bool IsOpen() {
    return GetState().isOpen;
}

void FitWindow(int width, int height) {
    State& state = GetState();
    state.windowWidth = width;
    state.windowHeight = height;
    Vector2 whole = state.proportions;
    float scale = std::min(static_cast<float>(width) / whole.x, static_cast<float>(height) / whole.y);
    Screen::Width = std::max(1, static_cast<int>(std::lround(whole.x * scale)));
    Screen::Height = std::max(1, static_cast<int>(std::lround(whole.y * scale)));
    Refresh();
}

Vector2 FromWindow(Vector2 place) {
    PixelRect screen = GetPlaceInWindow(GetState());
    return {place.x - static_cast<float>(screen.left), static_cast<float>(screen.top) - place.y};
}

RenderTexture& GetScreen() {
    auto& screen = GetState().screen;
    if (!screen || screen->GetWidth() != Screen::Width || screen->GetHeight() != Screen::Height) {
        screen =
            std::make_unique<RenderTexture>(Screen::Width, Screen::Height, RenderTexture::Depth::Buffered);
    }
    return *screen;
}

bool IsWatched() {
    return GetState().isWatched;
}

void SetWatched(bool isWatched) {
    GetState().isWatched = isWatched;
}

void Show() {
    State& state = GetState();
    if (!state.isOpen || state.shownVersion == GetScreen().GetVersion()) return;
    state.shownVersion = state.screen->GetVersion();
    if (state.isHeadless) {
        // Without a window's swap nothing tells the driver that a frame is over, and it would keep them all.
        glFinish();
        return;
    }
    state.screen->CopyToWindow(GetPlaceInWindow(state));
    SDL_GL_SwapWindow(state.window);
}

void Refresh() {
    GetState().shownVersion = 0;
}

}  // namespace Engine::Display
