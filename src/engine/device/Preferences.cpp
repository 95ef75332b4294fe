/*
 * Holds the preferences in a table in memory and stores them as JSON through CheckedFile. Open
 * loads the table; after that, getters and setters work on memory alone, and changes set
 * IsChanged. Save writes before it returns, SaveBeside on another thread. Both first wait for an
 * earlier background write, so no two overlap, and a failed one sets IsChanged again.
 */
#include "engine/device/Preferences.h"

#include <future>
#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/base/Value.h"
#include "engine/device/CheckedFile.h"
#include "engine/files/Json.h"

namespace Engine::Preferences {

namespace {

Path File;
Table Entries;
bool IsChanged = false;
/// What is being written beside the game, and whether it came to the disk.
std::future<bool> Writing;

template <class T>
T GetTyped(std::string_view key, T fallback) {
    // A value of another type counts as missing: GetFloat on a key set with SetInt gives the
    // fallback.
    const T* value = Entries.FindAs<T>(key);
    return value ? *value : fallback;
}

void Set(std::string_view key, Value value) {
    Entries.Set(key, std::move(value));
    IsChanged = true;
}

void Read(const std::string& text) {
    Value document = ParseJson(text);
    auto table = document.As<TablePtr>();
    // Thrown inside CheckedFile::Read, this makes the copy count as damaged, and the backup gets
    // its turn.
    if (!table) throw FormatError("preferences are a table");
    for (const Table::Entry& entry : **table) {
        const double* number = entry.value.As<double>();
        // GetFloat looks for a float, so a number that was parsed as a double must be narrowed, or
        // it would read as the fallback.
        Entries.Set(entry.key, number ? Value(static_cast<float>(*number)) : entry.value);
    }
}

std::string Write() {
    // Looking for each key in the document would cost the square of their number.
    nlohmann::ordered_json::object_t document;
    for (const auto& [key, value] : Entries) {
        // A value has one type, so at most one of these lines adds it. Values of other types don't
        // reach the file.
        if (auto number = value.As<int>()) document.emplace_back(key, *number);
        if (auto number = value.As<float>()) document.emplace_back(key, *number);
        if (auto text = value.As<std::string>()) document.emplace_back(key, *text);
    }
    // With the replace handler, invalid UTF-8 becomes U+FFFD; by default dump would throw.
    return nlohmann::ordered_json(std::move(document))
        .dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
}

bool WriteTo(const Path& file, const std::string& text) {
    try {
        CheckedFile::Write(file, text);
        return true;
    } catch (const IoError& error) {
        Log::Exception("The preferences can't be saved now", error);
        return false;
    }
}

void FinishWriting() {
    // get waits for the thread and leaves the future invalid, so each result is taken once.
    if (Writing.valid() && !Writing.get()) IsChanged = true;
}

}  // namespace

void Open(const Path& file) {
    // This comes before IsChanged is cleared, or a failed write of the old file would mark the new
    // table as changed.
    FinishWriting();
    File = file;
    Entries.Clear();
    IsChanged = false;
    CheckedFile::Read(file, Read);
}

int GetInt(std::string_view key, int fallback) {
    return GetTyped<int>(key, fallback);
}
float GetFloat(std::string_view key, float fallback) {
    return GetTyped<float>(key, fallback);
}
std::string GetText(std::string_view key, std::string_view fallback) {
    return GetTyped<std::string>(key, std::string(fallback));
}

void SetInt(std::string_view key, int value) {
    Set(key, value);
}
void SetFloat(std::string_view key, float value) {
    Set(key, value);
}
void SetText(std::string_view key, std::string_view value) {
    Set(key, value);
}

bool Has(std::string_view key) {
    return Entries.Contains(key);
}

Value Get(std::string_view key) {
    const Value* value = Entries.Find(key);
    return value ? *value : Value();
}

void Delete(std::string_view key) {
    if (Entries.Remove(key)) IsChanged = true;
}

void DeleteAll() {
    Entries.Clear();
    IsChanged = true;
}

void Save() {
    FinishWriting();
    // After a failure IsChanged stays true, and the next Save tries again.
    if (IsChanged && !File.empty()) IsChanged = !WriteTo(File, Write());
}

void SaveBeside() {
    FinishWriting();
    if (!IsChanged || File.empty()) return;
    // Cleared before the write starts, so that a Set during it counts as a new change. Write()
    // runs here, on the calling thread; the other gets a finished text and never touches Entries.
    IsChanged = false;
    Writing = std::async(std::launch::async, WriteTo, File, Write());
}

}  // namespace Engine::Preferences
