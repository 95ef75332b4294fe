/*
 * Takes the public key, and from PKCS#12 files an RSA private key too, out of certificates that
 * OpenSSL parses. OpenSSL's objects are freed on the way out, except a private key that moves into
 * the result.
 */
#include "engine/crypto/Certificate.h"

#include <openssl/pkcs12.h>
#include <openssl/x509.h>

#include "engine/base/Errors.h"
#include "engine/crypto/OpenSsl.h"

namespace Engine {

namespace {

using X509Certificate = OpenSsl::Owned<X509, X509_free>;
using Pkcs12File = OpenSsl::Owned<PKCS12, PKCS12_free>;

Bytes GetPublicKey(const X509Certificate& certificate) {
    // The pointer belongs to the certificate, so the bytes are copied before it goes.
    const ASN1_BIT_STRING* key = X509_get0_pubkey_bitstr(certificate.get());
    return {key->data, key->data + key->length};
}

Pkcs12File Open(ByteView bytes) {
    // The context is tied to the file here, so that PKCS12_parse can later decrypt contents that
    // use old ciphers.
    PKCS12* file = PKCS12_init_ex(NID_pkcs7_data, OpenSsl::ContextWithOldCiphers(), nullptr);
    const unsigned char* next = bytes.data();
    // Frees the file where it fails.
    if (!d2i_PKCS12(&file, &next, static_cast<long>(bytes.size()))) throw FormatError("Not a PKCS#12 file");
    return Pkcs12File(file);
}

}  // namespace

Certificate ReadCertificate(ByteView bytes) {
    const unsigned char* next = bytes.data();
    X509Certificate certificate(d2i_X509(nullptr, &next, static_cast<long>(bytes.size())));
    if (!certificate) throw FormatError("Not an X.509 certificate");
    return {GetPublicKey(certificate), {}};
}

Certificate ReadPkcs12(ByteView bytes, const std::string& password) {
    Pkcs12File file = Open(bytes);
    EVP_PKEY* key = nullptr;
    X509* found = nullptr;
    if (!PKCS12_parse(file.get(), password.c_str(), &key, &found, nullptr))
        throw FormatError("The PKCS#12 file is damaged, or has another password");
    // Both results get an owner before the check below, or its exception would leak the key.
    X509Certificate certificate(found);
    std::shared_ptr<void> owned(key, [](void* old) { EVP_PKEY_free(static_cast<EVP_PKEY*>(old)); });
    if (!certificate) throw FormatError("The PKCS#12 file holds no certificate with its key");
    Certificate result{GetPublicKey(certificate), {}};
    // A key of another kind is freed with its owner, and PrivateKey stays empty.
    if (EVP_PKEY_is_a(key, "RSA")) result.PrivateKey = RsaKey(std::move(owned));
    return result;
}

}  // namespace Engine
