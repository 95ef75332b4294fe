/*
 * Makes, reads, writes and uses RSA keys, held as OpenSSL keys behind an untyped shared pointer.
 * One table pairs the XML tags with OpenSSL's parameter names, and both FromXml and ToXml walk it,
 * so the two directions stay in step. Signing and verifying go through OpenSSL's digest functions.
 */
#include "engine/crypto/RsaKey.h"

#include <openssl/core_names.h>
#include <openssl/param_build.h>
#include <openssl/rsa.h>

#include <vector>

#include "engine/base/Errors.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/OpenSsl.h"
#include "engine/xml/Xml.h"

namespace Engine {

namespace {

using Number = OpenSsl::Owned<BIGNUM, BN_clear_free>;
using Context = OpenSsl::Owned<EVP_PKEY_CTX, EVP_PKEY_CTX_free>;
using DigestContext = OpenSsl::Owned<EVP_MD_CTX, EVP_MD_CTX_free>;

struct Component {
    const char* tag;
    const char* name;
    bool isPrivate;
};
// ToXml writes the elements in this order. The public ones come first; the others are skipped for
// a public key.
constexpr Component Components[] = {
    {"Modulus", OSSL_PKEY_PARAM_RSA_N, false},
    {"Exponent", OSSL_PKEY_PARAM_RSA_E, false},
    {"P", OSSL_PKEY_PARAM_RSA_FACTOR1, true},
    {"Q", OSSL_PKEY_PARAM_RSA_FACTOR2, true},
    {"DP", OSSL_PKEY_PARAM_RSA_EXPONENT1, true},
    {"DQ", OSSL_PKEY_PARAM_RSA_EXPONENT2, true},
    {"InverseQ", OSSL_PKEY_PARAM_RSA_COEFFICIENT1, true},
    {"D", OSSL_PKEY_PARAM_RSA_D, true},
};

EVP_PKEY* Raw(const std::shared_ptr<void>& key) {
    return static_cast<EVP_PKEY*>(key.get());
}

// The deleter travels with the pointer, so copies of an RsaKey share one OpenSSL key, and the last
// one frees it.
std::shared_ptr<void> Own(EVP_PKEY* key) {
    return {key, [](void* old) { EVP_PKEY_free(static_cast<EVP_PKEY*>(old)); }};
}

Number ReadNumber(const XmlElement& element) {
    auto bytes = FromBase64(element.GetText());
    if (!bytes || bytes->empty()) throw FormatError("The RSA key's " + element.GetTag() + " isn't Base64");
    // The bytes are read as an unsigned number, highest byte first.
    return Number(BN_bin2bn(bytes->data(), static_cast<int>(bytes->size()), nullptr));
}

}  // namespace

RsaKey RsaKey::Generate() {
    return RsaKey(Own(EVP_RSA_gen(2048)));
}

RsaKey RsaKey::FromXml(std::string_view text) {
    XmlElement root = XmlElement::Parse(text);
    // "D" alone decides. With it all eight numbers are required; without it the other private ones
    // are ignored even if present.
    bool isPrivate = static_cast<bool>(root.GetChild("D"));
    OpenSsl::Owned<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free> builder(OSSL_PARAM_BLD_new());
    // The builder keeps only pointers to the numbers until OSSL_PARAM_BLD_to_param copies them, so
    // they must live that long. The vector may grow meanwhile: that moves the owners, not the
    // numbers.
    std::vector<Number> numbers;
    for (const Component& component : Components) {
        if (component.isPrivate && !isPrivate) continue;
        XmlElement element = root.GetChild(component.tag);
        if (!element) throw FormatError(std::string("The RSA key has no ") + component.tag);
        numbers.push_back(ReadNumber(element));
        OSSL_PARAM_BLD_push_BN(builder.get(), component.name, numbers.back().get());
    }
    OpenSsl::Owned<OSSL_PARAM, OSSL_PARAM_free> parameters(OSSL_PARAM_BLD_to_param(builder.get()));
    Context context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
    EVP_PKEY* key = nullptr;
    if (EVP_PKEY_fromdata_init(context.get()) <= 0 ||
        EVP_PKEY_fromdata(context.get(), &key, isPrivate ? EVP_PKEY_KEYPAIR : EVP_PKEY_PUBLIC_KEY,
                          parameters.get()) <= 0) {
        throw FormatError("The numbers make no RSA key");
    }
    return RsaKey(Own(key));
}

std::string RsaKey::ToXml(bool withPrivateHalf) const {
    XmlElement root = XmlElement::Create("RSAKeyValue");
    for (const Component& component : Components) {
        if (component.isPrivate && !withPrivateHalf) continue;
        // Null makes OpenSSL allocate the number, which is ours to free.
        BIGNUM* number = nullptr;
        if (!EVP_PKEY_get_bn_param(Raw(_key), component.name, &number)) {
            // With only a public half, this is met at "P", the first private row.
            throw InvalidOperationError("The RSA key has no private half");
        }
        Number owned(number);
        // As few bytes as the number needs, without leading zeros: the exponent 65537 takes 3 and
        // becomes "AQAB".
        Bytes bytes(static_cast<std::size_t>(BN_num_bytes(number)));
        BN_bn2bin(number, bytes.data());
        root.AddChild(component.tag).SetText(ToBase64(bytes));
    }
    return root.ToText();
}

bool RsaKey::Verify(ByteView message, ByteView signature, DigestKind digest) const {
    DigestContext context(EVP_MD_CTX_new());
    // OpenSSL answers 0 for a wrong signature and may answer below 0 for other trouble, so only 1
    // counts. A failed start gives false too, not an exception.
    return EVP_DigestVerifyInit(context.get(), nullptr, OpenSsl::Algorithm(digest), nullptr, Raw(_key)) ==
               1 &&
           EVP_DigestVerify(context.get(), signature.data(), signature.size(), message.data(),
                            message.size()) == 1;
}

Bytes RsaKey::Sign(ByteView message, DigestKind digest) const {
    DigestContext context(EVP_MD_CTX_new());
    // The size is an upper bound, 256 bytes for a key of 2048 bits. OpenSSL reads it from length
    // and puts the real one there.
    Bytes signature(static_cast<std::size_t>(EVP_PKEY_get_size(Raw(_key))));
    std::size_t length = signature.size();
    if (EVP_DigestSignInit(context.get(), nullptr, OpenSsl::Algorithm(digest), nullptr, Raw(_key)) != 1 ||
        EVP_DigestSign(context.get(), signature.data(), &length, message.data(), message.size()) != 1) {
        throw InvalidOperationError("This RSA key can't sign");
    }
    signature.resize(length);
    return signature;
}

}  // namespace Engine
