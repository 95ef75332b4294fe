#include "engine/drawing/Backdrop.h"

#include <algorithm>
#include <iterator>

namespace Engine {

namespace {

struct Halves {
    std::vector<CameraView> back;
    std::vector<CameraView> front;
};

/// Behind is everything up to the last thing that covers half of the target.
Halves Divide(const std::vector<CameraView>& views, const RenderTexture& target) {
    const long half = target.GetBorders().Area() / 2;
    auto isLarge = [=](const Seen& seen) { return seen.place.Area() >= half; };
    Halves halves;
    for (const CameraView& view : views) {
        auto end = std::find_if(view.seen.rbegin(), view.seen.rend(), isLarge).base();
        if (end == view.seen.begin() && !halves.back.empty()) {
            halves.front.push_back(view);
            continue;
        }
        std::ranges::move(halves.front, std::back_inserter(halves.back));
        halves.back.push_back({view.camera, {view.seen.begin(), end}});
        halves.front = {{view.camera, {end, view.seen.end()}, true}};
    }
    return halves;
}

}  // namespace

void Backdrop::Draw(RenderTexture& target, const std::vector<CameraView>& views,
                    const std::vector<PixelRect>& parts) {
    const Halves halves = Divide(views, target);
    Update(target, halves.back);
    // Software drivers wake all their threads whenever copying follows drawing.
    for (const PixelRect& part : parts) target.CopyPart(*_texture, part);
    for (const PixelRect& part : parts) DrawPart(target, halves.front, part);
}

void Backdrop::Update(const RenderTexture& target, const std::vector<CameraView>& views) {
    const bool fits =
        _texture && _texture->GetWidth() == target.GetWidth() && _texture->GetHeight() == target.GetHeight();
    if (!fits) {
        _texture = std::make_unique<RenderTexture>(target.GetWidth(), target.GetHeight(),
                                                   RenderTexture::Depth::Buffered);
        _picture.clear();
    }
    Picture picture = Describe(views);
    for (const PixelRect& part : FindChanges(_picture, picture)) DrawPart(*_texture, views, part);
    _texture->TakeChanges();
    _picture = std::move(picture);
}

}  // namespace Engine
