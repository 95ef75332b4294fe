#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/frame/AnimationClip.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

/// Ties the curves of a clip to what they drive below an object, so that no frame has to look for it.
class ClipBinding {
public:
    /// Says which curves have nothing to drive.
    ClipBinding(SceneObject& object, const AnimationClip& clip);
    ClipBinding(const ClipBinding&) = delete;
    ClipBinding& operator=(const ClipBinding&) = delete;

    /// A weight below 1 takes the values only part of the way from what they are to what the clip wants.
    void Apply(const AnimationClip& clip, float time, float weight) const;

private:
    struct Number {
        std::size_t curve;
        Ref<Object> owner;
        std::function<float()> get;
        std::function<void(float)> set;
        bool isAngle = false;
    };

    bool Bind(SceneObject& object, std::size_t curve, std::string_view value);
    bool BindPlacement(Transform& transform, std::size_t curve, std::string_view name, float Vector3::*axis);

    std::vector<Number> _numbers;
    /// As the clip turns them: angles that are read back from a rotation may come out as another triple.
    std::map<const Transform*, Vector3> _eulers;
};

}  // namespace Engine
