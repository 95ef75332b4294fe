/*
 * Reads a list of ids together with its hash and checks one against the other. The constructor
 * parses the file, Load hashes the ids with a salt and SecuritySignMatch compares the two, so Load
 * has to come first. Without a file nothing matches and the id list is empty.
 */
#include "ads/security/MasterKey.h"

#include "ads/configurations/TextLists.h"
#include "core/json/VexlyJson.h"
#include "engine/content/Resources.h"
#include "engine/crypto/Digest.h"

namespace Vexly::Advertising::Security {

std::string AdKeyEncryption::SHA1HashStringForUTF8String(std::string_view salt, std::string_view data) {
    // The data goes first, whatever the parameter order: salt "s" and data "ab" are hashed as
    // "abs".
    const std::string salted = std::string(data) + std::string(salt);
    return Engine::Unicode::ToLower(Engine::ToHex(Engine::Digest(Engine::DigestKind::Sha512, salted)));
}

MasterKey::KeyInfo::KeyInfo(const Engine::Value& table) {
    if (const Engine::Value* ids = table.Find("ids")) IDs = Configurations::GetTexts(*ids);
    const Engine::Value* hash = table.Find("hash");
    if (hash && hash->As<std::string>()) Hash = hash->Get<std::string>();
}

MasterKey::MasterKey(const std::string& path) {
    auto file = path.empty() ? nullptr : Engine::Resources::Load<Engine::TextAsset>(path);
    if (file) m_LiveKeysInfo.emplace(Json::VexlyJson::JSONDecode(file->text));
}

void MasterKey::Load(std::string_view salt) {
    if (!m_LiveKeysInfo) return;
    std::string all;
    // Joined in file order without a separator, so the order of the ids counts.
    for (const std::string& id : m_LiveKeysInfo->IDs) all += id;
    m_ComputedHash = AdKeyEncryption::SHA1HashStringForUTF8String(salt, all);
}

bool MasterKey::SecuritySignMatch() const {
    // A file without a hash must not match, even before Load, when both strings are empty.
    return m_LiveKeysInfo && !m_LiveKeysInfo->Hash.empty() && m_ComputedHash == m_LiveKeysInfo->Hash;
}

std::vector<std::string> MasterKey::GetAppKeys() const {
    return m_LiveKeysInfo ? m_LiveKeysInfo->IDs : std::vector<std::string>();
}

}  // namespace Vexly::Advertising::Security
