/*
 * Names the stored fields of frames, clips and clip lists, and looks clips up. A name becomes an
 * id through GetClipIdByName, and FindPlayable turns that id into a clip.
 */
#include "toolkit/sprites/VexlySpriteAnimationData.h"

#include <algorithm>

namespace Vexly::Sprites {

void VexlySpriteAnimationFrame::Fields(Engine::FieldVisitor& f) {
    f("_spriteAtlas", SpriteAtlas);
    f("_spriteName", SpriteName);
    f("_triggerEvent", TriggerEvent);
    f("_eventInfo", EventInfo);
    f("_eventInt", EventInt);
    f("_eventFloat", EventFloat);
}

void VexlySpriteAnimationClip::Fields(Engine::FieldVisitor& f) {
    f("_clipName", ClipName);
    f("_fps", FPS);
    f("_wrapMode", CurrentWrapMode);
    f("_clipFrames", ClipFrames);
    // Named without a member, so nothing here holds their values.
    f.Accept("_loopIndexStart");
    f.Accept("_numberOfFrameToIncrementBy");
}

void VexlySpriteAnimationData::Fields(Engine::FieldVisitor& f) {
    f("_animationClips", _animationClips);
}

int VexlySpriteAnimationData::GetClipIdByName(std::string_view name) const {
    // When clips share a name, the first one wins.
    auto clip = std::ranges::find(_animationClips, name, &VexlySpriteAnimationClip::ClipName);
    return clip == _animationClips.end() ? -1 : static_cast<int>(clip - _animationClips.begin());
}

const VexlySpriteAnimationClip* VexlySpriteAnimationData::FindPlayable(int clipId) const {
    // The -1 that GetClipIdByName gives for an unknown name ends here as none.
    if (clipId < 0 || static_cast<std::size_t>(clipId) >= _animationClips.size()) return nullptr;
    const auto& clip = _animationClips[static_cast<std::size_t>(clipId)];
    // Points into the list, so it holds only until the list changes.
    return clip.ClipFrames.empty() ? nullptr : &clip;
}

}  // namespace Vexly::Sprites
