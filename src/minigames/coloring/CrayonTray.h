#pragma once

#include "minigames/coloring/CrayonTrayButton.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// The crayons that an animal comes with.
class ColoringScrollData : public UI::Scrollers::ScrollData {};

/// Holds the crayons. The one that is in use is missing from it.
class CrayonTray : public Patterns::Observer::SubjectObserver {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnDestroyed() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    /// As soon as a finger is on a crayon.
    Engine::Event<const CrayonColor*> OnColorSelected;

    void SetScrollData(ColoringScrollData& data);
    /// Before that nobody can pick a crayon.
    void RegisterButtons();
    void UnregisterButtons();
    void Initialize(ColoringScrollData& data) {
        SetScrollData(data);
        RegisterButtons();
    }

    void SetSelection(CrayonTrayButton* button);
    /// All lie in the tray, or all but the one in use.
    void SetButtonTrayPosition(bool noneSelected);
    void ChooseRandomTrayItem();

    /// None without crayons.
    const CrayonColor* GetFirstColor() const {
        return m_Buttons.empty() ? nullptr : m_Buttons.front()->GetColor();
    }
    CrayonTrayButton* GetCurrentButtonSelected() const { return m_CurrentCrayonButtonSelected.Get(); }
    /// Where the crayon stands that was just picked.
    Engine::Transform* GetCrayonToolAnchor() const { return m_CrayonToolAnchor.Get(); }

private:
    Engine::Ref<UI::Scrollers::ScrollItemController> m_ScrollItemController;
    Engine::Ref<Engine::Transform> m_CrayonToolAnchor;
    std::vector<Engine::Ref<CrayonTrayButton>> m_Buttons;
    Engine::Ref<CrayonTrayButton> m_CurrentCrayonButtonSelected;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
