/*
 * Prepares a temporary content folder, a device language and a localization service for tests of
 * texts and locales. The constructor ships small lists of languages, regions and scripts; a test
 * adds its own documents with the Ship methods and then calls Start, which builds the service and
 * registers it for the whole program. Service and device language are global, so the destructor
 * resets them for the next test.
 */
#pragma once

#include "core/configurations/ConfigurationFixture.h"
#include "core/services/CoreServices.h"
#include "engine/device/DeviceInfo.h"
#include "localisation_audio/localisation/LocalePlugins.h"
#include "localisation_audio/localisation/LocalizationService.h"
#include "localisation_audio/localisation/UserPreferences.h"

namespace Vexly::Localization {

/// A program with texts of its own, on a device of any language.
class LocalizationTest : public Vexly::Configurations::ConfigurationTest {
protected:
    using Locale = Locales::Locale;

    LocalizationTest() {
        // Keeps the tests on the documents they ship, without asking a server.
        Vexly::Configurations::DataServerClient::IsOffline = true;
        Interop::AddLocalePlugins();
        ShipFile("Configs/Localization/ISO-639.json", R"({"ISO-639": [
            {"Name": "English", "Alpha2": "EN", "Alpha3B": "ENG"},
            {"Name": "French", "Alpha2": "FR", "Alpha3B": "FRE", "Alpha3T": "FRA"},
            {"Name": "Spanish; Castilian", "Alpha2": "ES", "Alpha3B": "SPA"}]})");
        ShipFile("Configs/Localization/ISO-3166.json",
                 R"({"ISO-3166": [{"Name": "Canada", "Alpha2": "CA", "Alpha3": "CAN", "Numeric": "_124"}]})");
        ShipFile("Configs/Localization/ISO-15924.json",
                 R"({"ISO-15924": [{"Name": "Traditional Han", "Alpha4": "HANT"}]})");
        // Number 124 is in ISO 3166 too, under another name, so that a test can tell which list
        // wins.
        ShipFile("Configs/Localization/UN-M49.json", R"({"UN-M.49": [
            {"Name": "Canada once more", "Numeric": "_124"}, {"Name": "Latin America", "Numeric": "_419"}]})");
    }
    ~LocalizationTest() override {
        Core::CoreServices::Set<Services::ILocalizationService>(nullptr);
        Engine::DeviceInfo::Locale = "en-US";
    }

    void ShipFile(const std::string& path, const std::string& text) { Folder.Write("content/" + path, text); }
    /// One text in a folder of XML tables.
    void ShipXml(const std::string& folder, const std::string& key, const std::string& value) {
        // The file is named after the key, so a second text with the same key and folder replaces
        // the first. The value goes in unescaped: write "&amp;" for "&".
        ShipFile("XML/LocalizedStrings/" + folder + "/" + key + ".xml",
                 "<Texts><LocalizedString><Key>" + key + "</Key><Value>" + value +
                     "</Value></LocalizedString></Texts>");
    }
    /// Begins a run on a device of this language.
    Services::LocalizationService& Start(const std::string& deviceLocale,
                                         const std::vector<Assets::LocalizedFont>& fonts = {}) {
        // The language has to be set before the service is built, because a first run takes its
        // locale from the device.
        Engine::DeviceInfo::Locale = deviceLocale;
        auto service = std::make_shared<Services::LocalizationService>(fonts);
        Core::CoreServices::Set<Services::ILocalizationService>(service);
        // The registry keeps the service alive. A later Start replaces it there, so don't use this
        // reference after that.
        return *service;
    }

    static std::string IdOf(const std::optional<Locale>& locale) { return locale ? locale->GetID() : "none"; }
    static std::string IdsOf(const std::vector<Locale>& locales) {
        std::string ids;
        // Each id is followed by a blank, the last one too, so expected lists end in one: "fr it
        // ".
        for (const Locale& locale : locales) ids += locale.GetID() + " ";
        return ids;
    }
};

}  // namespace Vexly::Localization
