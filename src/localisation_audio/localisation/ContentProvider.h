#pragma once

#include <string>

#include "localisation_audio/localisation/Locale.h"
#include "localisation_audio/localisation/Texts.h"

namespace Vexly::Localization::IO {

/// Finds the texts that ship with the program for one locale. A file that can't be read is an error.
class IContentProvider {
public:
    virtual ~IContentProvider() = default;

    /// From all files of the locale's folder; those of the file "strings" have the last word.
    Texts GetStrings(const Locales::Locale& locale) const;

protected:
    virtual std::string GetFolder(const Locales::Locale& locale) const = 0;
    virtual void Read(const std::string& document, Texts& texts) const = 0;
};

/// <LocalizedString><Key>PLAY</Key><Value>Play</Value></LocalizedString>, with "\n" for a new line.
class XmlContentProvider : public IContentProvider {
public:
    /// The names of folders and files for this locale: "EN", "PT_BR", "ZH" for simplified Chinese, "ES_LA"
    /// for Latin American Spanish.
    static std::string GetVexlyLocaleID(const Locales::Locale& locale);

protected:
    std::string GetFolder(const Locales::Locale& locale) const override;
    void Read(const std::string& document, Texts& texts) const override;
};

/// {"PLAY": "Play"}
class JsonContentProvider : public IContentProvider {
protected:
    std::string GetFolder(const Locales::Locale& locale) const override;
    void Read(const std::string& document, Texts& texts) const override;
};

}  // namespace Vexly::Localization::IO
