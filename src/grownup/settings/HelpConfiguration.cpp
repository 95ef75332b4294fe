/*
 * Fills the help page from its document: the address of the online help and the list of questions
 * with their answers. LoadFromJsonFile() passes each table of the list to AddHowToPlay(), which
 * keeps complete entries for this platform and drops repeated questions.
 */
#include "grownup/settings/HelpConfiguration.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Settings::Help {

using Engine::ListPtr;
using Engine::TablePtr;
using Extensions::GetValue;

namespace {

/// An entry is shown when it names one of these.
bool IsForThisPlatform(const TablePtr& entry) {
    // An entry without a list of platforms is shown on none.
    auto platforms = GetValue<ListPtr>(entry, "Platforms", nullptr);
    return platforms && std::ranges::any_of(*platforms, [](const Engine::Value& platform) {
               return platform == "GOOGLEPLAY" || platform == "ANDROID";
           });
}

// A missing text and a value of another type both come back empty, which makes AddHowToPlay() drop
// the entry.
std::string GetText(const TablePtr& entry, std::string_view key) {
    const auto* text = entry->FindAs<std::string>(key);
    return text ? *text : "";
}

}  // namespace

void HelpConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    const TablePtr& values = document->GetValues();
    // The address stays as it was when the document names none, whereas the questions below are
    // cleared in any case.
    if (auto urls = GetValue<TablePtr>(values, "HelpAndFaqUrl", nullptr)) _helpAndFaqUrl.Load(urls);
    _howToPlay.clear();
    auto entries = GetValue<ListPtr>(values, "HowToPlay", nullptr);
    if (!entries) return;
    for (const Engine::Value& entry : *entries) {
        if (const auto* table = entry.As<TablePtr>()) AddHowToPlay(*table);
    }
}

void HelpConfiguration::AddHowToPlay(const TablePtr& entry) {
    QuestionAnswerPair pair{GetText(entry, "Question"), GetText(entry, "Answer")};
    // Comes before the search for duplicates, so one question may appear twice in the document,
    // say with an answer for "IOS" and another for "ANDROID", without a warning.
    if (pair.Question.empty() || pair.Answer.empty() || !IsForThisPlatform(entry)) return;
    // The first entry with a question wins; later ones are dropped even if their answers differ.
    if (std::ranges::count(_howToPlay, pair.Question, &QuestionAnswerPair::Question) > 0) {
        Debugging::Devevid::LogWarningFormat(
            "VexlySettings", "Attempted to add the same {0} twice. Check your Help.json file for conflicts.",
            {pair.Question});
        return;
    }
    _howToPlay.push_back(std::move(pair));
}

}  // namespace Vexly::Settings::Help
