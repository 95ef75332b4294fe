/*
 * Writes small JSON files into a temporary folder and checks what the loader makes of them:
 * scenes, templates, shared assets, references between objects and operations bound to events. The
 * types below exist to be named in those files, and their Fields methods tie JSON keys to members.
 * Faulty content should be reported in the log while the rest still loads, so many tests compare
 * the logged problems as well as the objects. Other tests cover the order of loading, unloading
 * and destroying.
 */
#include "engine/Fixture.h"
#include "engine/content/SceneLoader.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/objects/ControlEvent.h"

namespace Engine {
namespace {

enum class Fruit { Apple, Pear };
// The argument is not read; its type alone picks this overload. Content may write a name in lower
// case, as with "pear", or give the number, as with 0 for Apple.
constexpr auto EnumNames(Fruit) {
    return std::to_array<EnumName<Fruit>>({{Fruit::Apple, "Apple"}, {Fruit::Pear, "Pear"}});
}

class Basket : public SettingsAsset {
public:
    void Fields(FieldVisitor& f) override { f("fruit", Content); }
    std::vector<Fruit> Content;
};

class Picnic : public Component {
public:
    void Fields(FieldVisitor& f) override {
        f("basket", TheBasket);
        f("guest", Guest);
        f("guests", Guests);
        f("color", Blanket);
        f("over", Over);
        // Makes the method callable by name from an event in content, where "argument" supplies
        // the number.
        f.Operation("Invite", this, &Picnic::Invite);
    }
    // Adds instead of setting, so a test can tell from the sum which calls arrived.
    void Invite(int more) { Guests += more; }

    Ref<Basket> TheBasket;
    Ref<SceneObject> Guest;
    int Guests = 0;
    Color Blanket;
    ControlEvent Over;
};

// Starts a load in the middle of an unload, as its own scene is being cleared away.
class Farewell : public Component {
public:
    void OnDestroyed() override { SceneLoader::Load("Last", LoadMode::Single); }
};

class ContentTest : public WorldTest {
protected:
    void SetUp() override {
        // A "type" in a file is found by its registered name, so this comes before any loading.
        // Paths in the tests are relative to the root set below and leave out ".json".
        Types::Register<Basket, Picnic, Farewell>();
        Resources::SetRoot(Content.GetPath());
    }

    TemporaryFolder Content;
};

TEST_F(ContentTest, ASceneSetsFieldsAndReferences) {
    Content.Write("Baskets/Full.json", R"({"type": "Basket", "fruit": ["pear", 0]})");
    Content.Write("Scenes/Meadow.json", R"({"objects": [
        {"name": "Picnic", "layer": "GUI", "transform": {"position": [1, 2, 3]}, "components": [
            {"type": "Picnic", "basket": "Baskets/Full", "guest": "#Wood/Bear", "guests": 3, "color": [1, 0.5, 0]}]},
        {"name": "Wood", "children": [{"name": "Bear", "active": false}]}]})");
    Scene* scene = SceneLoader::Load("Meadow", LoadMode::Single);
    ASSERT_TRUE(scene);
    Picnic* picnic = FindComponent<Picnic>();
    ASSERT_TRUE(picnic);
    // The file mixes a name and a number, and both become values of the enum.
    EXPECT_EQ(picnic->TheBasket->Content, (std::vector{Fruit::Pear, Fruit::Apple}));
    // Bear stands later in the file than the reference to it and is inactive; neither keeps it
    // from being found.
    EXPECT_EQ(picnic->Guest->GetName(), "Bear");
    EXPECT_EQ(picnic->Guests, 3);
    // Three numbers are enough for a colour, and its alpha is then 1.
    EXPECT_EQ(picnic->Blanket, (Color{1, 0.5f, 0, 1}));
    EXPECT_EQ(picnic->GetTransform().GetPosition(), Vector3(1, 2, 3));
    EXPECT_EQ(picnic->GetObject().GetLayer(), 8);
    // Loading the same path again gives the same asset, not a second copy.
    EXPECT_EQ(picnic->TheBasket, Resources::Load<Basket>("Baskets/Full"));
    EXPECT_TRUE(Logged.Problems.empty());
}

TEST_F(ContentTest, MistakesAreNamedAndTheRestStillLoads) {
    Content.Write("Scenes/Order.json", R"([1, "Wrong"])");
    Content.Write("Scenes/Wrong.json", R"({"objects": [{"name": "A", "components": [
        {"type": "Picnic", "guests": "many", "weather": 1, "guest": "#Nobody", "color": [1, 0, 1]},
        {"type": "Picnic", "enabled": "no"}, {"type": "Picnik"}]},
        {"name": "B", "components": [{"type": "Picnic", "guest": "#Twin"}],
         "children": [{"name": "Twin"}, {"name": "Twin"}]}]})");
    ASSERT_TRUE(SceneLoader::Load("Wrong", LoadMode::Single));
    EXPECT_TRUE(Logged.HasProblem("Scenes/Order: expected a text, found an int"));
    EXPECT_TRUE(FindObject("B"));
    // The colour comes after the faulty fields of the same component and is still set.
    EXPECT_EQ(FindComponent<Picnic>()->Blanket, (Color{1, 0, 1, 1}));
    EXPECT_TRUE(Logged.HasProblem("Scenes/Wrong, A: there is no component type \"Picnik\""));
    EXPECT_TRUE(
        Logged.HasProblem("Scenes/Wrong, A, Picnic: field \"guests\": expected a number, found a text"));
    EXPECT_TRUE(Logged.HasProblem("Scenes/Wrong, A, Picnic: there is no field \"weather\""));
    EXPECT_TRUE(Logged.HasProblem("there is no \"#Nobody\""));
    // With two objects of that name the reference is reported instead of settling on one of them.
    EXPECT_TRUE(Logged.HasProblem("Scenes/Wrong: \"#Twin\" could be one of several objects"));
}

TEST_F(ContentTest, DamagedAndForeignFilesGiveNothing) {
    Content.Write("Scenes/Cut.json", R"({"objects": [{"name": )");
    // Nested this deeply, a file could exhaust the stack of a parser that recurses without a
    // limit. It must end in a plain nullptr.
    Content.Write("Deep.json", std::string(100000, '['));
    EXPECT_EQ(SceneLoader::Load("Cut", LoadMode::Additive), nullptr);
    EXPECT_EQ(SceneLoader::Load("Missing", LoadMode::Single), nullptr);
    EXPECT_EQ(Resources::Load<SceneObject>("Deep"), nullptr);
    // Names that climb out of the root or start at the top of the file system give nothing.
    EXPECT_EQ(Resources::Load<TextAsset>("../../etc/hostname"), nullptr);
    EXPECT_EQ(Resources::Load<TextAsset>("/etc/hostname"), nullptr);
}

TEST_F(ContentTest, ASingleLoadReplacesAllButWhatIsKept) {
    Content.Write("Scenes/Order.json", R"(["One", "Two"])");
    Content.Write("Scenes/One.json", R"({"objects": [{"name": "Old"}, {"name": "Kept"}]})");
    Content.Write("Scenes/Two.json", R"({"objects": [{"name": "New"}]})");
    SceneLoader::Load("One", LoadMode::Single);
    Scenes::KeepAcrossScenes(*FindObject("Kept"));
    auto load = SceneLoader::LoadAsync("Two", LoadMode::Single);
    // Even for a small file the load is not done within the call; frames have to be played first.
    EXPECT_FALSE(load->IsDone());
    ASSERT_TRUE(PlayUntil([&] { return load->IsDone(); }));
    ASSERT_TRUE(load->GetScene());
    // The index is the scene's place in Order.json, counted from 0.
    EXPECT_EQ(Scenes::GetActive().GetBuildIndex(), 1);
    EXPECT_TRUE(FindObject("New"));
    EXPECT_TRUE(FindObject("Kept"));
    EXPECT_FALSE(FindObject("Old"));
}

TEST_F(ContentTest, AnObjectMayLoadASceneWhileItsOwnIsUnloaded) {
    Content.Write("Scenes/One.json",
                  R"({"objects": [{"name": "Old"}, {"name": "Bye", "components": [{"type": "Farewell"}]}]})");
    Content.Write("Scenes/Last.json", R"({"objects": [{"name": "Last"}]})");
    Content.Write("Scenes/Two.json", R"({"objects": [{"name": "New"}]})");
    SceneLoader::Load("One", LoadMode::Single);
    // Unloading One destroys Bye, which asks for Last while Two is still being loaded. Neither
    // request may cancel the other, so both Last and New are there at the end.
    SceneLoader::Load("Two", LoadMode::Single);
    EXPECT_FALSE(FindObject("Old"));
    EXPECT_TRUE(FindObject("Last"));
    EXPECT_TRUE(FindObject("New"));
}

TEST_F(ContentTest, ASceneOnItsWayNeverComesOnceEverythingIsGone) {
    Content.Write("Scenes/Late.json", R"({"objects": [{"name": "Late"}]})");
    Workers::SetRepeatable(true);
    SceneLoader::LoadAsync("Late", LoadMode::Single);
    // Its objects are there, but not yet in it.
    Play(1);
    // Destroying everything has to drop the pending load too, or the next frame would bring the
    // scene into an emptied world.
    Lifecycle::DestroyEverything();
    Play(1);
    EXPECT_FALSE(Scenes::Find("Late"));
}

TEST_F(ContentTest, ASceneReadAheadAppearsOnceAndOnlyWhenItIsLoaded) {
    Content.Write("Scenes/Next.json", R"({"objects": [{"name": "New"}]})");
    SceneLoader::ReadAhead("Next");
    SceneLoader::ReadAhead("Next");
    // Two requests for the same scene leave a single one waiting.
    ASSERT_TRUE(PlayUntil([] { return SceneLoader::GetUnopened().size() == 1; }));
    Play(3);
    EXPECT_FALSE(FindObject("New"));
    const SceneObject* read = SceneLoader::GetUnopened().front();
    for (bool isFirst : {true, false}) {
        auto load = SceneLoader::LoadAsync("Next", LoadMode::Single);
        ASSERT_TRUE(PlayUntil([&] { return load->IsDone(); }));
        // The first load opens the very objects that were read ahead, and the second has to make
        // new ones. By then the old object is gone, so its address is only compared and never
        // followed.
        EXPECT_EQ(FindObject("New") == read, isFirst);
    }
    EXPECT_TRUE(SceneLoader::GetUnopened().empty());
}

TEST_F(ContentTest, ATemplateRunsOnlyWhenItIsInstantiated) {
    Content.Write("Prefabs/Picnic.json",
                  R"({"name": "Picnic", "components": [{"type": "Picnic", "guests": 2}]})");
    auto* original = Resources::Load<Picnic>("Prefabs/Picnic");
    ASSERT_TRUE(original);
    // The loaded original stays asleep and cannot be found in the world. Only the copy runs, with
    // the field values from the file.
    EXPECT_FALSE(original->IsRunning());
    EXPECT_EQ(FindObject("Picnic"), nullptr);
    Picnic& copy = Instantiate(*original);
    EXPECT_TRUE(copy.IsRunning());
    EXPECT_EQ(copy.Guests, 2);
}

TEST_F(ContentTest, ATemplateThatContainsItselfIsNamed) {
    Content.Write("Egg.json", R"({"name": "Egg", "children": [{"template": "Hen"}]})");
    Content.Write("Hen.json", R"({"name": "Hen", "children": [{"template": "Egg"}]})");
    // Hen needs Egg, and Egg asks for Hen while that is still being read. The circle is cut and
    // reported there, and Hen itself still loads.
    EXPECT_TRUE(Resources::Load<SceneObject>("Hen"));
    EXPECT_TRUE(Logged.HasProblem("Egg, Egg: template \"Hen\" contains itself"));
}

TEST_F(ContentTest, AScenePlacesTemplatesAndNamesOnlyWhatDiffers) {
    Content.Write("Basket.json", R"({"name": "Basket", "components": [
        {"type": "Picnic", "guests": 2, "color": [1, 0, 0], "guest": "#Basket/Lid"}],
        "children": [{"name": "Lid", "components": [{"type": "Picnic", "guests": 7}]},
                     {"name": "Map", "layer": "UI"}]})");
    Content.Write("BigBasket.json", R"({"template": "Basket", "transform": {"scale": [2, 2, 1]},
        "children": [{"name": "Cake"}]})");
    Content.Write("Scenes/Wood.json", R"({"objects": [{"name": "Wood", "layer": "GUI", "children": [
        {"name": "Mine", "template": "BigBasket", "transform": {"position": [5, 0, 0]},
         "components": [{"type": "Picnic", "guests": 3}, {"type": "Picnic", "guest": "#Bear"}],
         "children": [{"name": "Lid", "components": [{"type": "Picnic", "guest": "#Wood"}]}, {"name": "Lid"}]},
        {"name": "Yours", "template": "Basket"}, {"name": "Lost", "template": "Nowhere"},
        {"name": "Bear", "components": [{"type": "Picnic", "guest": "#Mine/Cake"}]}]}]})");
    // Mine is built in three layers: Basket, then BigBasket's changes, then the scene's own.
    // Components and children are matched with the template's by type or name, in order, and what
    // finds no partner is added.
    ASSERT_TRUE(SceneLoader::Load("Wood", LoadMode::Single));
    SceneObject& mine = *FindObject("Mine");
    auto picnics = mine.GetAll<Picnic>();
    ASSERT_EQ(picnics.size(), 2u);
    // The first Picnic changes the template's: its guests become 3, while the red blanket stays.
    // The second has no partner and becomes a new component.
    EXPECT_EQ(picnics[0]->Guests, 3);
    EXPECT_EQ(picnics[0]->Blanket, (Color{1, 0, 0, 1}));
    // The template wrote "#Basket/Lid", yet the reference leads to this copy's own lid, although
    // the object is now called Mine.
    EXPECT_EQ(picnics[0]->Guest, mine.FindChild("Lid"));
    EXPECT_EQ(picnics[1]->Guest, FindObject("Bear"));
    EXPECT_EQ(mine.GetTransform().GetLocalPosition(), Vector3(5, 0, 0));
    // The scene gives only a position, so the scale from BigBasket remains.
    EXPECT_EQ(mine.GetTransform().GetLocalScale(), Vector3(2, 2, 1));
    // Lid, Map and Cake come from the templates, and the second Lid is the fourth.
    ASSERT_EQ(mine.GetChildren().size(), 4u) << "a second lid of the scene's own stays one of its own";
    EXPECT_EQ(mine.FindChild("Lid")->Get<Picnic>()->Guests, 7);
    EXPECT_EQ(mine.FindChild("Lid")->Get<Picnic>()->Guest, FindObject("Wood"));
    // Lid names no layer and takes Wood's, while Map keeps the one its template gave it.
    EXPECT_EQ(mine.FindChild("Lid")->GetLayer(), 8);
    EXPECT_EQ(mine.FindChild("Map")->GetLayer(), 5);
    EXPECT_EQ(FindObject("Bear")->Get<Picnic>()->Guest, mine.FindChild("Cake"));
    // Changes made to Mine do not reach another object from the same template.
    EXPECT_EQ(FindObject("Yours")->Get<Picnic>()->Guests, 2);
    // An object whose template is missing is still made, under its own name.
    EXPECT_TRUE(FindObject("Lost"));
    EXPECT_TRUE(Logged.HasProblem("Scenes/Wood, Wood: there is no template \"Nowhere\""));
    EXPECT_EQ(Logged.Problems.size(), 1u);
}

TEST_F(ContentTest, ControlsCallWhatContentBindsToThem) {
    Content.Write("Prefabs/Bell.json", R"({"name": "Bell", "components": [{"type": "Picnic", "over": [
        {"target": "#Meadow", "operation": "Invite", "argument": 2},
        {"target": "#Meadow", "operation": "Rain"},
        {"target": "#Meadow", "operation": "Invite", "argument": 3}]}],
        "children": [{"name": "Meadow", "components": [{"type": "Picnic"}]}]})");
    Picnic* original = Resources::Load<Picnic>("Prefabs/Bell");
    Picnic& copy = Instantiate(*original);
    Raise(copy.Over);
    // The unknown "Rain" does not stop the calls after it, so the sum is 2 + 3 = 5. The targets
    // are those of the copy, and the original's Meadow stays at 0.
    EXPECT_EQ(copy.GetObject().FindChild("Meadow")->Get<Picnic>()->Guests, 5);
    EXPECT_EQ(original->GetObject().FindChild("Meadow")->Get<Picnic>()->Guests, 0);
    EXPECT_TRUE(Logged.HasProblem("No component of \"Meadow\" has the operation \"Rain\""));

    // The frame lets the destruction take effect, and the log is cleared of the "Rain" problem.
    // Raising the event again must then pass over the missing target without a word.
    Destroy(copy.GetObject().FindChild("Meadow"));
    Play(1);
    Logged.Problems.clear();
    Raise(copy.Over);
    EXPECT_TRUE(Logged.Problems.empty());
}

}  // namespace
}  // namespace Engine
