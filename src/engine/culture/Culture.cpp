/*
 * Wraps ICU's rules for a locale: sorting, number separators and currency. Get makes a culture
 * once and then hands out the same one, and a single current culture is kept for the whole
 * program. The root locale stands for the invariant culture, which is also what an unknown id
 * falls back on.
 */
#include "engine/culture/Culture.h"

#include <unicode/coll.h>
#include <unicode/dcfmtsym.h>
#include <unicode/numfmt.h>

#include <algorithm>
#include <atomic>
#include <map>
#include <mutex>

#include "engine/culture/Numbers.h"

namespace Engine {

struct Culture::Rules {
    icu::Locale locale;
    // Null when ICU has no collator to give; Compare then goes by bytes.
    std::unique_ptr<icu::Collator> order;
};

namespace {

std::string ToUtf8(const icu::UnicodeString& text) {
    std::string result;
    text.toUTF8String(result);
    return result;
}

/// Digits are always written 0 to 9, so the separators must be those that go with them.
icu::Locale FindLocale(std::string_view localeId) {
    std::string tag(localeId);
    // ICU expects language tags, so "de_DE" becomes "de-DE".
    std::ranges::replace(tag, '_', '-');
    UErrorCode status = U_ZERO_ERROR;
    icu::Locale locale = icu::Locale::forLanguageTag(tag, status);
    if (U_FAILURE(status) || locale.isBogus()) return icu::Locale::getRoot();
    // A currency needs a country, so a bare language gets its likeliest: "pt" becomes Brazil's.
    if (*locale.getCountry() == 0) locale.addLikelySubtags(status);
    locale.setUnicodeKeywordValue("nu", "latn", status);
    return locale;
}

}  // namespace

Culture::Culture(std::unique_ptr<Rules> rules) : _rules(std::move(rules)) {
    UErrorCode status = U_ZERO_ERROR;
    _rules->order.reset(icu::Collator::createInstance(_rules->locale, status));
    // For the root, and when ICU fails, the separators and symbol keep their initial values.
    if (_rules->locale != icu::Locale::getRoot()) ReadSeparators();
}

Culture::~Culture() = default;

void Culture::ReadSeparators() {
    UErrorCode status = U_ZERO_ERROR;
    icu::DecimalFormatSymbols symbols(_rules->locale, status);
    if (U_FAILURE(status)) return;
    _decimalSeparator = ToUtf8(symbols.getSymbol(icu::DecimalFormatSymbols::kDecimalSeparatorSymbol));
    _groupSeparator = ToUtf8(symbols.getSymbol(icu::DecimalFormatSymbols::kGroupingSeparatorSymbol));
    _currencySymbol = ToUtf8(symbols.getSymbol(icu::DecimalFormatSymbols::kCurrencySymbol));
}

const Culture& Culture::Invariant() {
    static const Culture invariant(std::make_unique<Rules>(Rules{icu::Locale::getRoot(), nullptr}));
    return invariant;
}

const Culture& Culture::Get(std::string_view localeId) {
    if (localeId.empty()) return Invariant();
    static std::mutex access;
    // Nothing is ever removed, so the references handed out stay valid. The key is the id as
    // given: "de_DE" and "de-DE" get an entry each.
    static std::map<std::string, std::unique_ptr<const Culture>, std::less<>> known;
    std::lock_guard lock(access);
    auto place = known.find(localeId);
    if (place == known.end()) {
        auto rules = std::make_unique<Rules>(Rules{FindLocale(localeId), nullptr});
        std::unique_ptr<const Culture> culture(new Culture(std::move(rules)));
        place = known.emplace(localeId, std::move(culture)).first;
    }
    return *place->second;
}

namespace {

std::atomic<const Culture*> current = nullptr;

}  // namespace

const Culture& Culture::GetCurrent() {
    const Culture* culture = current;
    return culture ? *culture : Invariant();
}

void Culture::SetCurrent(const Culture& culture) {
    // Only the address is kept, so the culture must outlive its use as the current one. Those from
    // Get and Invariant do.
    current = &culture;
}

int Culture::Compare(std::string_view a, std::string_view b) const {
    if (_rules->order) {
        UErrorCode status = U_ZERO_ERROR;
        UCollationResult order = _rules->order->compareUTF8(a, b, status);
        if (U_SUCCESS(status) && order != UCOL_EQUAL) return order;
    }
    // What ICU holds equal is ordered by bytes, so only identical texts give 0 and sorting has one
    // outcome.
    return a.compare(b);
}

std::string Culture::FormatCurrency(double amount) const {
    UErrorCode status = U_ZERO_ERROR;
    std::unique_ptr<icu::NumberFormat> format;
    if (_rules->locale != icu::Locale::getRoot())
        format.reset(icu::NumberFormat::createCurrencyInstance(_rules->locale, status));
    // The way for the invariant culture, and for a locale without a currency format: the symbol,
    // then the amount with two decimals.
    if (!format) return _currencySymbol + Numbers::Grouped(amount, 2, *this);
    icu::UnicodeString text;
    return ToUtf8(format->format(amount, text));
}

}  // namespace Engine
