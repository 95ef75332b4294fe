#include "ads/security/MasterKey.h"

#include "ads/configurations/TextLists.h"
#include "core/json/VexlyJson.h"
#include "engine/content/Resources.h"
#include "engine/crypto/Digest.h"

namespace Vexly::Advertising::Security {

std::string AdKeyEncryption::SHA1HashStringForUTF8String(std::string_view salt, std::string_view data) {
    const std::string salted = std::string(data) + std::string(salt);
    return Engine::Unicode::ToLower(Engine::ToHex(Engine::Digest(Engine::DigestKind::Sha512, salted)));
}

MasterKey::MasterKey(const std::string& path) {
    auto file = path.empty() ? nullptr : Engine::Resources::Load<Engine::TextAsset>(path);
    if (!file) return;
    m_IsSupported = true;
    const Engine::Value keys = Json::VexlyJson::JSONDecode(file->text);
    if (const Engine::Value* ids = keys.Find("ids")) m_IDs = Configurations::GetTexts(*ids);
    const Engine::Value* hash = keys.Find("hash");
    if (hash && hash->As<std::string>()) m_Hash = hash->Get<std::string>();
}

void MasterKey::Load(std::string_view salt) {
    if (!m_IsSupported) return;
    std::string all;
    for (const std::string& id : m_IDs) all += id;
    m_ComputedHash = AdKeyEncryption::SHA1HashStringForUTF8String(salt, all);
}

}  // namespace Vexly::Advertising::Security
