#pragma once

#include <string>

#include "engine/drawing/RenderTexture.h"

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

/// Once for each process; a second call only changes the size.
void Open(const Options& options);
bool IsOpen();

/// Changes the device's Screen, and the window follows.
void SetSize(int width, int height);

/// What is on the screen. It keeps its picture from frame to frame until something draws over it.
RenderTexture& GetScreen();
/// Off screen, most pictures have no viewer. While nobody watches, cameras draw on the screen only what
/// further frames or other code build upon.
bool IsWatched();
void SetWatched(bool isWatched);
/// Brings the screen's picture to the window if it has changed.
void Show();
/// After the window's content was lost.
void Refresh();

}  // namespace Display

}  // namespace Engine
