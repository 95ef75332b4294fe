#include "Keys.h"

#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include "engine/base/Errors.h"
#include "engine/crypto/Base64.h"

namespace OwnServer {

using Engine::Path;
using Engine::RsaKey;
namespace Files = Engine::Files;

namespace {

RsaKey LoadSigningKey(const Path& folder) {
    const Path file = folder / "signing.xml";
    if (!Files::Exists(file)) {
        const RsaKey key = RsaKey::Generate();
        Files::Replace(folder / Keys::PublicSigningKey, key.ToXml(false));
        Files::Replace(file, key.ToXml(true));
    }
    return RsaKey::FromXml(Files::ReadText(file));
}

template <class Write, class... Object>
void WritePem(const Path& path, Write write, Object... object) {
    std::FILE* file = std::fopen(path.c_str(), "w");
    if (!file) throw Engine::IoError("Can't write " + path.string());
    write(file, object...);
    std::fclose(file);
}

void MakeCertificate(const Path& folder) {
    constexpr long tenYears = 10L * 365 * 24 * 3600;
    EVP_PKEY* key = EVP_RSA_gen(2048);
    X509* certificate = X509_new();
    X509_set_version(certificate, 2);
    ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
    X509_gmtime_adj(X509_getm_notBefore(certificate), 0);
    X509_gmtime_adj(X509_getm_notAfter(certificate), tenYears);
    X509_NAME* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>("Own server of the game"), -1, -1, 0);
    X509_set_issuer_name(certificate, name);
    X509_EXTENSION* hosts =
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "DNS:localhost,IP:127.0.0.1");
    X509_add_ext(certificate, hosts, -1);
    X509_EXTENSION_free(hosts);
    X509_set_pubkey(certificate, key);
    X509_sign(certificate, key, EVP_sha256());
    WritePem(folder / Keys::Certificate, PEM_write_X509, certificate);
    WritePem(folder / Keys::CertificateKey, PEM_write_PrivateKey, key, nullptr, nullptr, 0, nullptr, nullptr);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

}  // namespace

Keys::Keys(const Path& folder) : _signingKey(LoadSigningKey(folder)) {
    if (!Files::Exists(folder / CertificateKey)) MakeCertificate(folder);
}

std::string Keys::Sign(const std::string& document) const {
    return document + std::string(1, '\0') + Engine::ToBase64(_signingKey.Sign(document));
}

}  // namespace OwnServer
