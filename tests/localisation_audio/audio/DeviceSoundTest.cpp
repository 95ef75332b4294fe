/*
 * Feeds a stereo filter hand-made blocks and sends a route listener messages under the names that
 * the platform uses. The filter holds the right side back by one block, so its results depend on
 * the order of the calls.
 */
#include "engine/Fixture.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioRouteListener.h"
#include "localisation_audio/audio/SimulatedStereoAudio.h"

namespace Vexly::Audio {
namespace {

using DeviceSoundTest = Engine::WorldTest;

TEST_F(DeviceSoundTest, TheRightSideComesOneBlockLater) {
    auto& filter = Engine::SceneObject::Create("Wide").Add<SimulatedStereoAudio>();
    auto filtered = [&](std::vector<float> block) {
        filter.Filter(block, 2);
        return block;
    };
    using Block = std::vector<float>;
    // The first block passes whole, so nothing is held for the second, whose right side is silent.
    // The third gets the held 30 and 40, then 0 because it has one frame more than the block
    // before.
    EXPECT_EQ(filtered({1, 10, 2, 20}), (Block{1, 10, 2, 20}));
    EXPECT_EQ(filtered({3, 30, 4, 40}), (Block{3, 0, 4, 0}));
    EXPECT_EQ(filtered({5, 50, 6, 60, 7, 70}), (Block{5, 30, 6, 40, 7, 0}));
    filter.SetSimulating(false);
    // Once simulation is off, the held 50, 60 and 70 don't come out any more.
    EXPECT_EQ(filtered({8, 80}), (Block{8, 80}));
}

TEST_F(DeviceSoundTest, ThePlatformReportsEachChangeOfTheRouteOnce) {
    auto& listener = Interop::AudioRouteListener::GetInstance();
    std::vector<std::string> routes;
    listener.OnAudioRouteChanged.Add([&](const std::string& route) { routes.push_back(route); });
    // A second listener doesn't take the place of the first.
    Engine::SceneObject::Create("Second").Add<Interop::AudioRouteListener>();
    EXPECT_EQ(&Interop::AudioRouteListener::GetInstance(), &listener);
    for (const char* route : {"Speaker", "Headphones", "Headphones"})
        Engine::SendMessage("AudioRouteListener", "AudioRouteChangedCallback", route);
    // The repeated "Headphones" raises no event.
    EXPECT_EQ(routes, (std::vector<std::string>{"Speaker", "Headphones"}));
}

}  // namespace
}  // namespace Vexly::Audio
