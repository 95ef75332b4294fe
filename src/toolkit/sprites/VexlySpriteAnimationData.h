#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "toolkit/sprites/VexlySpriteAtlasData.h"

namespace Vexly::Sprites {

enum class VexlySpriteAnimationWrapMode {
    Loop,
    Once,
    /// To the end and back, for ever.
    PingPong,
    PingPongOnce,
    /// Shows the first frame and ends.
    Single,
};
constexpr auto EnumNames(VexlySpriteAnimationWrapMode) {
    using enum VexlySpriteAnimationWrapMode;
    return std::to_array<Engine::EnumName<VexlySpriteAnimationWrapMode>>({{Loop, "Loop"},
                                                                          {Once, "Once"},
                                                                          {PingPong, "PingPong"},
                                                                          {PingPongOnce, "PingPongOnce"},
                                                                          {Single, "Single"}});
}

struct VexlySpriteAnimationFrame {
    Engine::Ref<VexlySpriteAtlasData> SpriteAtlas;
    std::string SpriteName;
    /// Whether the sprite tells when it comes to this frame. The rest is for those who listen.
    bool TriggerEvent = false;
    std::string EventInfo;
    int EventInt = 0;
    float EventFloat = 0;

    void Fields(Engine::FieldVisitor& f);
};

/// A flip book.
struct VexlySpriteAnimationClip : Engine::Tracked {
    std::string ClipName;
    float FPS = 24;
    VexlySpriteAnimationWrapMode CurrentWrapMode = VexlySpriteAnimationWrapMode::Loop;
    std::vector<VexlySpriteAnimationFrame> ClipFrames;

    void Fields(Engine::FieldVisitor& f);
    int GetFrameCount() const { return static_cast<int>(ClipFrames.size()); }
    /// In seconds.
    float GetClipLength() const { return static_cast<float>(ClipFrames.size()) / FPS; }
};

/// The clips that a sprite can play. A clip's id is its place in the list.
class VexlySpriteAnimationData : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::vector<VexlySpriteAnimationClip>& GetAnimationClips() const { return _animationClips; }
    /// -1 for a name that no clip has.
    int GetClipIdByName(std::string_view name) const;
    /// None for an id that no clip has, and for a clip without frames.
    const VexlySpriteAnimationClip* FindPlayable(int clipId) const;

private:
    std::vector<VexlySpriteAnimationClip> _animationClips;
};

}  // namespace Vexly::Sprites
