/*
 * Checks the animal of the matching game: the parts it creates, the sprites its final animation
 * shows, and the sprite tables of the four animals. The first two tests build an animal with
 * StartGame, while the last one needs no scene and compares each table with the layered drawing in
 * the content folder. Sprite names tie the tables, the drawings and the chosen variants together.
 */
#include <set>

#include "minigames/matching/MatchingFixture.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimalPartType;

class MatchingAnimalTest : public MatchingTest {};

TEST_F(MatchingAnimalTest, EveryKindOfPartComesOnceInEachColour) {
    // Five colours for three variants give 3 kinds * 5 colours = 15 parts, so variants have to be
    // used more than once.
    StartGame({.Variants = 3, .Colors = 5});
    EXPECT_EQ(Animal->GetParts().size(), 15u);
    std::map<eAnimalPartType, std::set<std::string>> colors;
    for (const auto& part : Animal->GetParts()) {
        colors[part->GetPartType()].insert(part->GetColorRamp()->GetName());
        // The object name is the kind and the id in two digits, such as Head02.
        EXPECT_EQ(
            part->GetObject().GetName(),
            fmt::format("{}{:02}", EnumToAssetName(Engine::NameOf(part->GetPartType())), part->GetPartId()));
        // Of the two sprites in each part only the coat takes the colour ramp; the face must not
        // be among the greyscale ones.
        ASSERT_EQ(part->GetGreyscaleSprites().size(), 1u);
        EXPECT_EQ(part->GetGreyscaleSprites().front()->GetObject().GetParent(), &part->GetObject());
        EXPECT_EQ(part->GetGreyscaleSprites().front()->GetName(), "Coat");
    }
    // Each kind has five different colours, and 3 * 5 already makes up all 15 parts, so no colour
    // is repeated within a kind.
    for (auto type : {HEAD, BODY, TAIL}) EXPECT_EQ(colors[type].size(), 5u);
}

TEST_F(MatchingAnimalTest, ThePayoffShowsWhatTheChildChose) {
    // The flag tells whether the sprite should be seen once head 2, body 3 and tail 1 are placed:
    // Croco02Head is shown, Croco01Head is not. The sprites without a number are all expected
    // here.
    const std::pair<const char*, bool> sprites[] = {
        {"Croco02Head", true},      {"Croco01Head", false}, {"Croco03Head", false}, {"CrocoHeadBelly", true},
        {"CrocoBackLegLeft", true}, {"Croco01Tail", true},  {"Croco02Tail", false}, {"CrocoEyes", true}};
    std::string payoff;
    for (const auto& [name, isShown] : sprites)
        payoff += fmt::format(
            R"({}{{"name": "{}", "components": [{{"type": "VexlySprite", "_currentSprite": "{}"}}]}})",
            payoff.empty() ? "" : ", ", name, name);
    StartGame({.PayoffSprites = payoff});
    // Puts the part straight into its zone without a drag, so the result depends on the animal
    // alone and not on the stream.
    auto place = [&](eAnimalPartType type, int variant) {
        for (const auto& part : Animal->GetParts()) {
            if (part->GetPartType() == type && part->GetPartId() == variant)
                Animal->SetPartInZone(*Animal->GetZone(type), part.Get());
        }
    };
    place(HEAD, 2);
    place(BODY, 3);
    place(TAIL, 1);
    Animal->PlayPayoffAnimation({});
    for (const auto& [name, isShown] : sprites) {
        const auto* sprite = Animal->GetAnimation()->GetObject().FindChild(name)->Get<Sprites::VexlySprite>();
        // Renderer and alpha are checked separately, since a sprite with an enabled renderer and
        // an alpha of 0 would still be invisible.
        EXPECT_EQ(sprite->GetMeshRenderer().IsEnabled(), isShown) << name;
        EXPECT_EQ(sprite->GetAlpha(), isShown ? 1 : 0) << name;
    }
}

TEST_F(MatchingAnimalTest, EverySpriteOfTheTablesIsDrawn) {
    const std::tuple<const char*, MatchingPartSettings, std::size_t> animals[] = {
        {"Crocodile", CrocodileAnimationSettings().GetPartSettings(), 81},
        {"Dolphin", DolphinAnimationSettings().GetPartSettings(), 20},
        {"Flamingo", FlamingoAnimationSettings().GetPartSettings(), 66},
        {"Platypus", PlatypusAnimationSettings().GetPartSettings(), 37}};
    for (const auto& [animal, settings, count] : animals) {
        EXPECT_EQ(settings.size(), count) << animal;
        const std::string drawing =
            Engine::Files::ReadText(fmt::format("content/Minigames/Matching/{}.layers.svg", animal));
        // The pattern includes the closing quote, so a longer id that merely starts with the name
        // does not count as a match.
        for (const auto& part : settings)
            EXPECT_NE(drawing.find(fmt::format("<g id=\"{}\"", part.m_SpriteName)), std::string::npos)
                << animal << " lacks \"" << part.m_SpriteName << '"';
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
