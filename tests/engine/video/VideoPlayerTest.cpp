/*
 * Plays short films on a VideoPlayer frame by frame and checks its picture, its time and the order
 * of its events. The handlers set in SetUp append words to Heard, so a single comparison shows
 * which events came and when. Play advances a number of frames of 1/60 second, which turns the
 * frame counts below into film time; PlayUntil is used where a server has to answer first. Most
 * films come from MakeFilm: red for half a second, then blue.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/Fixture.h"
#include "engine/base/Workers.h"
#include "engine/network/LocalServers.h"
#include "engine/sound/Mixer.h"
#include "engine/video/SampleFilm.h"

namespace Engine {
namespace {

class VideoPlayerTest : public WorldTest {
protected:
    void SetUp() override {
        Workers::SetRepeatable(true);
        Mixer::FollowFrames();
        Player.PrepareCompleted = [this] { Heard += "prepared "; };
        Player.Started = [this] { Heard += "started "; };
        Player.LoopPointReached = [this] { Heard += "ended "; };
        Player.SeekCompleted = [this] { Heard += "wound "; };
        Player.FrameDropped = [this] { ++Dropped; };
        Player.Source = VideoSource::Url;
    }
    void TearDown() override {
        WorldTest::TearDown();
        // The mixer closes after the world is torn down, so that whatever still sounds there does
        // not lose it too early.
        Mixer::Close();
    }

    std::string SeeColor() const {
        Color32 color = Player.GetTexture()->GetPixel(20, 20);
        // Compression shifts the colors a little, so wide limits are used instead of exact values.
        return color.r > 200 && color.b < 50 ? "red" : color.b > 200 && color.r < 50 ? "blue" : "neither";
    }

    TemporaryFolder Folder;
    VideoPlayer& Player = SceneObject::Create("Player").Add<VideoPlayer>();
    std::string Heard;
    int Dropped = 0;
};

TEST_F(VideoPlayerTest, PicturesAndSoundGoTogetherToTheEnd) {
    Player.Url = MakeFilm(Folder / "film.mp4");
    Player.SendsFrameReady = true;
    int pictures = 0;
    Player.FrameReady = [&](std::int64_t) { ++pictures; };
    Player.Play();
    // Frame 24 is at 0.4 seconds, before the change to blue at 0.5; frame 36 is at 0.6, and frame
    // 66 is past the end at 1.0.
    Play(24);
    EXPECT_EQ(SeeColor(), "red");
    EXPECT_TRUE(Player.GetObject().Get<AudioSource>()->IsPlaying());
    Play(12);
    EXPECT_EQ(SeeColor(), "blue");
    Play(30);
    EXPECT_EQ(Heard, "prepared started ended ");
    // The film has 30 pictures and the screen twice as many frames, so each picture must be
    // reported once, not once a frame.
    EXPECT_EQ(pictures, 30);
    EXPECT_EQ(Dropped, 0);
    EXPECT_FALSE(Player.IsPlaying());
    EXPECT_EQ(SeeColor(), "blue") << "the last picture stays";
}

TEST_F(VideoPlayerTest, AFilmIsPausedAndWoundAndBeginsAnew) {
    Player.Url = MakeFilm(Folder / "film.mp4");
    Player.IsLooping = true;
    Player.Play();
    Play(6);
    Player.Pause();
    double time = Player.GetTime();
    Play(60);
    EXPECT_EQ(Player.GetTime(), time);
    // Winding a paused player must still bring up the new picture, though the time stands still.
    Player.SetTime(0.8);
    Play(2);
    EXPECT_EQ(SeeColor(), "blue");
    Player.Play();
    // From 0.8, 20 frames lead to about 1.13, which is 0.13 into the second pass and red again.
    // Going on after a pause is not reported as a second start.
    Play(20);
    EXPECT_EQ(Heard, "prepared started wound ended ");
    EXPECT_EQ(SeeColor(), "red") << "the second pass has begun";
    EXPECT_TRUE(Player.IsPlaying());
}

TEST_F(VideoPlayerTest, AfterAHitchThePicturesCatchUpWithTheSound) {
    Player.Url = MakeFilm(Folder / "film.mp4");
    Player.SkipsOnDrop = true;
    Player.Play();
    Play(6);
    // One frame of half a second, from 0.1 to 0.6. About 15 pictures fall into it, so more than 10
    // must be dropped.
    Play(1, 0.5f);
    // The sound of a long frame is played at its end.
    Play(1);
    EXPECT_EQ(SeeColor(), "blue");
    EXPECT_GT(Dropped, 10);
}

TEST_F(VideoPlayerTest, AnUnplayableFilmIsAnErrorAndTheNextOnePlays) {
    // Without a language the film has no sound, so the error has to come from the pictures.
    Path whole = MakeFilm(Folder / "film.mp4", {});
    Bytes bytes = Files::ReadBytes(whole);
    std::string cut(bytes.begin(), bytes.begin() + static_cast<std::ptrdiff_t>(bytes.size() * 2 / 3));
    Files::Replace(Folder / "cut.mp4", std::string_view(cut));
    Files::Replace(Folder / "text.mp4", std::string_view("no film"));
    Player.ErrorReceived = [this](const std::string& error) { Heard += error; };
    for (const char* name : {"missing.mp4", "cut.mp4", "text.mp4"}) {
        Heard.clear();
        Player.Url = Folder / name;
        Player.Play();
        // Ninety frames are 1.5 seconds, enough for the cut film to play up to its damage. Events
        // may precede the error, so its text is searched for the file name.
        Play(90);
        EXPECT_NE(Heard.find(name), std::string::npos) << name << " ended with: " << Heard;
        EXPECT_FALSE(Player.IsPlaying());
    }
    Heard.clear();
    // The same player must recover from the errors before.
    Player.Url = whole;
    Player.Play();
    Play(70);
    EXPECT_EQ(Heard, "prepared started ended ");
}

TEST_F(VideoPlayerTest, AFilmLastsAsLongAsItsLongestTrack) {
    const Path pictures = Folder / "pictures.mp4";
    // Five pictures of 0.1 seconds each. Without B-frames they are stored in the order they are
    // shown, so number 4 below is really the last.
    RunFfmpeg({"-f", "lavfi", "-i", "color=red:s=64x48:r=10:d=0.5", "-bf", "0", pictures});
    for (const char* name : {"sound.mp4", "sound.webm"})
        RunFfmpeg({"-i", pictures, "-f", "lavfi", "-i", "sine=d=1.5", Folder / name});
    // The last picture starts at 0.4 and is stretched to 1.1 seconds, so it ends at 1.5 like the
    // sounds of the other two films.
    RunFfmpeg({"-i", pictures, "-c", "copy", "-bsf:v", "setts=duration=if(eq(N\\,4)\\,1.1/TB\\,DURATION)",
               Folder / "picture.mp4"});
    Player.IsLooping = true;
    Player.ErrorReceived = [this](const std::string& error) { Heard += error; };
    for (const char* name : {"sound.mp4", "sound.webm", "picture.mp4"}) {
        Heard.clear();
        Player.Url = Folder / name;
        Player.Play();
        // After 84 frames, 1.4 seconds have passed and the film must not have ended. After 168, at
        // 2.8, it has ended once; the second end would come at 3.0.
        Play(84);
        EXPECT_EQ(Heard, "prepared started ") << name;
        Play(84);
        EXPECT_EQ(Heard, "prepared started ended ") << name;
        EXPECT_TRUE(Player.IsPlaying());
    }
}

TEST_F(VideoPlayerTest, AFilmCanBeWoundBeyondTheEndOfItsSound) {
    Player.Url = Folder / "film.mp4";
    RunFfmpeg({"-f", "lavfi", "-i", "color=red:s=64x48:d=2", "-f", "lavfi", "-i", "sine=d=0.5", Player.Url});
    Player.Play();
    Play(6);
    Player.SetTime(1.5);
    Play(6);
    // The sound stops at 0.5, so the time must go on without it: 1.5 plus six frames is 1.6.
    EXPECT_NEAR(Player.GetTime(), 1.6, 0.02);
}

TEST_F(VideoPlayerTest, ASoundThatTakesTooMuchMemoryIsRefused) {
    auto makeFilm = [&](const char* name, const std::string& sound) {
        RunFfmpeg({"-f", "lavfi", "-i", "color=red:s=64x48:d=1", "-f", "lavfi", "-i", sound, "-c:a", "flac",
                   "-strict", "-2", Folder / name});
    };
    // Only 40 samples are stored, but at two a second they would grow enormously when brought to a
    // usual rate.
    makeFilm("slow.mp4", "anullsrc=r=2:cl=mono:d=20");
    // One second more than ten minutes.
    makeFilm("long.mp4", "anullsrc=r=8000:cl=mono:d=601");
    makeFilm("stereo.mp4", "anullsrc=r=44100:cl=stereo:d=1");
    makeFilm("mono.mp4", "anullsrc=r=44100:cl=mono:d=1");
    Path list = Folder.Write("list.txt", "file stereo.mp4\nfile mono.mp4\n");
    // The offset moves just the second input, so one second of sound begins at 601 and the silence
    // before it counts as length.
    RunFfmpeg({"-i", Folder / "mono.mp4", "-itsoffset", "601", "-i", Folder / "mono.mp4", "-map", "0:v",
               "-map", "1:a", "-c", "copy", "-strict", "-2", Folder / "late.mp4"});
    // Joins stereo and mono without encoding anew, so the number of channels changes within one
    // track.
    RunFfmpeg({"-f", "concat", "-i", list, "-c", "copy", "-strict", "-2", Folder / "mixed.mp4"});
    const std::pair<const char*, const char*> cases[] = {{"slow.mp4", "2 samples"},
                                                         {"long.mp4", "too long"},
                                                         {"late.mp4", "too long"},
                                                         {"mixed.mp4", "midway"}};
    for (auto [name, reason] : cases) {
        std::string told;
        Player.ErrorReceived = [&](const std::string& error) { told = error; };
        Player.Url = Folder / name;
        Player.Play();
        // The refusal must come within the first frame, before anything is played.
        Play(1);
        EXPECT_NE(told.find(reason), std::string::npos) << name << ": " << told;
    }
}

TEST_F(VideoPlayerTest, AFilmFromTheNetworkPlaysLikeAnyOther) {
    const Bytes film = Files::ReadBytes(MakeFilm(Folder / "film.mp4"));
    LocalHttpServer server([&](const LocalHttpServer::Request& request) {
        if (request.target == "/old.mp4") return LocalHttpServer::Reply{"", 302, "Location: /film.mp4\r\n"};
        return LocalHttpServer::Reply{std::string(film.begin(), film.end())};
    });
    Player.Url = server.GetUrl() + "old.mp4";
    // Set before the film is known, this must hold from the first picture, which is therefore
    // blue. It is not reported as winding, so Heard has no "wound".
    Player.SetTime(0.6);
    Player.Play();
    EXPECT_TRUE(PlayUntil([&] { return Player.GetTexture() != nullptr; }));
    EXPECT_EQ(SeeColor(), "blue");
    EXPECT_TRUE(PlayUntil([&] { return !Player.IsPlaying(); }));
    EXPECT_EQ(Heard, "prepared started ended ");
    // One request for the old address and one for the new: the film is fetched once and serves
    // both pictures and sound.
    EXPECT_EQ(server.GetRequests().size(), 2u);
}

TEST_F(VideoPlayerTest, AListOfAddressesIsNoFilm) {
    std::string list;
    // The reply refers to the list, which is filled in afterwards because it contains the address
    // of the running server.
    LocalHttpServer server([&](const LocalHttpServer::Request&) { return LocalHttpServer::Reply{list}; });
    list = "#EXTM3U\n#EXT-X-TARGETDURATION:10\n#EXTINF:10,\n" + server.GetUrl() +
           "elsewhere.ts\n#EXT-X-ENDLIST\n";
    Files::Replace(Folder / "film.mp4", list);
    for (const std::string& url : {std::string(Folder / "film.mp4"), server.GetUrl() + "film.mp4"}) {
        std::string told;
        Player.ErrorReceived = [&](const std::string& error) { told = error; };
        Player.Url = url;
        Player.Play();
        EXPECT_TRUE(PlayUntil([&] { return !told.empty(); }));
        EXPECT_NE(told.find(url), std::string::npos) << told;
    }
    // The list was refused without being followed: the server never saw a request for the entry in
    // it, neither from the local file nor from the download.
    for (const auto& request : server.GetRequests()) EXPECT_EQ(request.target, "/film.mp4");
}

}  // namespace
}  // namespace Engine
