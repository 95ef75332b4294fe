/*
 * Plays clips on a lion's body and checks what the animator tells about them. A Listener on a
 * separate object appends each piece of news to one string, and Hear hands that string over and
 * empties it, so a check covers just what came since the last one. Each clip lasts one second, and
 * the tests advance it in quarter-second frames, so the order of starts and ends can be compared
 * exactly.
 */
#include "toolkit/animation/VexlyAnimator.h"

#include "core/patterns/Notification.h"
#include "core/patterns/Observer.h"
#include "engine/Fixture.h"
#include "engine/platform/EngineModules.h"

namespace Vexly::Animations {
namespace {

using Engine::AnimationClip;
using Engine::SceneObject;
using Engine::WrapMode;

/// Writes down what an animator tells: "+Walk" for a start, "-Walk" for an end, "xWalk" for its destruction.
class Listener : public Patterns::Observer::Observer {
public:
    void OnNotify(Patterns::Observer::ISubject&, const Engine::Value& args) override {
        const auto& news = args.Get<Patterns::Observer::Notification>();
        Heard += news.Key == VexlyAnimator::OnPlayAnimation    ? "+"
                 : news.Key == VexlyAnimator::OnAnimationEnded ? "-"
                                                               : "x";
        Heard += news.Args->at(1).Get<std::string>() + " ";
        // The function is taken out before it is called, so it runs for one notification only,
        // even if the call itself leads to another.
        if (WhenTold) std::exchange(WhenTold, nullptr)();
    }

    std::string Heard;
    std::function<void()> WhenTold;
};

class VexlyAnimatorTest : public Engine::WorldTest {
protected:
    // The members are initialised before this body runs, so the animator exists by now. Automatic
    // playing is off, or default animations could mix with what a test expects to hear.
    VexlyAnimatorTest() {
        Engine::RegisterEngineModules();
        Animator.SetPlayAutomatically(false);
        Animator.RegisterObserver(Ear);
    }

    VexlyAnimator& CreateAnimator() {
        std::vector<AnimationClip*> clips;
        // Custom000 and Custom001 are the spare places that clips added at run time take.
        for (const char* name : {"Idle", "Look", "Walk", "Run", "Custom000", "Custom001"})
            clips.push_back(&CreateClip(name));
        for (AnimationClip* clip : clips) {
            clip->AddEvent({0, AnimatorClips::OnAnimationStartCallbackName});
            clip->AddEvent({1, AnimatorClips::OnAnimationEndCallbackName});
        }
        auto& controller = Engine::CreateAsset<Engine::AnimatorController>();
        controller.SetClips(clips);
        Body.Add<Engine::Animator>().SetController(&controller);
        return Lion.Add<VexlyAnimator>();
    }
    /// Moves the body by one unit in a second.
    static AnimationClip& CreateClip(const char* name) {
        auto& clip = Engine::CreateAsset<AnimationClip>();
        clip.SetName(name);
        // Both keys have a slope of 1, which makes the curve straight: after 0.5 s the place is
        // 0.5.
        clip.AddCurve({"", "position.x", Engine::AnimationCurve({{0, 0, 1, 1}, {1, 1, 1, 1}})});
        return clip;
    }
    std::string Hear() { return std::exchange(Ear.Heard, {}); }
    float Place() const { return Body.GetTransform().GetLocalPosition().x; }

    SceneObject& Lion = SceneObject::Create("Lion");
    SceneObject& Body = SceneObject::Create("Root", &Lion);
    // An object of its own lets it go on hearing when the lion is destroyed.
    Listener& Ear = SceneObject::Create("Ear").Add<Listener>();
    // Has to stay below Lion and Body: CreateAnimator uses them, and members are initialised in
    // the order of their declaration.
    VexlyAnimator& Animator = CreateAnimator();
};

TEST_F(VexlyAnimatorTest, TellsTheEndOfOneAnimationBeforeTheStartOfTheNext) {
    std::string ended;
    AnimationParameters parameters;
    parameters.ClipEndedCallback = [&](const std::string& name) { ended += name; };
    Animator.Play("Walk", parameters);
    Play(2, 0.25f);
    EXPECT_TRUE(Animator.IsPlaying("Walk"));
    // Walk is half over. Being interrupted counts as its end, so its callback and "-Walk" come
    // within this call, without another frame.
    Animator.Play("Run");
    EXPECT_EQ(Hear(), "+Walk -Walk +Run ");
    EXPECT_EQ(ended, "Walk");
    Play(5, 0.25f);
    EXPECT_EQ(Hear(), "-Run ");
    EXPECT_FALSE(Animator.IsPlaying());
    Animator.Play("Swim");
    EXPECT_FALSE(Animator.IsPlaying());
    EXPECT_EQ(Hear(), "");
}

TEST_F(VexlyAnimatorTest, ALoopGoesOnSilentlyUntilAnotherAnimationWaits) {
    AnimationParameters loop;
    loop.WrapMode = WrapMode::Loop;
    Animator.Play("Walk", loop);
    // 3.25 s are three rounds and a quarter, with no news of any round's end. The queued Run then
    // waits for the fourth round to finish at 4 s, which the five frames below pass.
    Play(13, 0.25f);
    EXPECT_TRUE(Animator.IsPlaying("Walk"));
    AnimationParameters later;
    later.Queue = true;
    Animator.Play("Run", later);
    EXPECT_EQ(Hear(), "+Walk ");
    Play(5, 0.25f);
    EXPECT_EQ(Hear(), "-Walk +Run ");
}

TEST_F(VexlyAnimatorTest, PingPongGoesThereAndBackAndThere) {
    AnimationParameters parameters;
    parameters.WrapMode = WrapMode::PingPong;
    Animator.Play("Walk", parameters);
    std::string way;
    for (int i = 0; i < 10; ++i) {
        Play(1, 0.25f);
        // Counted in quarters of the way: 4 is the far end, reached in the fourth frame, and 0 the
        // beginning, reached again in the eighth.
        way += std::to_string(std::lround(Place() * 4));
    }
    EXPECT_EQ(way, "1234321012");
    Animator.Play("Run");
    Play(2, 0.25f);
    EXPECT_FLOAT_EQ(Animator.GetSpeed(), 1);
}

TEST_F(VexlyAnimatorTest, PassesTheTimeWithItsDefaultAnimationsInTurn) {
    Animator.SetPlayAutomatically(true);
    Animator.SetIdleAnimations(std::vector<std::string>{"Idle", "Look"});
    Animator.PlayDefaultAnimation();
    // 14 frames are 3.5 s: three clips have ended and the second Look is half over. Walk has to
    // wait for the other half.
    Play(14, 0.25f);
    EXPECT_EQ(Hear(), "+Idle -Idle +Look -Look +Idle -Idle +Look ");
    AnimationParameters waiting;
    waiting.Queue = true;
    Animator.Play("Walk", waiting);
    EXPECT_EQ(Hear(), "") << "waits for the idle one";
    Play(4, 0.25f);
    EXPECT_EQ(Hear(), "-Look +Walk ");
}

TEST_F(VexlyAnimatorTest, ACallbackMayPlayTheNextAnimation) {
    Animator.SetPlayAutomatically(true);
    Animator.SetIdleAnimations(std::vector<std::string>{"Idle"});
    AnimationParameters parameters;
    // Run is started while the end of Walk is still being handled, and it must win over Idle,
    // which would otherwise be next.
    parameters.ClipEndedCallback = [&](const std::string&) { Animator.Play("Run"); };
    Animator.Play("Walk", parameters);
    Play(6, 0.25f);
    EXPECT_EQ(Hear(), "+Walk -Walk +Run ");
    EXPECT_TRUE(Animator.IsPlaying("Run"));
}

TEST_F(VexlyAnimatorTest, ACallbackHearsWhenAWaitingAnimationTakesOverAtOnce) {
    Animator.SetPlayAutomatically(true);
    std::string ended;
    AnimationParameters parameters;
    parameters.ClipEndedCallback = [&](const std::string& name) { ended += name + " "; };
    Animator.Play("Walk", parameters);
    Play(1, 0.25f);
    Animator.QueueAnimation("Run");
    // Run cuts Walk off after 0.25 s. The callback belongs to Walk alone, so it is called once and
    // not again when Run ends.
    Animator.PlayNextAnimation();
    EXPECT_EQ(ended, "Walk ");
    Play(8, 0.25f);
    EXPECT_EQ(ended, "Walk ");
}

TEST_F(VexlyAnimatorTest, NewClipsTakeThePlacesOfSpareOnes) {
    auto& dance = CreateClip("Dance");
    // CreateClip adds no events, yet the start and end of Dance are heard below, so the animator
    // itself has to provide for them.
    Animator.PlayAnimationClip(dance);
    Animator.AddAnimationClip(CreateClip("Sing"));
    EXPECT_TRUE(Logged.Problems.empty());
    // Dance and Sing hold both places. A third clip is refused with a logged problem, while one
    // that is already there throws.
    Animator.AddAnimationClip(CreateClip("Sleep"));
    EXPECT_TRUE(Logged.HasProblem("All 2 runtime clip slots"));
    EXPECT_THROW(Animator.AddAnimationClip(dance), Engine::ArgumentError);
    Play(2, 0.25f);
    EXPECT_TRUE(Animator.IsPlaying("Dance"));
    EXPECT_FLOAT_EQ(Place(), 0.5f);
    Play(3, 0.25f);
    EXPECT_EQ(Hear(), "+Dance -Dance ");

    // This frees the place for Sleep. A second removal throws, as the name is no longer known.
    Animator.RemoveAnimationClip("Dance");
    EXPECT_THROW(Animator.RemoveAnimationClip("Dance"), Engine::KeyNotFoundError);
    Animator.AddAnimationClip(CreateClip("Sleep"));
    Animator.Play("Sleep");
    Play(1);
    EXPECT_TRUE(Animator.IsPlaying("Sleep"));
}

TEST_F(VexlyAnimatorTest, ACopyHasItsOwnPlacesForNewClips) {
    Animator.AddAnimationClip(CreateClip("Dance"));
    auto& copy = *Engine::Instantiate(Lion).Get<VexlyAnimator>();
    // The original goes first, so the copy cannot lean on it. Both of the copy's places are free
    // again, and Dance is unknown to it.
    Engine::DestroyNow(Lion);
    copy.AddAnimationClip(CreateClip("Sing"));
    copy.AddAnimationClip(CreateClip("Sleep"));
    copy.Play("Sing");
    Play(1);
    EXPECT_TRUE(copy.IsPlaying("Sing"));
    EXPECT_FALSE(copy.GetAnimationClip("Dance", false));
    EXPECT_TRUE(Logged.Problems.empty()) << Logged.Problems.front();
}

TEST_F(VexlyAnimatorTest, AMissingControllerIsAnErrorAtEachLookUp) {
    auto& stone = SceneObject::Create("Stone").Add<VexlyAnimator>();
    EXPECT_FALSE(stone.GetAnimationClip("Walk", true));
    EXPECT_TRUE(stone.GetAnimationClips().empty());
    // Both look-ups log the problem anew and return nothing instead of throwing.
    EXPECT_EQ(std::ranges::count(Logged.Problems, "The controller of \"Stone\" is missing"), 2);
}

TEST_F(VexlyAnimatorTest, TellsWhenItIsDestroyed) {
    Animator.Play("Run");
    Hear();
    Engine::DestroyNow(Lion);
    EXPECT_EQ(Hear(), "-Run xRun ");
}

TEST_F(VexlyAnimatorTest, WhoeverListensMayDestroyIt) {
    // The lion goes while Play is still telling of the start. Lion, Body and Animator refer to
    // destroyed objects from then on, so only Ear may be asked.
    Ear.WhenTold = [&] { Engine::DestroyNow(Lion); };
    Animator.Play("Run");
    EXPECT_EQ(Hear(), "+Run ");
}

TEST_F(VexlyAnimatorTest, ItsRootCanBeHidden) {
    Animator.ToggleRoot(false);
    EXPECT_FALSE(Animator.IsRootActive());
    EXPECT_FALSE(Body.IsActive());
    EXPECT_TRUE(Lion.IsActive());
}

}  // namespace
}  // namespace Vexly::Animations
