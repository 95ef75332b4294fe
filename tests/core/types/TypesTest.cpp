/*
 * Checks two types: enums whose values are named constants, and a dictionary that is stored as a
 * list of pairs. The dictionary is read from a settings table through the scene reader, changed,
 * and then turned back into its list by OnBeforeStoring.
 */
#include "core/types/EditableSerializableDictionary.h"
#include "core/types/TypeSafeEnum.h"
#include "engine/Fixture.h"
#include "engine/content/SceneReader.h"

namespace Vexly::Types {
namespace {

class eDoor : public TypeSafeEnum<eDoor> {
public:
    using TypeSafeEnum::TypeSafeEnum;
    static const eDoor OPEN;
    static const eDoor CLOSED;
};
// Defined outside the class, because inside its own body the type is still incomplete.
inline const eDoor eDoor::OPEN{"OPEN"};
inline const eDoor eDoor::CLOSED{"CLOSED"};

class eWindow : public TypeSafeEnum<eWindow> {
public:
    using TypeSafeEnum::TypeSafeEnum;
    static const eWindow OPEN;
};
inline const eWindow eWindow::OPEN{"OPEN"};

TEST(TypeSafeEnumTest, AValueStandsForItsNameInItsOwnType) {
    std::string_view text = eDoor::CLOSED;
    EXPECT_EQ(text, "CLOSED");
    // Compares addresses: FromText hands out the constant itself and no copy. Both enums have an
    // OPEN, and each finds its own.
    EXPECT_EQ(&eDoor::FromText("OPEN"), &eDoor::OPEN);
    EXPECT_EQ(&eWindow::FromText("OPEN"), &eWindow::OPEN);
    EXPECT_EQ(eWindow::TryGetValue("CLOSED"), nullptr);
    EXPECT_THROW(eDoor::FromText("open"), Engine::InvalidCastError);
}

class Styles : public Engine::SettingsAsset {
public:
    void Fields(Engine::FieldVisitor& f) override { f("Masks", Masks); }
    EditableSerializableDictionary<int, std::string> Masks;
};

class DictionaryTest : public Engine::WorldTest {};

TEST_F(DictionaryTest, LoadsTheFirstPairOfEachKeyAndStoresWhatItHolds) {
    Engine::Types::Register<Styles>();
    auto pair = [](int key, const char* value) {
        return Engine::MakeTable({{"key", key}, {"value", value}});
    };
    // Key 11 comes twice. The first pair wins, so "c" is dropped and two entries remain.
    auto pairs = Engine::MakeList({pair(11, "a"), pair(8, "b"), pair(11, "c")});
    auto asset = Engine::SceneReader::ReadSettings(
        Engine::MakeTable({{"type", "Styles"}, {"Masks", Engine::MakeTable({{"KeyValuePairList", pairs}})}}),
        "test");
    auto& masks = dynamic_cast<Styles&>(*asset).Masks;
    EXPECT_EQ(masks.Count(), 2u);
    EXPECT_EQ(masks.Get(11), "a");
    EXPECT_THROW(masks.Get(12), Engine::KeyNotFoundError);
    EXPECT_THROW(masks.Add(8, "d"), Engine::ArgumentError);

    // Set replaces the value of a key that is there, where Add has just thrown.
    masks.Set(8, "d");
    masks.Remove(11);
    // Rebuilds the list from the dictionary: 11 is removed, which leaves the single pair of 8 and
    // "d".
    masks.OnBeforeStoring();
    ASSERT_EQ(masks.KeyValuePairList.size(), 1u);
    EXPECT_EQ(masks.KeyValuePairList[0].Value, "d");
}

}  // namespace
}  // namespace Vexly::Types
