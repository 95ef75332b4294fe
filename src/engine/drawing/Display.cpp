/*
 * Owns the process's one window and its drawing context, and keeps the picture in a render texture
 * of its own. Cameras draw into that texture, and Show carries it to the window, either with a
 * copy and a swap or by writing the changed parts into the window's memory. The window and the
 * screen have separate sizes: FitWindow derives the second from the first, and GetPlaceInWindow
 * centres one in the other. Every function works on one shared State, and Show does nothing until
 * Open has finished.
 */
#include "engine/drawing/Display.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string_view>
#include <utility>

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
    // The window's own size, which exceeds Screen::Width or Screen::Height where margins are left.
    int windowWidth = 0;
    int windowHeight = 0;
    std::unique_ptr<RenderTexture> screen;
    // True at first, so that the first Show brings the whole picture and not just its changes.
    bool isWindowLost = true;
    /// Without a graphics chip, pictures reach the window from memory in a tenth of the time.
    bool isDrawnInMemory = false;
};

/// Never destroyed: the drawing library may be gone by then.
State& GetState() {
    static State* state = new State;
    return *state;
}

void CheckSdl(bool isDone, const char* action) {
    if (!isDone) throw InvalidOperationError(std::string(action) + ": " + SDL_GetError());
}

SDL_Window* CreateWindow(const Options& options, Uint32 flags) {
    SDL_Window* window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED,
                                          SDL_WINDOWPOS_CENTERED, options.width, options.height, flags);
    CheckSdl(window, "No window can be opened");
    return window;
}

// Needs a current context, as glGetString has no answer without one. The desktop's format must
// have four bytes for each pixel, since ShowFromMemory writes such pixels straight into the
// window's surface.
bool IsDrawnInMemory() {
    std::string_view driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    SDL_DisplayMode mode;
    return driver.starts_with("llvmpipe") && SDL_GetDesktopDisplayMode(0, &mode) == 0 &&
           mode.format == SDL_PIXELFORMAT_RGB888;
}

void OpenWindow(State& state, const Options& options) {
    // SDL reads the choice of video driver when the subsystem starts, so this hint has to come
    // before SDL_InitSubSystem.
    if (options.isHeadless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // A click that comes from another window counts like any other.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    CheckSdl(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, "No display can be opened");
    // The attributes count for windows and contexts made after them, so they precede CreateWindow.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The window itself needs no depth, as it only receives a finished picture. The texture from
    // GetScreen has the depth buffer.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    // The drawing library stays when the first window goes.
    CheckSdl(SDL_GL_LoadLibrary(nullptr) == 0, "Drawing can't begin");
    Uint32 flags = options.isHeadless ? 0u : Uint32{SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIDDEN};
    state.window = CreateWindow(options, flags | SDL_WINDOW_OPENGL);
    SDL_GLContext context = SDL_GL_CreateContext(state.window);
    CheckSdl(context, "Drawing can't begin");
    // The last condition parts the context from the window but keeps it current, so that textures
    // can still be drawn into. If the driver refuses that, the first window stays and pictures are
    // swapped as usual.
    state.isDrawnInMemory =
        !options.isHeadless && IsDrawnInMemory() && SDL_GL_MakeCurrent(nullptr, context) == 0;
    if (state.isDrawnInMemory) {
        SDL_DestroyWindow(state.window);
        // The new window lacks SDL_WINDOW_OPENGL, because SDL doesn't allow a window surface and
        // OpenGL on the same window.
        state.window = CreateWindow(options, flags);
    }
    SDL_ShowWindow(state.window);
}

// Counted from the window's bottom left corner. A screen 800 wide in a window of 1000 goes from
// 100 to 900.
PixelRect GetPlaceInWindow(const State& state) {
    int left = (state.windowWidth - Screen::Width) / 2;
    int bottom = (state.windowHeight - Screen::Height) / 2;
    return {left, bottom, left + Screen::Width, bottom + Screen::Height};
}

void ShowFromMemory(const State& state, const std::vector<PixelRect>& changes, bool isWindowLost) {
    const SDL_Surface* surface = SDL_GetWindowSurface(state.window);
    // One that has another size by now is going to tell so.
    if (!surface || surface->w != state.windowWidth || surface->h != state.windowHeight) return;
    // The pitch is in bytes, while the pointer below moves in pixels of four bytes.
    int rowLength = surface->pitch / 4;
    PixelRect place = GetPlaceInWindow(state);
    std::vector<SDL_Rect> parts;
    // After a loss the margins have to be sent too, not only the picture's own rectangles.
    if (isWindowLost) parts.push_back({0, 0, surface->w, surface->h});
    for (const PixelRect& change : changes) {
        int left = place.left + change.left;
        // Rows of the surface count from the top, those of the change from the bottom. In a
        // surface 600 high with the screen's bottom at 50, a change that reaches up to 500 starts
        // at row 50.
        int top = surface->h - place.bottom - change.top;
        auto* corner = static_cast<std::uint32_t*>(surface->pixels) + top * rowLength + left;
        state.screen->CopyToMemory(change, corner, rowLength);
        parts.push_back({left, top, change.Width(), change.Height()});
    }
    SDL_UpdateWindowSurfaceRects(state.window, parts.data(), static_cast<int>(parts.size()));
}

// Shrinks a window that is too large for the desktop together with its frame, and centres it in
// the usable room. One that fits stays where it is.
void FitDesktop(State& state) {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(state.window), &room) != 0) return;
    // The frame's size is known only once the window is shown and the desktop has told it.
    SDL_PumpEvents();
    int left = 0, top = 0, right = 0, bottom = 0;
    SDL_GetWindowBordersSize(state.window, &top, &left, &bottom, &right);
    int width = room.w - left - right;
    int height = room.h - top - bottom;
    if (state.windowWidth <= width && state.windowHeight <= height) return;
    // This finds the largest screen that the room can hold: 1024 x 768 in a room of 1000 x 600 is
    // scaled by 0.78125 to 800 x 600, which then becomes the window's size.
    FitWindow(width, height);
    // Without the margins that the screen's proportions would leave.
    FitWindow(Screen::Width, Screen::Height);
    SDL_SetWindowSize(state.window, Screen::Width, Screen::Height);
    SDL_SetWindowPosition(state.window, room.x + left + (width - Screen::Width) / 2,
                          room.y + top + (height - Screen::Height) / 2);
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
    if (!options.isHeadless) FitDesktop(state);
    // Set last, so that a failure above, which throws, leaves the display closed.
    state.isOpen = true;
    // Whatever static objects destroy after this must leave the drawing library alone.
    std::atexit([] { GetState().isOpen = false; });
}

bool IsOpen() {
    return GetState().isOpen;
}

void SetTitle(const std::string& title) {
    if (GetState().window) SDL_SetWindowTitle(GetState().window, title.c_str());
}

SDL_Window* GetWindow() {
    return GetState().window;
}

void FitWindow(int width, int height) {
    State& state = GetState();
    state.windowWidth = width;
    state.windowHeight = height;
    Vector2 whole = state.proportions;
    // The smaller of the two scales lets the whole picture fit, with margins along the other
    // direction. It starts from the proportions at opening and not from the present size, so
    // rounding errors don't add up over many changes.
    float scale = std::min(static_cast<float>(width) / whole.x, static_cast<float>(height) / whole.y);
    // Even a very flat or narrow window leaves one pixel, as a texture can't do without.
    Screen::Width = std::max(1, static_cast<int>(std::lround(whole.x * scale)));
    Screen::Height = std::max(1, static_cast<int>(std::lround(whole.y * scale)));
    Refresh();
}

Vector2 FromWindow(Vector2 place) {
    PixelRect screen = GetPlaceInWindow(GetState());
    // The result counts from the screen's bottom left corner. In a window 600 high with a screen
    // of 500, the screen's top is at 550, so a place 50 below the window's top becomes 500.
    return {place.x - static_cast<float>(screen.left), static_cast<float>(screen.top) - place.y};
}

RenderTexture& GetScreen() {
    auto& screen = GetState().screen;
    // A change of size takes effect here, at the next request. The old texture is destroyed then,
    // so a reference to it mustn't be kept across frames.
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
    if (!state.isOpen) return;
    // GetScreen also makes sure that state.screen exists in its present size before the lines
    // below use it.
    std::vector<PixelRect> changes = GetScreen().TakeChanges();
    bool isLost = std::exchange(state.isWindowLost, false);
    // Without a window's swap nothing tells the driver that a frame is over, and it would keep them all, even
    // those that drew only into other textures.
    if (state.isHeadless) return glFinish();
    // The window has nothing left to build upon, so the whole picture replaces the list of
    // changes.
    if (isLost) changes = {state.screen->GetBorders()};
    if (changes.empty()) return;
    if (state.isDrawnInMemory) {
        ShowFromMemory(state, changes, isLost);
    } else {
        state.screen->CopyToWindow(GetPlaceInWindow(state));
        SDL_GL_SwapWindow(state.window);
    }
}

void Refresh() {
    GetState().isWindowLost = true;
}

}  // namespace Engine::Display
