#include "core/configurations/RsaVerifier.h"

#include "core/configurations/PublicKey.h"
#include "engine/crypto/Base64.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Configurations::RsaVerifier {

namespace {

Engine::RsaKey& GetPublicKey() {
    static Engine::RsaKey key = Engine::RsaKey::FromXml(PublicKey);
    return key;
}

/// Documents are signed in ASCII, with a question mark for everything else.
std::string ToAscii(const std::string& text) {
    std::string ascii;
    for (char16_t unit : Engine::Unicode::ToUtf16(text)) ascii += unit < 128 ? static_cast<char>(unit) : '?';
    return ascii;
}

}  // namespace

void SetPublicKey(Engine::RsaKey key) {
    GetPublicKey() = std::move(key);
}

bool VerifyData(const std::string& signedDocument) {
    std::size_t zero = signedDocument.find('\0');
    if (zero == std::string::npos) return false;
    auto signature = Engine::FromBase64(signedDocument.substr(zero + 1));
    return signature && GetPublicKey().Verify(ToAscii(signedDocument.substr(0, zero)), *signature);
}

}  // namespace Vexly::Configurations::RsaVerifier
