#pragma once

#include "flow_ui/widgets/VUITextContent.h"
#include "grownup/settings/SettingsSection.h"

namespace Vexly::Settings::Views::Sections {

/// A long text, which is set out when the row is opened: the screen itself appears without waiting for it.
class TextSection : public SettingsSection {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

protected:
    void Initialize(SettingsConfiguration& configuration) override { _content = GetContent(configuration); }
    virtual std::string GetContent(const SettingsConfiguration& configuration) const = 0;
    /// Makes the text at the first opening; later ones find it there.
    void ShowContent();

    Engine::Ref<UI::VUIExpandableLayoutElement> _expandableSection;
    Engine::Ref<UI::VUITextContent> _contentDisplay;

private:
    std::string _content;
};

class CreditsSection : public TextSection {
public:
    void Fields(Engine::FieldVisitor& f) override;
    /// From top to bottom, where they rest before they begin again. For screens that show them so.
    void AutoScroll();

protected:
    std::string GetContent(const SettingsConfiguration& configuration) const override {
        return configuration.GetCredits();
    }

private:
    Engine::Ref<UI::VUIScrollRect> _scroller;
    float _autoScrollTime = 180;
    float _scrollEndDelay = 5;
    float _currentScrollTime = 0;
};

class HowToPlaySection : public TextSection {
public:
    void OnCreated() override;
    void OnFrame() override;

    /// Questions in bold, each with its answer below. Those that have no text in the player's language are
    /// left out.
    static std::string ToString(const std::vector<Help::HelpConfiguration::QuestionAnswerPair>& howToPlay);

protected:
    std::string GetContent(const SettingsConfiguration& configuration) const override {
        return ToString(configuration.GetHowToPlay());
    }

private:
    void OnLocaleUpdated(const Localization::Locales::Locale& locale);
    void RequestConstraintsUpdate() { _isConstraintsUpdateRequested = true; }

    /// The row follows the size of a new text in the next frame.
    bool _isConstraintsUpdateRequested = false;
};

}  // namespace Vexly::Settings::Views::Sections
