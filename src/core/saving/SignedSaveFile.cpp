/*
 * Holds secure values in a JSON document with a "Signed" part, made of data and version, and a
 * "Signature" beside it. The signature is a SHA-256 digest of a text built from the signed part,
 * the salts and fixed tokens. LoadFrom() replaces the document in memory once the signature holds
 * or the format is upgraded. Setting or removing a value changes memory alone; Save() without
 * arguments signs and writes. Changes to values and the write share one mutex.
 */
#include "core/saving/SignedSaveFile.h"

#include <algorithm>

#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/saving/InvalidSignatureException.h"
#include "core/saving/SaltTokens.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/Digest.h"
#include "engine/culture/Format.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Saving::FileStorage {

using Engine::Bytes;
using Engine::Culture;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;
using Extensions::GetValue;
using Json::VexlyJson;

namespace {

constexpr std::string_view SignedKey = "Signed";
constexpr std::string_view DataKey = "Data";
constexpr std::string_view VersionKey = "Version";
constexpr std::string_view SignatureKey = "Signature";
// The version is part of the signed text, so changing it in a document calls for a new signature.
constexpr int CurrentVersion = 2;
/// Its documents were signed in a form that nobody can compute any more.
constexpr int UnverifiableVersion = 1;

/// Letters count the same in both cases, unless nothing else differs. This order must never change: files are
/// signed by it.
bool ComesBefore(const Table::Entry* a, const Table::Entry* b) {
    // Folds ASCII letters alone, so the device's language has no influence on the order.
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; };
    auto [x, y] = std::ranges::mismatch(a->key, b->key, {}, lower, lower);
    // Keys that differ in case alone are compared byte by byte: "Key" comes before "key", as K is
    // 75 and k is 107.
    if (x == a->key.end() && y == b->key.end()) return a->key < b->key;
    // When one key begins with the whole of the other, the shorter comes first: "ab" before "abc".
    if (x == a->key.end() || y == b->key.end()) return x == a->key.end();
    // Compared as unsigned, so that bytes above 127 come after ASCII whether or not the platform's
    // char has a sign.
    return static_cast<unsigned char>(lower(*x)) < static_cast<unsigned char>(lower(*y));
}

// Without a language the fixed order applies. The pointers lead into the table, so it must not
// change while they are in use.
std::vector<const Table::Entry*> SortedEntries(const Table& table, const Culture* language) {
    std::vector<const Table::Entry*> entries;
    for (const Table::Entry& entry : table) entries.push_back(&entry);
    std::ranges::sort(entries, [&](const Table::Entry* a, const Table::Entry* b) {
        return language ? language->Compare(a->key, b->key) < 0 : ComesBefore(a, b);
    });
    return entries;
}

/// With the keys of all tables in it in the order that never changes.
Value Sorted(const Value& value) {
    // A list keeps the order of its elements; just the tables inside it are sorted.
    if (auto list = value.As<Engine::ListPtr>()) {
        auto sorted = Engine::MakeList();
        for (const Value& element : **list) sorted->push_back(Sorted(element));
        return sorted;
    }
    auto table = value.As<TablePtr>();
    if (!table) return value;
    // A new table is built, so the document itself keeps its own order.
    auto sorted = Engine::MakeTable();
    for (const Table::Entry* entry : SortedEntries(**table, nullptr))
        sorted->Set(entry->key, Sorted(entry->value));
    return sorted;
}

/// How values become the text that is signed. Older versions used the number format and the sorting order of
/// the device's language.
struct SignedForm {
    const Culture* language = nullptr;
    bool areTablesByLanguage = false;
};

// The kind of value held decides the form: a double is written in its round-trip form, lists and
// tables as JSON, the rest by TextOf(). A language with a decimal comma turns 1.5 into "1,5",
// which gives another signature than "1.5".
std::string TextOfSigned(const Value& value, const SignedForm& form) {
    const Culture& culture = form.language ? *form.language : Culture::Invariant();
    if (auto number = value.As<double>()) return Engine::Numbers::RoundTrip(*number, culture);
    if (!value.As<Engine::ListPtr>() && !value.As<TablePtr>()) return Engine::TextOf(value, culture);
    return form.areTablesByLanguage ? VexlyJson::JSONEncode(value, false, true)
                                    : VexlyJson::JSONEncode(Sorted(value));
}

// Joins prefix, version, each key with its value, salts and suffix. With version 2 and the data
// b=1, a="x", the middle is "2axb1", whatever order the entries were added in. Any change to this
// sequence makes the signatures of existing files fail. The stored signature lies outside the
// signed part and isn't included.
std::string HashInput(const TablePtr& content, const std::vector<std::string>& salts,
                      const SignedForm& form) {
    std::string input(SaltTokens::Prefix);
    if (auto signedPart = GetValue<TablePtr>(content, SignedKey, nullptr)) {
        // A signed part without a version contributes "0".
        input += std::to_string(GetValue(signedPart, VersionKey, 0));
        if (auto data = GetValue<TablePtr>(signedPart, DataKey, nullptr)) {
            for (const Table::Entry* entry : SortedEntries(*data, form.language))
                input += entry->key + TextOfSigned(entry->value, form);
        }
    }
    for (const std::string& salt : salts) input += salt;
    return input.append(SaltTokens::Suffix);
}

Bytes Hash(const std::string& input) {
    return Engine::Digest(Engine::DigestKind::Sha256, input);
}

/// As it will be when the file has been read again, so that the signature still holds then.
Value AsStored(const Value& value) {
    // An int stays an int, and other numbers go through AsNumber(). TextOfSigned() formats by the
    // kind held, so a kind that changed on reading would change the signature.
    if (value.IsNumber() && !value.As<int>()) return value.AsNumber();
    if (auto text = value.As<std::string>()) return Engine::Unicode::Encode(Engine::Unicode::Decode(*text));
    return value;
}

TablePtr ReadContentFromFile(const Engine::Path& file) {
    if (!Engine::Files::Exists(file)) return nullptr;
    try {
        Value document = VexlyJson::JSONDecode(Engine::Files::ReadText(file));
        // JSON that is no table, such as a list, counts as no document, just like a missing file.
        auto table = document.As<TablePtr>();
        return table ? *table : nullptr;
    } catch (const Engine::Error& error) {
        throw Engine::IoError(Engine::Format("Failed to read content from file (\"{0}\")", {file.string()}) +
                              ": " + error.what());
    }
}

void WriteContentToFile(const Engine::Path& file, const TablePtr& content) {
    try {
        std::string text = VexlyJson::JSONEncode(content);
        // An empty text means that encoding failed. Throwing before Replace() leaves the existing
        // file untouched.
        if (text.empty()) throw Engine::FormatError("a value can't be written as JSON");
        Engine::Files::Replace(file, text);
    } catch (const Engine::Error& error) {
        // Engine errors leave as IoError, the kind that UpgradeFormat() catches.
        throw Engine::IoError(Engine::Format("Failed to write content to file (\"{0}\")", {file.string()}) +
                              ": " + error.what());
    }
}

}  // namespace

SignedSaveFile::SignedSaveFile(Engine::Path filePath, std::vector<std::string> salts)
    : _filePath(std::move(filePath)),
      _salts(std::move(salts)),
      _content(Engine::MakeTable(
          {{std::string(SignedKey), Engine::MakeTable({{std::string(DataKey), Engine::MakeTable()},
                                                       {std::string(VersionKey), CurrentVersion}})}})) {
    // The empty document is signed too, yet IsTrusted() stays false until a load or a write
    // succeeds.
    _content->Set(SignatureKey, Engine::ToBase64(ComputeSignature(_content)));
}

// Gives -1 without a signed part and 0 when that part names no version.
int SignedSaveFile::GetVersion(const TablePtr& content) {
    auto signedPart = GetValue<TablePtr>(content, SignedKey, nullptr);
    return signedPart ? GetValue(signedPart, VersionKey, 0) : -1;
}

// The result is the document's own table and no copy: Save(), Remove() and SetSignedData() change
// the document through it.
TablePtr SignedSaveFile::GetSignedData(const TablePtr& content) {
    auto signedPart = GetValue<TablePtr>(content, SignedKey, nullptr);
    return signedPart ? GetValue<TablePtr>(signedPart, DataKey, nullptr) : nullptr;
}

// A signature that is missing or empty gives none, and IsSignatureValid() then answers false.
std::optional<Bytes> SignedSaveFile::GetEmbeddedSignature(const TablePtr& content) {
    std::string text = GetValue(content, SignatureKey, "");
    return text.empty() ? std::nullopt : Engine::FromBase64(text);
}

// The default form stands for the fixed key order and the invariant culture, so new signatures
// don't depend on the device's language.
Bytes SignedSaveFile::ComputeSignature(const TablePtr& content) const {
    return Hash(HashInput(content, _salts, {}));
}

// Tries the present form first, then the one with tables encoded unsorted, then the one that also
// uses the device's language for numbers and key order. The last can match only while the current
// language gives the same text as at signing. The next Save() signs in the present form.
bool SignedSaveFile::IsSignatureValid(const TablePtr& content) const {
    auto embedded = GetEmbeddedSignature(content);
    const Culture& language = Culture::GetCurrent();
    return embedded &&
           std::ranges::any_of(
               std::initializer_list<SignedForm>{{}, {nullptr, true}, {&language, true}},
               [&](const SignedForm& form) { return *embedded == Hash(HashInput(content, _salts, form)); });
}

void SignedSaveFile::LoadFrom(const Engine::Path& copy) {
    TablePtr content = ReadContentFromFile(copy);
    // The document and IsTrusted() both stay as they were.
    if (!content) return;
    // Set before the outcome is known: if an exception follows, IsTrusted() is false while the
    // earlier document remains in memory.
    _isTrusted = IsSignatureValid(content);
    if (_isTrusted) {
        _content = content;
        FileLoaded(*this);
        return;
    }
    // This path doesn't raise FileLoaded; a successful upgrade raises FileSaved through Save().
    if (UpgradeFormat(content)) return;
    TablePtr data = GetSignedData(content);
    throw Exceptions::InvalidSignatureException(
        ComputeSignature(content), GetEmbeddedSignature(content),
        data ? std::optional(VexlyJson::JSONEncode(data)) : std::nullopt);
}

// Called after the signature check has failed. It takes over a version 1 document that has data
// with at least one number in it; for others it returns false, and LoadFrom() throws.
bool SignedSaveFile::UpgradeFormat(const TablePtr& content) {
    TablePtr data = GetSignedData(content);
    if (GetVersion(content) != UnverifiableVersion || !data) return false;
    if (std::ranges::none_of(*data, [](const Table::Entry& entry) { return entry.value.IsNumber(); }))
        return false;
    _content = content;
    // Must come before Save(), because the version goes into the signed text.
    _content->Find(SignedKey)->Get<TablePtr>()->Set(VersionKey, CurrentVersion);
    try {
        // Writes to _filePath even if the content came from a copy. If writing fails, IsTrusted()
        // stays false although the new values are in use.
        Save();
    } catch (const Engine::IoError&) {
        // The values count all the same, and the next save tries again.
    }
    return true;
}

bool SignedSaveFile::ContainsKey(std::string_view key) const {
    TablePtr data = GetSignedData(_content);
    return data && data->Contains(key);
}

// This and the other two overloads give the default when the document has no data table.
float SignedSaveFile::Load(std::string_view key, float defaultValue) const {
    TablePtr data = GetSignedData(_content);
    return data ? GetValue(data, key, defaultValue) : defaultValue;
}

int SignedSaveFile::Load(std::string_view key, int defaultValue) const {
    TablePtr data = GetSignedData(_content);
    return data ? GetValue(data, key, defaultValue) : defaultValue;
}

std::string SignedSaveFile::Load(std::string_view key, const std::string& defaultValue) const {
    TablePtr data = GetSignedData(_content);
    return data ? GetValue(data, key, defaultValue) : defaultValue;
}

void SignedSaveFile::Save(std::string_view key, const Value& value) {
    TablePtr data = GetSignedData(_content);
    // Without a data table the value is dropped, and ValueSet isn't raised.
    if (!data) return;
    {
        std::lock_guard lock(_mutex);
        data->Set(key, AsStored(value));
    }
    // Raised after the lock is released: the mutex isn't recursive, so a handler that saved
    // another value under it would deadlock.
    ValueSet(*this, std::string(key));
}

void SignedSaveFile::Remove(std::string_view key) {
    // Removing an unknown key changes nothing and raises no event.
    if (!ContainsKey(key)) return;
    {
        std::lock_guard lock(_mutex);
        GetSignedData(_content)->Remove(key);
    }
    KeyRemoved(*this, std::string(key));
}

// Empties the values in memory and keeps the version; the file changes with the next Save().
// KeyRemoved isn't raised.
void SignedSaveFile::Clear() {
    SetSignedData({});
}

// The argument must not be the document's own table, which is emptied before the copying starts.
// No events are raised for the replaced values.
void SignedSaveFile::SetSignedData(const Table& data) {
    TablePtr own = GetSignedData(_content);
    if (!own) return;
    std::lock_guard lock(_mutex);
    own->Clear();
    for (const auto& [key, value] : data) own->Set(key, AsStored(value));
}

bool SignedSaveFile::Save() {
    // Cleared first, so that an exception from Write() leaves it false. The method returns true or
    // throws; it has no false result.
    _isTrusted = false;
    Write();
    _isTrusted = true;
    FileSaved(*this);
    return true;
}

void SignedSaveFile::Write() {
    // The folder may not exist before the first write.
    Engine::Files::CreateFolder(_filePath.parent_path());
    // Held over signing and writing, so no value can change between the two and leave a signature
    // that doesn't fit. Callers must not hold the mutex already.
    std::lock_guard lock(_mutex);
    _content->Set(SignatureKey, Engine::ToBase64(ComputeSignature(_content)));
    WriteContentToFile(_filePath, _content);
}

}  // namespace Vexly::Saving::FileStorage
