#pragma once

#include <string>

#include "engine/drawing/RenderTexture.h"

struct SDL_Window;

namespace Engine {

/// The one place where pictures appear: a window, or nothing but memory in a headless run. The process has
/// one drawing context, which stays until its end.
namespace Display {

struct Options {
    std::string title;
    int width = 1024;
    int height = 768;
    bool isHeadless = false;
};

/// Once for each process; a second call only changes the size. A window is no larger than the desktop has
/// room for.
void Open(const Options& options);
bool IsOpen();
void SetTitle(const std::string& title);
/// For whoever puts it aside or shows a box over it; none before it is open.
SDL_Window* GetWindow();

/// The window has another size now. The screen grows and shrinks with it but keeps its proportions, as that
/// of a device does, and stands in the middle.
void FitWindow(int width, int height);
/// From the window's pixels, counted from its top left corner, to those of the screen.
Vector2 FromWindow(Vector2 place);

/// What is on the screen. It keeps its picture from frame to frame until something draws over it.
RenderTexture& GetScreen();
/// Off screen, most pictures have no viewer. While nobody watches, cameras draw only what further frames or
/// other code build upon.
bool IsWatched();
void SetWatched(bool isWatched);
/// Brings the screen's picture to the window if it has changed.
void Show();
/// After the window's content was lost.
void Refresh();

}  // namespace Display

}  // namespace Engine
