/*
 * Holds back long texts until their row opens: Initialize stores the text from GetContent, and
 * ShowContent moves it into the display when OpenStarted fires. The credits add a scroll position
 * that advances with frame time. The how-to-play row builds its text from localized questions and
 * answers, and rebuilds it when the locale changes.
 */
#include "grownup/settings/TextSections.h"

#include <cmath>

#include "core/services/CoreServices.h"
#include "engine/base/Time.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Settings::Views::Sections {

using Localization::Services::ILocalizationService;

void TextSection::Fields(Engine::FieldVisitor& f) {
    SettingsSection::Fields(f);
    f("_expandableSection", _expandableSection);
    f("_contentDisplay", _contentDisplay);
}

void TextSection::OnCreated() {
    if (_expandableSection) _expandableSection->OpenStarted.Add(this, &TextSection::ShowContent);
}

void TextSection::ShowContent() {
    // Emptying _content makes later openings do nothing, until Initialize fills it again.
    std::string content = std::exchange(_content, {});
    if (_contentDisplay && !content.empty()) _contentDisplay->SetContent(content);
}

void CreditsSection::Fields(Engine::FieldVisitor& f) {
    TextSection::Fields(f);
    f("_scroller", _scroller);
    f("_autoScrollTime", _autoScrollTime);
    f("_scrollEndDelay", _scrollEndDelay);
}

void CreditsSection::AutoScroll() {
    // With 180 and 5 the time wraps at 185. At 90 the position is 0.5; from 180 on it is clamped
    // to 0, the bottom, for the rest.
    _currentScrollTime =
        std::fmod(_currentScrollTime + Engine::Time::Delta(), _autoScrollTime + _scrollEndDelay);
    if (_scroller)
        _scroller->SetVerticalNormalizedPosition(Engine::Clamp01(1 - _currentScrollTime / _autoScrollTime));
}

void HowToPlaySection::OnCreated() {
    TextSection::OnCreated();
    if (_contentDisplay)
        _contentDisplay->LayoutCompleted.Add(this, &HowToPlaySection::RequestConstraintsUpdate);
    if (auto texts = Core::CoreServices::Get<ILocalizationService>())
        texts->LocaleUpdated.Add(this, &HowToPlaySection::OnLocaleUpdated);
}

void HowToPlaySection::OnFrame() {
    // The exchange clears the request, so several layouts before a frame lead to one update.
    if (std::exchange(_isConstraintsUpdateRequested, false) && _expandableSection)
        _expandableSection->UpdateConstraints();
}

void HowToPlaySection::OnLocaleUpdated(const Localization::Locales::Locale&) {
    if (!GetConfiguration()) return;
    // Fills _content in the new language. A closed row shows it at its next opening; an open one
    // must be given it here.
    Initialize(*GetConfiguration());
    if (_expandableSection && !_expandableSection->IsClosed()) ShowContent();
}

std::string HowToPlaySection::ToString(
    const std::vector<Help::HelpConfiguration::QuestionAnswerPair>& howToPlay) {
    std::string text;
    for (const auto& [questionKey, answerKey] : howToPlay) {
        std::string question = UI::VUIText::GetLocalizedText(questionKey, "");
        std::string answer = UI::VUIText::GetLocalizedText(answerKey, "");
        if (!question.empty() && !answer.empty()) {
            for (const std::string& line : Engine::Unicode::Split(question, '\n'))
                text += "<b>" + line + "</b>\n";
            text += answer + "\n";
        }
        text += "\n";
    }
    // A skipped pair still adds a line break, so those at both ends are cut off.
    std::size_t begin = text.find_first_not_of('\n');
    return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of('\n') + 1 - begin);
}

}  // namespace Vexly::Settings::Views::Sections
