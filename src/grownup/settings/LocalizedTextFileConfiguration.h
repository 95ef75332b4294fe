#pragma once

#include <map>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Settings::LocalizedTextFile {

/// A document for players to read, in their languages:
///     {"en": {"Content": ["First line", "Second line"]}, "fr": {"Content": ["Première ligne", …]}}
class LocalizedTextFileConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return _key; }
    /// Empty without a translation.
    std::string GetTitle() const;
    /// For exactly the player's locale, else in English.
    std::string GetText() const;

    /// Says so when a document can't be read. The one before it holds.
    void Reload(const Json::JsonFilePtr& document) override;

protected:
    LocalizedTextFileConfiguration(const char* key, const char* titleLocalizationKey)
        : _key(key), _titleLocalizationKey(titleLocalizationKey) {}

    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    const char* _key;
    const char* _titleLocalizationKey;
    std::map<std::string, std::string, std::less<>> _content;
};

class HelpAndFaqConfiguration : public LocalizedTextFileConfiguration {
public:
    HelpAndFaqConfiguration() : LocalizedTextFileConfiguration("HelpAndFaq", "SETTINGS_HELP_BUTTON") {}
};
class PrivacyPolicyConfiguration : public LocalizedTextFileConfiguration {
public:
    PrivacyPolicyConfiguration()
        : LocalizedTextFileConfiguration("PrivacyPolicy", "SETTINGS_PRIVACY_POLICY_BUTTON") {}
};
class UserAgreementConfiguration : public LocalizedTextFileConfiguration {
public:
    UserAgreementConfiguration()
        : LocalizedTextFileConfiguration("UserAgreement", "SETTINGS_USER_AGREEMENT_BUTTON") {}
};

}  // namespace Vexly::Settings::LocalizedTextFile
