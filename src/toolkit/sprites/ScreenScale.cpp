/*
 * Chooses the scale by which sprites pick their atlas resolution: a custom one if set, else the
 * screen's density, where 264 dpi gives 2.
 */
#include "toolkit/sprites/ScreenScale.h"

#include "engine/device/Screen.h"
#include "engine/objects/Scene.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Sprites::ScreenScale {

namespace {

/// 0 unless code has set it.
float Custom = 0;

}  // namespace

float Get() {
    return Custom > 0 ? Custom : Engine::Screen::Dpi / DefaultDpi;
}

void Set(float scale) {
    if (scale <= 0 || scale == Custom) return;
    Custom = scale;
    for (VexlySprite* sprite : Engine::FindComponents<VexlySprite>()) sprite->Refresh();
}

}  // namespace Vexly::Sprites::ScreenScale
