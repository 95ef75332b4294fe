/*
 * Checks when a particle system starts, how long it counts as playing and where its particles
 * stay. Each test takes an inactive object with a single resting particle, activates it and lets
 * frames pass until the particle is gone. The particle covers the middle of the screen, so one
 * pixel tells whether it is there.
 */
#include "engine/drawing/ParticleSystem.h"

#include "engine/drawing/DrawingFixture.h"

namespace Engine {
namespace {

class ParticleSystemTest : public DrawingTest {
protected:
    static SceneObject& AddSparks(bool playsAutomatically) {
        SceneObject& object = SceneObject::Create("Sparks");
        // Activating can start the system, so the object stays inactive until its fields are
        // filled.
        object.SetActive(false);
        auto picture = std::make_shared<Texture>(1, 1);
        picture->SetPixel(0, 0, {255, 255, 255});
        // One pixel at 0.05 pixels per unit makes a sprite 20 units wide.
        auto sprite = std::make_shared<Sprite>(picture, 0.05f);
        auto& sparks = object.Add<ParticleSystem>();
        struct : FieldVisitor {
            std::shared_ptr<Sprite> sprite;
            bool playsAutomatically = false;
            void Visit(std::string_view name, void* field, const FieldKind& kind) override {
                // The field comes as a bare pointer, so the type in each cast must be exactly that
                // of the field with this name. Fields with other names keep their values.
                if (name == "sprite") *static_cast<std::shared_ptr<Sprite>*>(field) = sprite;
                if (name == "playAutomatically") *static_cast<bool*>(field) = playsAutomatically;
                // The kind of the field writes the number, so its type needn't be known here. A
                // burst of 1 with a rate of 0 gives one particle, and a speed of 0 keeps it in
                // place.
                if (name == "burst" || name == "duration") kind.setNumber(field, 1);
                if (name == "rate") kind.setNumber(field, 0);
                if (name == "speed") *static_cast<NumberRange*>(field) = {0, 0};
            }
        } setter;
        setter.sprite = sprite;
        setter.playsAutomatically = playsAutomatically;
        sparks.Fields(setter);
        return object;
    }
};

TEST_F(ParticleSystemTest, ActivatingStartsItAndItEndsByItself) {
    AddCamera();
    SceneObject& object = AddSparks(true);
    auto& sparks = *object.Get<ParticleSystem>();
    // Set before the activation, because the burst takes its colour when it starts. The white
    // picture then shows as green.
    sparks.SetStartColor(Color(Green));
    object.SetActive(true);
    Play(20);
    EXPECT_EQ(ScreenAt(32, 32), Green);
    // It has left a place that the object has left since.
    object.GetTransform().SetLocalPosition({500, 0, 0});
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Green);
    Play(60);
    EXPECT_EQ(ScreenAt(32, 32), Black);
    EXPECT_FALSE(sparks.IsPlaying());
}

TEST_F(ParticleSystemTest, WaitsToBePlayedWhereContentSaysSo) {
    SceneObject& object = AddSparks(false);
    auto& sparks = *object.Get<ParticleSystem>();
    object.SetActive(true);
    Play(1);
    EXPECT_FALSE(sparks.IsPlaying());
    sparks.Play();
    // Stop ends the giving out of particles but leaves those in flight, and while one lives the
    // system counts as playing.
    sparks.Stop();
    Play(1);
    EXPECT_TRUE(sparks.IsPlaying()) << "what flies goes on";
    Play(60);
    EXPECT_FALSE(sparks.IsPlaying());
}

}  // namespace
}  // namespace Engine
