#pragma once

#include <openssl/pkcs12.h>
#include <openssl/x509.h>

#include <string>

namespace Engine {

/// A new key with a certificate that it signed itself. It is short, as that is quick to make.
class SelfSigned {
public:
    EVP_PKEY* const Key = EVP_RSA_gen(1024);
    X509* const Certificate = X509_new();

    SelfSigned() {
        X509_gmtime_adj(X509_getm_notBefore(Certificate), 0);
        X509_gmtime_adj(X509_getm_notAfter(Certificate), 3600);
        X509_NAME* name = X509_get_subject_name(Certificate);
        auto text = reinterpret_cast<const unsigned char*>("Test");
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, text, -1, -1, 0);
        X509_set_issuer_name(Certificate, name);
        X509_set_pubkey(Certificate, Key);
        X509_sign(Certificate, Key, EVP_sha256());
    }
    ~SelfSigned() {
        X509_free(Certificate);
        EVP_PKEY_free(Key);
    }
    SelfSigned(const SelfSigned&) = delete;
    SelfSigned& operator=(const SelfSigned&) = delete;

    /// The file that holds both.
    std::string ToPkcs12(const char* password) const {
        PKCS12* file = PKCS12_create(password, nullptr, Key, Certificate, nullptr, 0, 0, 0, 0, 0);
        std::string bytes(static_cast<std::size_t>(i2d_PKCS12(file, nullptr)), '\0');
        auto end = reinterpret_cast<unsigned char*>(bytes.data());
        i2d_PKCS12(file, &end);
        PKCS12_free(file);
        return bytes;
    }
};

}  // namespace Engine
