/*
 * Draws changed parts of a target in two steps: the back of the scene is copied from a texture
 * kept between calls, then the front is drawn over it. How long each renderer has looked the same
 * decides where the views are cut in two. The texture and the picture that describes it have to
 * change together, since the next call redraws the texture just where the old and new descriptions
 * differ.
 */
#include "engine/drawing/Backdrop.h"

#include <algorithm>

#include "engine/base/Time.h"

namespace Engine {

namespace {

/// Whoever breathes or blinks now and then isn't drawn into the backdrop in between.
constexpr double CalmSeconds = 1;

struct Halves {
    std::vector<CameraView> back;
    std::vector<CameraView> front;
};

// Cuts after the first behindCount things, counted through all views. With views of 3 and 2 things
// and a count of 4, the back gets 3 and 1, and the front gets the last one in a continued view.
// The first view goes to the back even when the count is 0, so that its wipe happens on the
// texture.
Halves Divide(const std::vector<CameraView>& views, std::size_t behindCount) {
    Halves halves;
    for (const CameraView& view : views) {
        if (behindCount == 0 && !halves.back.empty()) {
            halves.front.push_back(view);
            continue;
        }
        std::size_t count = std::min(behindCount, view.seen.size());
        auto end = view.seen.begin() + static_cast<std::ptrdiff_t>(count);
        behindCount -= count;
        halves.back.push_back({view.camera, {view.seen.begin(), end}});
        if (end != view.seen.end()) halves.front.push_back({view.camera, {end, view.seen.end()}, true});
    }
    return halves;
}

}  // namespace

void Backdrop::Draw(RenderTexture& target, const std::vector<CameraView>& views,
                    const std::vector<PixelRect>& parts) {
    Watch(views);
    const Halves halves = Divide(views, CountBehind(target, views));
    Update(target, halves.back);
    // Software drivers wake all their threads whenever copying follows drawing.
    for (const PixelRect& part : parts) target.CopyPart(*_texture, part);
    for (const PixelRect& part : parts) DrawPart(target, halves.front, part);
}

// Has to run before CountBehind, whose at() throws for a renderer without an entry. As the map is
// built anew, a renderer that is missing from one call starts its calm time again.
void Backdrop::Watch(const std::vector<CameraView>& views) {
    std::unordered_map<const Renderer*, Look> looks;
    for (const CameraView& view : views) {
        for (const Seen& seen : view.seen) {
            auto last = _looks.find(seen.renderer);
            bool isSame = last != _looks.end() && last->second.number == seen.look;
            looks[seen.renderer] = isSame ? last->second : Look{seen.look, Time::UnscaledNow()};
        }
    }
    _looks = std::move(looks);
}

/// Those up to the last that covers half of the target, and the calm ones that follow.
std::size_t Backdrop::CountBehind(const RenderTexture& target, const std::vector<CameraView>& views) const {
    const long half = target.GetBorders().Area() / 2;
    const double calmSince = Time::UnscaledNow() - CalmSeconds;
    std::size_t count = 0;
    std::size_t behind = 0;
    for (const CameraView& view : views) {
        for (const Seen& seen : view.seen) {
            const bool isLarge = seen.place.Area() >= half;
            const bool isCalm = _looks.at(seen.renderer).since <= calmSince;
            // Large, calm, moving, calm gives 2, as the last one finds behind at 2 and count at 3.
            // If the last were large, the result would be 4 and take in the moving one.
            if (isLarge || (isCalm && behind == count)) behind = count + 1;
            ++count;
        }
    }
    return behind;
}

void Backdrop::Update(const RenderTexture& target, const std::vector<CameraView>& views) {
    const bool fits =
        _texture && _texture->GetWidth() == target.GetWidth() && _texture->GetHeight() == target.GetHeight();
    if (!fits) {
        _texture = std::make_unique<RenderTexture>(target.GetWidth(), target.GetHeight(),
                                                   RenderTexture::Depth::Buffered);
        // The old picture would claim things that the new texture doesn't show yet.
        _picture.clear();
    }
    Picture picture = Describe(views);
    for (const PixelRect& part : FindChanges(_picture, picture)) DrawPart(*_texture, views, part);
    _texture->TakeChanges();
    _picture = std::move(picture);
}

}  // namespace Engine
