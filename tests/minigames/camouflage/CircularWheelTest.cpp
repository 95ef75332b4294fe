/*
 * Turns a disc of four coloured sectors by touch and checks where it comes to rest and which
 * colour ramp is then selected. Create writes the prefabs, instantiates disc and wheel and joins
 * them with SetParts, so each test calls it before anything else. Angles are read from the disc,
 * because that is what turns, while touches go to the wheel.
 */
#include <set>

#include "minigames/camouflage/CircularWheel.h"
#include "minigames/common/MinigameFixture.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;
using Engine::Vector2;

class CircularWheelTest : public MinigameTest {
protected:
    CircularWheelTest() {
        for (const char* ramp : {"A", "B", "C", "D", "E"})
            Write(std::string(ramp) + ".png",
                  std::string(Engine::ByteView(EncodePng(Engine::Image(5, 1))).AsText()));
    }
    void Create(const std::string& type, const std::string& ramps) {
        Cameras::CameraManager::Init();
        // The file name contains the length of the ramp list, so two calls in one test load
        // different prefabs: the list of A and B has 8 characters and gives "Disc8", the one of A
        // to E gives "Disc23". Lists of equal length would share a name.
        const std::string disc = "Disc" + std::to_string(ramps.size());
        Write(disc + ".json",
              R"({"name": "Disc", "components": [{"type": "WheelBackground", "m_CamouflageType": ")" + type +
                  R"(", "m_ColorRamps": [)" + ramps +
                  R"(], "m_PartsToColor": ["#Disc/1", "#Disc/2", "#Disc/3", "#Disc/4"]}],
            "children": [{"name": "1", "template": "Part"}, {"name": "2", "template": "Part"},
                {"name": "3", "template": "Part"}, {"name": "4", "template": "Part"}]})");
        Write("Part.json", R"({"name": "Part", "components": [{"type": "VexlySprite"}]})");
        Write("Wheel.json", R"({"name": "Wheel", "components": [{"type": "CircleCollider2D", "radius": 200},
            {"type": "CircularWheel"}]})");
        Disc = Instantiate(*Engine::Resources::Load<SceneObject>(disc));
        Wheel = Instantiate(*Engine::Resources::Load<CircularWheel>("Wheel"));
        // The wheel prefab knows no disc, so it has nothing to turn before this call.
        Wheel->SetParts(*Disc);
        Play(2);
    }
    float GetAngle() const { return Disc->GetTransform().GetLocalEuler().z; }
    std::string GetSelected() const { return Wheel->GetSelectedColorRamp()->GetName(); }
    static TouchInput::TouchEvent At(Vector2 place) {
        TouchInput::TouchEvent touch;
        touch.Position = Cameras::CameraManager::GetInstance().GetMainCamera()->WorldToScreen(place).XY();
        return touch;
    }

    Engine::Ref<SceneObject> Disc;
    Engine::Ref<CircularWheel> Wheel;
};

// A sector covers 90 degrees and rests at its middle. 89.9 still belongs to A and goes back to 45,
// while 90.1 belongs to B and goes on to 135. 360 wraps round to A.
TEST_F(CircularWheelTest, ComesToRestWithTheMiddleOfASectorAtTheTop) {
    Create("Fur", R"("A", "B", "C", "D")");
    const std::tuple<float, float, const char*> cases[] = {{1, 45, "A"},       {89.9f, 45, "A"},
                                                           {90.1f, 135, "B"},  {200, 225, "C"},
                                                           {359.9f, 315, "D"}, {360, 45, "A"}};
    for (const auto& [angle, rest, ramp] : cases) {
        Wheel->OnTouchBegan(At({100, 0}));
        // The disc is turned directly between two touches at the same place, so the finger adds no
        // speed and the angle alone decides.
        Disc->GetTransform().SetLocalEuler({0, 0, angle});
        Wheel->OnTouchEnded(At({100, 0}));
        PlaySeconds(0.7f);
        EXPECT_NEAR(GetAngle(), rest, 0.1f) << angle;
        EXPECT_EQ(GetSelected(), ramp) << angle;
    }
}

TEST_F(CircularWheelTest, TurnsWithTheFingerAndRollsOnOnceThatIsGone) {
    Create("Fur", R"("A", "B", "C", "D")");
    Wheel->OnTouchBegan(At({100, 0}));
    // Seen from the centre, (98, 20) lies at about 11.5 degrees and (92, 39) at about 23, which is
    // the angle the disc must have followed to.
    for (Vector2 place : {Vector2{100, 0}, {98, 20}, {92, 39}, {92, 39}}) {
        Wheel->OnTouchMoved(At(place));
        Play(1);
    }
    const float angle = GetAngle();
    EXPECT_NEAR(angle, 23, 1);
    PlaySeconds(1);
    // As long as the finger is down the disc stays put, even between two sectors.
    EXPECT_NEAR(GetAngle(), angle, 0.01f);
    Wheel->OnTouchMoved(At({92, 39}));
    Wheel->OnTouchEnded(At({92, 39}));
    PlaySeconds(4);
    // Which sector it rolls to is left open. The remainder of 45 only says that it rests in the
    // middle of one.
    EXPECT_NEAR(std::fmod(GetAngle(), 90.0f), 45, 0.1f);
}

TEST_F(CircularWheelTest, StopsAtTheSectorThatIsAtTheTop) {
    Create("Fur", R"("A", "B", "C", "D")");
    Disc->GetTransform().SetLocalEuler({0, 0, 91});
    Wheel->StopWheel();
    // 91 degrees is just inside B. The choice is there at once and must not change while the wheel
    // settles.
    EXPECT_EQ(GetSelected(), "B");
    PlaySeconds(1);
    EXPECT_EQ(GetSelected(), "B");
}

// There are always four sectors. Five ramps give four different colours, while two ramps have to
// be repeated, so the set of chosen ones shrinks to 2.
TEST_F(CircularWheelTest, EverySectorHasAColorOfItsOwnAsFarAsThereAreEnough) {
    const std::pair<const char*, std::size_t> cases[] = {{R"("A", "B", "C", "D", "E")", 4},
                                                         {R"("A", "B")", 2}};
    for (const auto& [ramps, count] : cases) {
        Create("Skin", ramps);
        const auto& chosen = Disc->Get<WheelBackground>()->ChosenColorRamps;
        EXPECT_EQ(chosen.size(), 4);
        EXPECT_EQ(std::set(chosen.begin(), chosen.end()).size(), count);
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
