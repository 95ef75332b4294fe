#include <map>
#include <set>

#include "core/extensions/EnumExtensions.h"
#include "flow_ui/flow/FlowGraph.h"
#include "game/GameFixture.h"
#include "game/narrator/VOData.h"

namespace Vexly::Gameplay {
namespace {

class GameplayManagerTest : public GameTest {
protected:
    void WriteScenes(const std::string& text) { Write("XML/Scenes.xml", "<Scenes>" + text + "</Scenes>"); }
};

TEST_F(GameplayManagerTest, ADocumentSaysWhatIsPlayedAndWhatIsSaid) {
    WriteScenes(R"(<Scene name="S"><Sequence id="Fox" sequenceType="Camouflage">
        <Minigame index="0" minigameType="A" item="Fox" isPopup=" False " voAnchor="TOP_RIGHT"><VoiceOvers>
            <IntroVoiceOver><VoiceOver path="I" queued="yes" forced="TRUE"/><VoiceOver/></IntroVoiceOver>
            <IntroVoiceOver><VoiceOver/></IntroVoiceOver>
            <PromptVoiceOver key="B" promptTime="3.5"><VoiceOver path="P" queued=""/></PromptVoiceOver>
            <PromptVoiceOver key="A"><VoiceOver path="Q"/></PromptVoiceOver>
        </VoiceOvers></Minigame>
        <Minigame index="0" minigameType="B" item="Fox" isPopup="true"/>
        <Minigame index="1" minigameType="C" item="Fox" isPopup="false"/>
    </Sequence></Scene>)");
    const GameplayManager& manager = GameplayManager::GetInstance();
    EXPECT_EQ(manager.GetSceneNames(), std::vector<std::string>{"S"});
    EXPECT_EQ(manager.GetSequenceData("S", "Fox")->SequenceType, eSequenceType::Camouflage);
    EXPECT_EQ(manager.GetSequenceData("S", "Fox")->GetNumberOfMinigames(), 3);
    auto step = manager.GetMinigameData("S", "Fox", 0);
    ASSERT_EQ(step.size(), 2u);
    EXPECT_TRUE(step[1]->IsPopup);

    const MinigameData& first = *step[0];
    EXPECT_EQ(first.GetAnimalType(), eAnimal::FOX);
    EXPECT_EQ(first.VOAnchor, VOAnchorPositions::TOP_RIGHT);
    ASSERT_EQ(first.IntroVOs.size(), 1u);
    ASSERT_EQ(first.IntroVOs[0].size(), 1u);
    EXPECT_FALSE(first.IntroVOs[0][0].IsQueued);
    EXPECT_TRUE(first.IntroVOs[0][0].IsForced);
    EXPECT_EQ(first.PromptVOs.GetFirstKey(), "B");
    EXPECT_EQ(first.PromptVOs.Find("B")->front().PromptTime, 3.5f);
    EXPECT_TRUE(first.PromptVOs.Find("B")->front().IsQueued);

    EXPECT_TRUE(manager.GetMinigameData("S", "Owl", 0).empty());
    EXPECT_TRUE(Logged.HasProblem("S, Owl sequence not found!"));
}

TEST_F(GameplayManagerTest, AMisspeltAttributeIsNamedAndTheRestCounts) {
    WriteScenes(R"(<Scene name="S"><Sequence id="Fox">
        <Minigame index="0" minigameType="A" item="Fox" isPopup="true" bakground="Snow"><VoiceOvers>
            <CustomVoiceOver key="C" promptTime="2"><VoiceOver path="P"/></CustomVoiceOver>
        </VoiceOvers></Minigame></Sequence></Scene>)");
    EXPECT_EQ(GameplayManager::GetInstance().GetMinigameData("S", "Fox", 0).size(), 1u);
    EXPECT_TRUE(Logged.HasProblem("XML/Scenes, line 2: nothing reads \"bakground\""));
    EXPECT_EQ(Logged.Problems.size(), 1u);
}

TEST_F(GameplayManagerTest, MistakesInTheDocumentAreFoundWhenItIsFirstUsed) {
    const char* const mistakes[] = {
        R"(<Scene/>)",
        R"(<Scene name="S"><Sequence/></Scene>)",
        R"(<Scene name="S"><Sequence id="A"/><Sequence id="A"/></Scene>)",
        R"(<Scene name="S"><Sequence id="A" sequenceType="Cooking"/></Scene>)",
        R"(<Scene name="S"><Sequence id="A"><Minigame index="one" isPopup="true"/></Sequence></Scene>)",
        R"(<Scene name="S"><Sequence id="A"><Minigame index="1"/></Sequence></Scene>)",
        R"(<Scene name="S"><VoiceOvers><CustomVoiceOver key="A"><VoiceOver path="B"/></CustomVoiceOver>
            <CustomVoiceOver key="A"><VoiceOver path="C"/></CustomVoiceOver></VoiceOvers></Scene>)",
    };
    for (const char* mistake : mistakes) {
        Engine::Resources::Clear();
        WriteScenes(mistake);
        EXPECT_THAT([] { GameplayManager::GetInstance(); },
                    testing::ThrowsMessage<Engine::FormatError>(testing::StartsWith("XML/Scenes: ")))
            << mistake;
    }
}

std::string ReadFile(const std::string& path) {
    return Engine::Files::ReadText(path);
}

void CollectPaths(const std::vector<VOController::sVOInfo>& lines, std::set<std::string>& paths) {
    for (const auto& line : lines) paths.insert(line.VOPath);
}

TEST_F(GameplayManagerTest, EveryAnimalHasAGameAndAllItsFactsAndEveryLineCanBeSaid) {
    Write("XML/Scenes.xml", ReadFile("content/XML/Scenes.xml"));
    const GameplayManager& manager = GameplayManager::GetInstance();
    std::set<std::string> paths;
    for (const AnimalRow& row : Animals) {
        const eAnimal animal = row.Type;
        SCOPED_TRACE(row.Name);
        const SequenceData* sequence = manager.GetSequenceData("MainScene", AssetNameOf(animal));
        ASSERT_TRUE(sequence) << "content/XML/Scenes.xml has no sequence for it";
        std::set<std::string> facts;
        CollectPaths(VOData::GetFunFacts(animal), facts);
        for (const auto* lines :
             {&VOData::ANIMAL_NAMES, &VOData::NEXT_ANIMALS, &VOData::SOUNDS_CORRECT_ANIMAL}) {
            if (auto line = lines->Find(animal)) paths.insert(line->VOPath);
        }
        EXPECT_TRUE(VOData::SOUNDS_CORRECT_ANIMAL.Find(animal) ||
                    sequence->SequenceType != eSequenceType::Sounds)
            << "its row says nothing that the narrator could confirm its call with";
        std::set<std::string> told;
        for (const auto& minigame : sequence->Minigames) {
            EXPECT_EQ(minigame->GetAnimalType(), animal);
            if (const auto* lines = minigame->CustomVOs.Find("FUN_FACTS")) CollectPaths(*lines, told);
        }
        EXPECT_EQ(told, facts) << "content/XML/Scenes.xml and its row in Animals.h have other facts";
    }
    const auto document = Engine::XmlElement::Parse(ReadFile("content/XML/Scenes.xml"));
    for (const auto& line : document.GetDescendants("VoiceOver")) paths.insert(line.GetAttribute("path"));
    for (const char* language : {"EN", "ES", "FR"}) {
        const std::string file = std::string("content/XML/LocalizedStrings/") + language + "/Narrator.xml";
        const std::string texts = ReadFile(file);
        for (const std::string& path : paths)
            EXPECT_TRUE(texts.find("<Key>" + path + "</Key>") != std::string::npos)
                << file << " has no " << path;
    }
}

/// What the narrator says while a minigame is played, by its keys.
std::set<std::string> FindKeys(const Engine::XmlElement& minigame) {
    std::set<std::string> keys;
    for (const char* kind : {"PromptVoiceOver", "CustomVoiceOver"}) {
        for (const auto& lines : minigame.GetDescendants(kind)) keys.insert(lines.GetAttribute("key"));
    }
    return keys;
}

TEST_F(GameplayManagerTest, AMinigameIsOnTheWayAndHasTheSamePromptsWithEveryAnimal) {
    Write("XML/Flow.xml", ReadFile("content/XML/Flow.xml"));
    const auto flow = Flow::FlowManagerXMLData::Load("XML/Flow");
    std::map<std::string, std::set<std::string>> keys;
    const auto document = Engine::XmlElement::Parse(ReadFile("content/XML/Scenes.xml"));
    for (const auto& minigame : document.GetDescendants("Minigame")) {
        const std::string type = minigame.GetAttribute("minigameType");
        SCOPED_TRACE("content/XML/Scenes.xml, " + minigame.GetAttribute("item") + ", " + type);
        EXPECT_TRUE(flow->FlowActions.contains("GO_TO_" + Extensions::AssetNameToEnum(type)));
        const auto [others, isFirst] = keys.emplace(type, FindKeys(minigame));
        EXPECT_EQ(FindKeys(minigame), others->second);
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
