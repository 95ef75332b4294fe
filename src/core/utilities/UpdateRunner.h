#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace Vexly::Utilities {

/// Lets plain objects take part in each frame.
class UpdateRunner : public Engine::Component {
public:
    static inline Engine::Event<> UpdateCallback;
    static inline Engine::Event<> LateUpdateCallback;

    /// The program calls this before the first scene, so that the runner is the first of each frame.
    static void CreateInstance();
    static UpdateRunner& GetInstance();

    void OnFrame() override { UpdateCallback(); }
    void OnAfterFrame() override { LateUpdateCallback(); }

private:
    static inline Engine::Ref<UpdateRunner> s_instance;
};

}  // namespace Vexly::Utilities
