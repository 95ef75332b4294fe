#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// One finger in this frame. Positions are pixels from the bottom left corner of the screen.
struct Touch {
    /// The smallest number that no other finger had when this one came down. The mouse is a finger too.
    int FingerId = 0;
    Vector2 Position;
    /// The way since the frame before.
    Vector2 DeltaPosition;
    /// Seconds since the frame before; 0 when it has just begun.
    float DeltaTime = 0;
    /// 2 for the second of two quick taps in one place, and so on.
    int TapCount = 1;
    TouchPhase Phase = TouchPhase::Began;

    bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Cancelled; }
};

/// Back is the device's back key, or Escape.
enum class Key { Back, Left, Right, Up, Down, Next, Submit };
inline constexpr int KeyCount = 7;

/// What fingers and keys do in this frame.
namespace Input {

/// In the order in which the fingers came down. An ended or cancelled touch is listed for one frame.
const std::vector<Touch>& GetTouches();

bool WentDown(Key key);
bool WentUp(Key key);
bool IsDown(Key key);
/// The player steers with keys: one was pressed since the last finger came down. Back is for both kinds of
/// players.
bool AreKeysInUse();

/// Switched off, only one finger counts at a time.
bool IsMultiTouchEnabled();
void SetMultiTouchEnabled(bool isEnabled);

// The other side: the window and scripted runs tell what happens, at any time between two frames.

/// Tells apart the fingers of whatever device they are on.
using Pointer = std::int64_t;
inline constexpr Pointer Mouse = -1;

void Press(Pointer pointer, Vector2 position);
void Move(Pointer pointer, Vector2 position);
void Release(Pointer pointer, Vector2 position);
/// The system took the fingers away, for example when another program came to the front.
void CancelTouches();
void PressKey(Key key);
void ReleaseKey(Key key);

/// Makes what was told so far the input of the frame that begins.
void Advance();
/// As if nothing had ever been touched.
void Reset();

}  // namespace Input

}  // namespace Engine
