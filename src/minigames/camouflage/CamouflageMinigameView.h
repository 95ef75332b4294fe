#pragma once

#include "minigames/camouflage/SearchCountHint.h"
#include "minigames/camouflage/SearchCountView.h"
#include "minigames/common/SearchCountTray.h"

namespace Vexly::Gameplay {

struct CamouflageMinigameData : MinigameData {
    static constexpr int DEFAULT_ITEM_QUANTITY = 4;

    explicit CamouflageMinigameData(const Engine::XmlElement& minigame);

    /// How many animals there are to find.
    int ItemQuantity;
};

class CamouflageMinigameSceneSetup : public SceneSetup {
public:
    void Fields(Engine::FieldVisitor& f) override {
        SceneSetup::Fields(f);
        f("TrayAnchor", TrayAnchor);
        f("MagnifyingGlassAnchor", MagnifyingGlassAnchor);
    }

    Engine::Ref<Engine::Transform> TrayAnchor;
    Engine::Ref<Engine::Transform> MagnifyingGlassAnchor;
};

/// Animals hide in their landscape. The child finds them with a magnifying glass; each one is counted aloud
/// and fills a slot of a tray, and the last slot ends the game.
class CamouflageMinigameView : public SearchCountView {
public:
    /// Behind the animal's name it gives the sprite of the slots, and of the hint.
    static constexpr const char* SUFFIX_ICON = "Icon";
    static constexpr float MAGNIFYING_GLASS_SCALE_FACTOR = 0.5f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
    void OnViewOpened() override;
    void OnFocusGain() override;

protected:
    void LoadAssets() override;
    MinigameAnimal* LoadMinigameAnimal(const MinigameData* data) override;
    void InitItemList(const ItemIDs& ids) override;
    /// The surprises in the landscape come out under the glass, too.
    virtual void InitEasterEggAnimations();

    /// Only until the first find.
    bool PlayPromptVO(const std::string& promptVOKey = {}) override;
    void OnIntroVOsEnded() override;
    void OnHintTimerDone() override;
    void OnItemFound(SearchCountItem& item) override;
    void OnMinigameComplete() override;

private:
    int ChooseQuantity() const;
    void SetUpTools();
    void SetUpMagnifyingGlass(const CamouflageMinigameSceneSetup& setup);
    void SetUpTray(const CamouflageMinigameSceneSetup& setup);

    void SayHowMany() const;
    void StopHintOn(const SearchCountItem& item);
    void OnTrayAnimationComplete();

    void PlayMagnifyingGlassHint();
    void RestartInactivityTimersWithoutDelay() { RestartInactivityTimers(false); }
    std::vector<int> FindItemsToHint();
    void RepositionHint(const SearchCountItem& item);

    Engine::Ref<MagnifyingGlass> m_MagnifyingGlass;
    Engine::Ref<SearchCountTray> m_Tray;
    Engine::Ref<SearchCountHint> m_Hint;
    bool m_PlayFoundCountVO = true;
    /// In seconds, from the end of the intro until the glass is explained.
    float m_MagnifyingGlassHintDelay = 3;

    int m_ItemQuantity = 0;
    /// Finds that the tray still has to show.
    int m_TrayAnimationCount = 0;
    int m_LastHintItemIndex = -1;
    Utilities::Timer m_MagnifyingGlassHintVOTimer;
};

}  // namespace Vexly::Gameplay
