#include "engine/Fixture.h"

namespace Engine {
namespace {

/// Lets a step join an earlier phase of the frame that is under way.
class Latecomer : public Component {
public:
    void OnFrame() override {
        if (++Frames == 1) FrameLoop::Add(FramePhase::Input, [] {});
    }
    int Frames = 0;
};

class FrameLoopTest : public WorldTest {};

TEST_F(FrameLoopTest, WhatJoinsDuringAFrameRepeatsNothingOfIt) {
    auto& latecomer = SceneObject::Create("A").Add<Latecomer>();
    Play(1);
    EXPECT_EQ(latecomer.Frames, 1);
    Play(1);
    EXPECT_EQ(latecomer.Frames, 2);
}

}  // namespace
}  // namespace Engine
