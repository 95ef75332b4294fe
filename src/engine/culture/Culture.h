#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

/// How a language and region write numbers and money, and in which order they put texts. Cultures live
/// as long as the program; any thread may use them.
class Culture {
public:
    /// The same everywhere: for documents, saved values and whatever a machine reads.
    static const Culture& Invariant();
    /// By locale id, as in "fr-CA". An id that nobody knows gives the invariant forms.
    static const Culture& Get(std::string_view localeId);

    /// The one of the device; invariant until it is set.
    static const Culture& GetCurrent();
    static void SetCurrent(const Culture& culture);

    const std::string& GetDecimalSeparator() const { return _decimalSeparator; }
    const std::string& GetGroupSeparator() const { return _groupSeparator; }
    const std::string& GetCurrencySymbol() const { return _currencySymbol; }

    /// Below 0, 0 or above 0, as a dictionary of this language would order them. Only equal texts give 0.
    int Compare(std::string_view a, std::string_view b) const;
    /// In the currency of the region; a language without one stands for the region where most speak it.
    std::string FormatCurrency(double amount) const;

    Culture(const Culture&) = delete;
    Culture& operator=(const Culture&) = delete;
    ~Culture();

private:
    struct Rules;

    explicit Culture(std::unique_ptr<Rules> rules);
    void ReadSeparators();

    std::string _decimalSeparator = ".";
    std::string _groupSeparator = ",";
    std::string _currencySymbol = "¤";
    std::unique_ptr<Rules> _rules;
};

}  // namespace Engine
