/*
 * Checks that testing received content for being a film can be cut short when the workers are
 * abandoned.
 */
#include "core/networking/ReceivedContent.h"

#include "engine/Fixture.h"

namespace Vexly::Networking {
namespace {

using Engine::Workers::IsAbandoned;

TEST(ReceivedContentTest, TheCheckOfAFilmEndsWithTheProgram) {
    auto film = std::make_shared<const std::string>(
        Engine::Files::ReadText("tools/server/content/files/Creatives/TRN/TRN_Vid_16x9.mp4"));
    bool isFilm = true;
    EXPECT_TRUE(ReceivedContent::IsPictureOrFilm(film));
    Engine::Workers::Run(
        [&] {
            while (!IsAbandoned()) std::this_thread::yield();
            isFilm = ReceivedContent::IsPictureOrFilm(film);
        },
        [] {});
    Engine::Workers::Abandon();
    EXPECT_FALSE(isFilm);
}

}  // namespace
}  // namespace Vexly::Networking
