/*
 * Stores a text twice, each copy ending in a line with the text's SHA-256, and reads back the
 * first copy that proves whole. Read tries the main file, then the backup, and moves a failing
 * copy away. The text that got through is handed to Write again if either copy is now absent.
 */
#include "engine/device/CheckedFile.h"

#include <optional>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/crypto/Digest.h"
#include "engine/files/Files.h"

namespace Engine::CheckedFile {

namespace {

constexpr std::string_view Mark = "\n#SHA-256 ";

Path With(Path file, std::string_view ending) {
    return file += ending;
}

Path BackupOf(const Path& file) {
    return With(file, ".backup");
}

std::string ChecksumOf(std::string_view text) {
    return ToHex(Digest(DigestKind::Sha256, text));
}

std::string Checked(std::string text) {
    // The last mark counts, so a text that holds the mark itself is still split at the right
    // place.
    std::size_t end = text.rfind(Mark);
    if (end == std::string::npos) return text;
    std::string checksum = text.substr(end + Mark.size());
    text.resize(end);
    if (checksum != ChecksumOf(text)) throw FormatError("the checksum is wrong");
    return text;
}

/// None when the copy is missing or damaged.
std::optional<std::string> ReadCopy(const Path& copy, const std::function<void(const std::string&)>& reader) {
    if (!Files::Exists(copy)) return {};
    try {
        std::string text = Checked(Files::ReadText(copy));
        // A text that the reader rejects counts as damaged too. The reader may then run again on
        // the backup, so it must cope with what its first run left behind.
        reader(text);
        return text;
    } catch (const Error& error) {
        Log::Exception(copy.string() + " is damaged and set aside", error);
        SetAside(copy);
        return {};
    }
}

/// After damage, or an older version, the text lies there only once.
void RestoreCopies(const Path& file, const std::string& text) {
    if (Files::Exists(file) && Files::Exists(BackupOf(file))) return;
    try {
        Write(file, text);
    } catch (const IoError& error) {
        Log::Exception(file.string() + " has no second copy now", error);
    }
}

}  // namespace

bool Read(const Path& file, const std::function<void(const std::string&)>& reader) {
    std::optional<std::string> text = ReadCopy(file, reader);
    if (!text) text = ReadCopy(BackupOf(file), reader);
    if (text) RestoreCopies(file, *text);
    return text.has_value();
}

void Write(const Path& file, std::string_view text) {
    std::string checked = std::string(text).append(Mark) + ChecksumOf(text);
    // One after the other: when the first Replace throws, the backup still holds the earlier text.
    Files::Replace(file, checked);
    Files::Replace(BackupOf(file), checked);
}

void SetAside(const Path& file) {
    if (!Files::Exists(file)) return;
    // With .damaged1 and .damaged2 taken, the file becomes .damaged3.
    int number = 1;
    auto place = [&] { return With(file, ".damaged" + std::to_string(number)); };
    while (Files::Exists(place())) ++number;
    try {
        Files::Move(file, place());
    } catch (const IoError& error) {
        Log::Exception("A damaged file can't be set aside", error);
    }
}

}  // namespace Engine::CheckedFile
