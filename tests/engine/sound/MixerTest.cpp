/*
 * Renders sound by hand and compares the samples, so that starts, ends, volumes and positions can
 * be checked exactly. Mix asks the mixer for the next stretch, which also moves its clock on; what
 * a source was told before takes effect there. Steps makes clips whose samples tell their place,
 * and Tone makes sine waves for loudness, pitch and clicks. The last tests let a sound device or
 * the frames drive the clock instead. The mixer outlives each test, so leftovers are played out
 * first and it is closed at the end.
 */
#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <sys/resource.h>

#include <csignal>
#include <functional>
#include <limits>
#include <numbers>
#include <thread>

#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/sound/AudioFilter.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/SoundFiles.h"

namespace Engine {
namespace {

using Samples = std::vector<float>;

/// The left channel of the next stretch.
Samples Mix(std::size_t count) {
    Samples stereo(2 * count);
    Mixer::Render(stereo);
    Samples left(count);
    for (std::size_t i = 0; i < count; ++i) left[i] = stereo[2 * i];
    return left;
}

float Loudest(const Samples& samples) {
    float loudest = 0;
    for (float sample : samples) loudest = std::max(loudest, std::abs(sample));
    return loudest;
}

/// 0.01, 0.02, … so that every sample tells its place.
std::shared_ptr<AudioClip> Steps(int count) {
    auto clip = std::make_shared<AudioClip>("Steps", count, 1, Mixer::Rate);
    for (int i = 0; i < count; ++i) clip->GetSamples()[static_cast<std::size_t>(i)] = 0.01f * float(i + 1);
    return clip;
}

std::shared_ptr<AudioClip> Tone(int count, float volume = 1, float frequency = 440) {
    auto clip = std::make_shared<AudioClip>("Tone", count, 1, Mixer::Rate);
    for (int i = 0; i < count; ++i) {
        float angle = 2 * std::numbers::pi_v<float> * frequency * float(i) / Mixer::Rate;
        clip->GetSamples()[static_cast<std::size_t>(i)] = volume * std::sin(angle);
    }
    return clip;
}

class MixerTest : public WorldTest {
protected:
    void SetUp() override { Mix(4000); }  // what earlier tests left behind
    void TearDown() override {
        Mixer::Close();
        WorldTest::TearDown();
    }

    static AudioSource& NewSource(std::shared_ptr<AudioClip> clip) {
        auto& source = SceneObject::Create("Source").Add<AudioSource>();
        source.SetClip(std::move(clip));
        return source;
    }
};

TEST_F(MixerTest, StartsAndEndsAreExactToTheSample) {
    AudioSource& source = NewSource(Steps(50));
    double now = Mixer::GetTime();
    source.PlayAt(now + 1.0 / Mixer::Rate);
    // Start and end are 1 and 4 samples ahead, so exactly three samples sound, after one of
    // silence.
    source.EndAt(now + 4.0 / Mixer::Rate);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(Mix(5), (Samples{0, 0.01f, 0.02f, 0.03f, 0}));
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(source.GetTimeSamples(), 0);

    source.PlayAfter(2.0f / Mixer::Rate);
    // Takes the place of the end set above, which has passed by now.
    source.EndAt(std::numeric_limits<double>::max());
    EXPECT_EQ(Mix(3), (Samples{0, 0, 0.01f}));
}

TEST_F(MixerTest, PlayContinuesRestartsOrBeginsAtThePosition) {
    AudioSource& source = NewSource(Steps(50));
    source.SetTimeSamples(10);
    source.Play();
    Mix(5);
    EXPECT_EQ(source.GetTimeSamples(), 15);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Mix(5);
    EXPECT_EQ(source.GetTimeSamples(), 15);
    source.Play();
    Mix(5);
    EXPECT_EQ(source.GetTimeSamples(), 20);
    // Unlike after a pause, playing what is already playing starts it over.
    source.Play();
    EXPECT_EQ(source.GetTimeSamples(), 0);
    Mix(5);
    source.Stop();
    EXPECT_EQ(source.GetTimeSamples(), 0);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(MixerTest, AClipEndsAtItsLengthAndALoopStartsOver) {
    for (int rate : {8000, 22050, 44100, 48000, 96000}) {
        AudioSource& source = NewSource(std::make_shared<AudioClip>("Silence", rate / 10, 1, rate));
        source.Play();
        // The clip lasts a tenth of a second at its own rate, so it must end with the same output
        // sample whatever that rate is.
        Mix(Mixer::Rate / 10 - 1);
        EXPECT_TRUE(source.IsPlaying()) << rate;
        Mix(1);
        EXPECT_FALSE(source.IsPlaying()) << rate;
        EXPECT_EQ(source.GetTime(), 0) << rate;
        source.SetLooping(true);
        source.Play();
        // A hundred rounds and a hundredth of a second. A clip at 44100 then stands at sample 441,
        // and one at 22050 at 220, the whole part of 220.5. Rounding that added up from round to
        // round would show here.
        Mix(Mixer::Rate * 10 + 480);
        EXPECT_EQ(source.GetTimeSamples(), rate / 100) << rate;
    }
}

TEST_F(MixerTest, AnEmptyClipIsOverAtOnce) {
    AudioSource& source = NewSource(std::make_shared<AudioClip>("Empty", Samples(), 1, Mixer::Rate));
    source.Play();
    EXPECT_EQ(Mix(1), Samples{0});
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_TRUE(Logged.Problems.empty());
}

TEST_F(MixerTest, ASlowedToneStaysPure) {
    AudioSource& source = NewSource(Tone(4800, 0.5f));
    source.SetPitch(0.5f);
    source.Play();
    Samples slow = Mix(9600);
    // Half the pitch makes 4800 samples last for 9600 and turns 440 Hz into 220.
    auto expected = Tone(9600, 0.5f, 220);
    float error = 0;
    for (std::size_t i = 10; i < 9500; ++i)
        error = std::max(error, std::abs(slow[i] - expected->GetSamples()[i]));
    EXPECT_LT(error, 0.5f / 1000);
}

TEST_F(MixerTest, OneShotsPlayOverTheSource) {
    AudioSource& source = NewSource(Tone(10000));
    source.PlayOneShot(Steps(10));
    // The one-shot has a clip of its own, so a change of the source's clip doesn't end it. Nor
    // does it move the source's position.
    source.SetClip(Tone(500));
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(Mix(3), (Samples{0.01f, 0.02f, 0.03f}));
    EXPECT_EQ(source.GetTimeSamples(), 0);

    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    source.SetVolume(0);
    // Gives the volume time to settle while the first one-shot is held.
    Mix(4000);
    source.SetVolume(0.5f);
    // A new one-shot sounds although the source is paused; the older one stays held.
    source.PlayOneShot(Steps(2));
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(Mix(3), (Samples{0.005f, 0.01f, 0}));
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    EXPECT_TRUE(source.IsPlaying());
    // Three of the ten samples were heard before the pause, so seven are left.
    Mix(7);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(MixerTest, AnAwaitedStartCanBePausedAndStopped) {
    AudioSource& source = NewSource(Steps(50));
    source.PlayAfter(0.01f);
    // The start is 480 samples away, of which 10 remain. They don't run down during the pause, so
    // the 11 samples mixed after it are 10 of waiting and one of the clip.
    Mix(470);
    source.Pause();
    Mix(1000);
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    Mix(11);
    EXPECT_EQ(source.GetTimeSamples(), 1);
    source.PlayAfter(0.01f);
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    // The sample that was just playing may still fade, but the clip, which rises to 0.5, must not
    // begin.
    EXPECT_LT(Loudest(Mix(1000)), 0.02f);
}

TEST_F(MixerTest, VolumesMultiplyAndStayBelowFullScale) {
    AudioSource& source = NewSource(Tone(Mixer::Rate));
    source.SetVolume(2.5f);
    EXPECT_EQ(source.GetVolume(), 1);
    source.Play();
    EXPECT_NEAR(Loudest(Mix(2000)), 1, 1e-3);
    source.SetVolume(0.5f);
    Mixer::SetVolume(0.5f);
    // Changes of volume glide, so the loudness is measured only after they have settled.
    Mix(1000);
    EXPECT_NEAR(Loudest(Mix(2000)), 0.25f, 1e-3);
    source.SetMuted(true);
    Mix(1000);
    EXPECT_EQ(Loudest(Mix(2000)), 0);
    Mixer::SetVolume(1);

    // Four equal tones in step would add up to 4.
    for (int i = 0; i < 4; ++i) NewSource(Tone(Mixer::Rate)).Play();
    EXPECT_LE(Loudest(Mix(20000)), 1);
}

TEST_F(MixerTest, NothingClicks) {
    AudioSource& source = NewSource(Tone(Mixer::Rate, 0.5f, 100));
    source.SetLooping(true);
    // A period of 100 Hz has 480 samples, so the peak lies at 120.
    auto quarterWave = 120u;  // the tone is at its loudest there
    struct {
        const char* name;
        std::function<void()> act;
    } cases[] = {
        {"volume", [&] { source.SetVolume(0.2f); }},
        {"pause", [&] { source.Pause(); }},
        {"resume", [&] { source.Resume(); }},
        {"position", [&] { source.SetTimeSamples(0); }},
        {"restart", [&] { source.Play(); }},
        {"stop", [&] { source.Stop(); }},
        {"start inside", [&] { source.SetTimeSamples(120), source.Play(); }},
        {"switched off", [&] { source.GetObject().SetActive(false); }},
    };
    source.Play();
    float last = Mix(480 + quarterWave).back();
    for (const auto& [name, act] : cases) {
        act();
        for (float sample : Mix(480 * 5)) {
            // The tone itself moves by at most 0.5 * 2 * pi / 480, about 0.0065, from one sample
            // to the next, while a cut at its peak would jump by 0.5. As the last sample is
            // carried over, the jump into each case is checked, too.
            EXPECT_LT(std::abs(sample - last), 0.015f) << name;
            last = sample;
        }
    }
    EXPECT_EQ(last, 0);
}

TEST_F(MixerTest, ASilencedSourceIsStillMeasured) {
    AudioSource& source = NewSource(Steps(1000));
    source.SetVolume(0);
    source.Play();
    EXPECT_EQ(Loudest(Mix(300)), 0);
    auto latest = source.GetLatestOutput();
    // The latest output is taken before the volume: samples 45 to 300 of the clip, which makes 256
    // values.
    EXPECT_FLOAT_EQ(latest.front(), 0.45f);
    EXPECT_FLOAT_EQ(latest.back(), 3);
}

class Halved : public AudioFilter {
public:
    void Filter(std::span<float> samples, int channels) override {
        Channels = channels;
        for (float& sample : samples) sample /= 2;
    }
    int Channels = 0;
};

TEST_F(MixerTest, AFilterChangesTheSourcesOfItsObject) {
    AudioSource& source = NewSource(Steps(10));
    AudioSource& other = NewSource(Steps(10));
    auto& filter = source.GetObject().Add<Halved>();
    source.Play();
    EXPECT_EQ(Mix(2), (Samples{0.005f, 0.01f}));
    // The clip has one channel, but the filter gets the sound in stereo.
    EXPECT_EQ(filter.Channels, 2);
    source.Stop();
    // Lets the stopped source fade out, so that the next sample comes from the other one alone.
    Mix(4000);
    other.Play();
    EXPECT_EQ(Mix(1).front(), 0.01f);
}

TEST_F(MixerTest, ASourceSoundsOnlyWhileItIsActive) {
    AudioSource& source = NewSource(Tone(Mixer::Rate));
    source.SetPlaysOnCreation(true);
    source.Play();
    Mix(100);
    AudioSource& copy = Instantiate(source);
    EXPECT_EQ(copy.GetClip(), source.GetClip());
    // The copy starts by itself and from the beginning, not at the 100 samples its model had
    // reached.
    EXPECT_EQ(copy.GetTimeSamples(), 0);
    EXPECT_TRUE(copy.IsPlaying());
    copy.GetObject().SetActive(false);
    EXPECT_FALSE(copy.IsPlaying());
    copy.Play();
    EXPECT_FALSE(copy.IsPlaying());

    DestroyNow(source);
    Mix(4000);
    EXPECT_EQ(Loudest(Mix(1000)), 0);
}

TEST_F(MixerTest, AFullDiskEndsTheRecordingAlone) {
    TemporaryFolder folder;
    Mixer::RecordTo(folder / "full.wav");
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Writing past the limit raises this signal, which would end the process. Ignored, it leaves
    // just a failed write, as on a full disk.
    auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Only the soft limit is lowered, since a lowered hard one couldn't be raised again by an
    // ordinary user.
    rlimit full{2000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    Mix(4000);
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_EQ(Logged.Problems.size(), 1u);
}

TEST_F(MixerTest, NoTimePassesWhileTheSoundCardIsPaused) {
    setenv("SDL_AUDIODRIVER", "dummy", true);
    Mixer::OpenDevice();
    // Returns as soon as the clock moves. A long limit therefore costs time only on failure, while
    // the check of the pause waits its 100 ms in full.
    auto playsOnWithin = [](int milliseconds) {
        double before = Mixer::GetTime();
        for (int i = 0; i < milliseconds && Mixer::GetTime() == before; ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return Mixer::GetTime() > before;
    };
    EXPECT_TRUE(playsOnWithin(10000));
    Mixer::SetPaused(true);
    EXPECT_FALSE(playsOnWithin(100));
    Mixer::SetPaused(false);
    EXPECT_TRUE(playsOnWithin(10000));
    Mixer::Close();
}

TEST_F(MixerTest, AnotherSoundCardTakesThePlaceOfALostOne) {
    TemporaryFolder folder;
    // The library's card that writes into a file counts as pulled out when the disk is full.
    setenv("SDL_AUDIODRIVER", "disk", true);
    // Every write to this file fails for lack of space.
    setenv("SDL_DISKAUDIOFILE", "/dev/full", true);
    SDL_AudioInit("disk");
    Mixer::OpenDevice();
    EXPECT_TRUE(PlayUntil([] { return !SoundDevice::IsWorking(); }));
    // Nor is there another one at first.
    setenv("SDL_DISKAUDIOFILE", "/missing/file", true);
    const double before = Mixer::GetTime();
    // Without a card the clock must go on, or whatever waits for a sound to end would wait
    // forever.
    EXPECT_TRUE(PlayUntil([&] { return Logged.HasProblem("silent") && Mixer::GetTime() > before + 0.1; }));
    setenv("SDL_DISKAUDIOFILE", (folder / "heard.raw").c_str(), true);
    EXPECT_TRUE(PlayUntil([&] {
        // Bytes in the file show that a card was opened again and is being fed.
        return Files::Exists(folder / "heard.raw") && std::filesystem::file_size(folder / "heard.raw") > 0;
    }));
    // The whole outage is reported once, not at each failed try.
    EXPECT_EQ(Logged.Problems.size(), 1u);
    Mixer::Close();
    unsetenv("SDL_DISKAUDIOFILE");
    SDL_AudioInit("dummy");
}

TEST_F(MixerTest, HeadlessTheFramesMoveTheClock) {
    TemporaryFolder folder;
    Mixer::FollowFrames();
    Mixer::RecordTo(folder / "heard.wav");
    AudioSource& source = NewSource(Tone(Mixer::Rate / 2, 0.5f));
    double start = Mixer::GetTime();
    source.Play();
    // The clip lasts half a second, which is 30 frames: it still plays after 29 and is over after
    // one more.
    Play(29);
    EXPECT_TRUE(source.IsPlaying());
    Play(1);
    EXPECT_FALSE(source.IsPlaying());
    // One long frame of half a second, which the clock and the recording must cover in full.
    Play(1, 0.5f);
    EXPECT_DOUBLE_EQ(Mixer::GetTime() - start, 1);

    auto recorded = ReadSoundFile(folder / "heard.wav");
    ASSERT_EQ(recorded->GetSampleCount(), Mixer::Rate);
    EXPECT_EQ(recorded->GetChannels(), 2);
    auto samples = recorded->GetSamples();
    // Stereo samples lie in turn, so Mixer::Rate values are half a second: the first half has the
    // tone, the second is silent.
    Samples heard(samples.begin(), samples.begin() + Mixer::Rate);
    Samples silent(samples.begin() + Mixer::Rate, samples.end());
    EXPECT_NEAR(Loudest(heard), 0.5f, 1e-3);
    EXPECT_EQ(Loudest(silent), 0);
}

}  // namespace
}  // namespace Engine
