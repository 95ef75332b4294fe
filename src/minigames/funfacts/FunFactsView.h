#pragma once

#include "minigames/common/CustomMinigameView.h"
#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/text/BoundedText.h"

namespace Vexly::Gameplay {

/// Shows pictures of an animal while the narrator tells something about it: one fact after the other, visit
/// by visit, and later any but the last. There is a picture for each fact, in their order, and the one that
/// is told comes first. The screen ends with the narrator, or when a child who knows the animal closes it.
class FunFactsView : public CustomMinigameView {
public:
    static constexpr const char* FUN_FACTS_VO_KEY = "FUN_FACTS";
    static constexpr const char* SCROLL_DATA_PATH = "Minigames/FunFacts";
    /// Before the animal's name; the key of the title.
    static constexpr const char* ANIMAL_NAME_KEY = "FUN_FACTS_";
    static constexpr const char* SLIDE_IN_ANIMATION_NAME = "FunFactsSlideIn";
    static constexpr float MUSIC_VOLUME_FUN_FACTS = 0.5f;
    static constexpr float MUSIC_VOLUME_MINI_GAME = 1;
    /// In seconds, to look at the pictures when nobody speaks.
    static constexpr float VO_DISABLED_COMPLETION_TIME = 5;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;
    void OnViewClosed() override;

protected:
    void OnOpeningSequence(Action onDone) override;
    void LoadAssets() override;
    /// There is none: the animal's colour tints the frame.
    MinigameAnimal* LoadMinigameAnimal(const MinigameData* data) override;
    void OnMinigameComplete() override;

private:
    UI::Scrollers::ScrollData* LoadScrollData(const MinigameData* data) const;
    void SetScrollData(UI::Scrollers::ScrollData* data);
    bool HasMusic() const;
    void ShowTitle();
    const VOAlternatives* GetFacts() const;
    void ChooseFact();
    bool IsAnimalCalling() const;
    Engine::Routine PlayFunFactAfterCall();
    void PlayFunFactVO();
    void InitializeCloseButton();

    Engine::Ref<UI::Scrollers::ScrollItemController> m_ScrollItemController;
    Engine::Ref<UI::Components::Text::BoundedText> m_AnimalName;
    Engine::Ref<UI::Components::Text::BoundedText> m_AnimalNameShadow;
    Engine::Ref<UI::Components::UIButton> m_CloseButton;
    Engine::Ref<Engine::ClipPlayer> m_SlideInAnimation;
    Engine::Ref<Sprites::VexlySprite> m_ColoredFrame;
    std::shared_ptr<Engine::AudioClip> m_SlideInSFX;

    std::size_t m_Fact = 0;
    Utilities::Timer m_VoTimer;
    Utilities::Timer m_SlideInTimer;
    bool m_WasNarratorShown = false;
};

}  // namespace Vexly::Gameplay
