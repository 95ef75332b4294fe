#include "core/saving/EncryptedDevicePrefs.h"

#include "core/saving/SaltTokens.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Rc2.h"
#include "engine/culture/Unicode.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"

namespace Vexly::Saving {

namespace {

/// The cipher's key and start value are parts of the device's id this long.
constexpr std::size_t PartLength = 10;

/// The device's id, padded: some ids are shorter than the parts that are cut out of them.
std::string GetLongId() {
    std::string id = Engine::DeviceInfo::UniqueId;
    id.resize(std::max(id.size(), PartLength), '0');
    return id;
}
std::string FirstPart() {
    return GetLongId().substr(0, PartLength);
}
std::string LastPart() {
    return GetLongId().substr(GetLongId().size() - PartLength);
}

/// Stands before the value, so that keys of different lengths never have the same text.
std::string LengthOf(std::string_view key) {
    return std::to_string(Engine::Unicode::ToUtf16(key).size());
}

/// Older versions wrote one byte for each character.
std::string FromStored(const std::string& bytes) {
    if (Engine::Unicode::Decode(bytes).find(Engine::Unicode::Replacement) == std::u32string::npos)
        return bytes;
    std::string text;
    for (char byte : bytes) Engine::Unicode::Append(text, static_cast<unsigned char>(byte));
    return text;
}

}  // namespace

std::string EncryptedDevicePrefs::GetHashString(std::string_view key) {
    std::string text(SaltTokens::EncryptionPrefix);
    text += Engine::DeviceInfo::UniqueId;
    text += key;
    text += SaltTokens::EncryptionSuffix;
    return Engine::ToHex(Engine::Digest(Engine::DigestKind::Sha1, text));
}

std::string EncryptedDevicePrefs::Encrypt(std::string_view text) {
    return Engine::ToBase64(Engine::EncryptRc2(text, FirstPart(), LastPart()));
}

std::optional<std::string> EncryptedDevicePrefs::Decrypt(std::string_view text) {
    auto cipher = Engine::FromBase64(text);
    auto plain = cipher ? Engine::DecryptRc2(*cipher, FirstPart(), LastPart()) : std::nullopt;
    return plain ? std::optional(std::string(plain->begin(), plain->end())) : std::nullopt;
}

void EncryptedDevicePrefs::SetValue(std::string_view key, std::string_view value) {
    std::string text = LengthOf(key);
    text += value;
    text += Engine::DeviceInfo::UniqueId;
    Engine::Preferences::SetText(GetHashString(key), Encrypt(text));
}

std::optional<std::string> EncryptedDevicePrefs::GetValue(std::string_view key) {
    std::string name = GetHashString(key);
    if (!Engine::Preferences::Has(name)) return {};
    auto plain = Decrypt(Engine::Preferences::GetText(name));
    std::size_t before = LengthOf(key).size();
    std::size_t after = Engine::DeviceInfo::UniqueId.size();
    if (!plain || plain->size() < before + after) return {};
    return FromStored(plain->substr(before, plain->size() - before - after));
}

void EncryptedDevicePrefs::RemoveKey(std::string_view key) {
    Engine::Preferences::Delete(GetHashString(key));
}

}  // namespace Vexly::Saving
