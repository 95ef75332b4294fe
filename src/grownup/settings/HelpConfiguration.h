#pragma once

#include "core/configurations/FilterableConfiguration.h"
#include "localisation_audio/localisation/LocalizedUrl.h"

namespace Vexly::Settings::Help {

/// How the game is played. Questions and answers are keys of localised texts:
///     {"HelpAndFaqUrl": {"DEFAULT": "https://…"},
///      "HowToPlay": [{"Question": "HELP_SAVING", "Answer": "HELP_SAVING_ANSWER", "Platforms": ["ANDROID"]}]}
class HelpConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    struct QuestionAnswerPair {
        std::string Question;
        std::string Answer;
    };

    std::string GetKey() const override { return "Help"; }

    /// Those for this platform, in the order of the document.
    const std::vector<QuestionAnswerPair>& GetHowToPlay() const { return _howToPlay; }
    std::string GetHelpAndFaqUrl() const { return _helpAndFaqUrl.GetUrl(); }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    void AddHowToPlay(const Engine::TablePtr& entry);

    std::vector<QuestionAnswerPair> _howToPlay;
    Localization::Configurations::LocalizedUrl _helpAndFaqUrl;
};

}  // namespace Vexly::Settings::Help
