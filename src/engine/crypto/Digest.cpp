/*
 * Computes digests with OpenSSL, either at once from memory or piece by piece from a file, and
 * writes bytes as hex. The choice of algorithm is shared with the RSA signatures.
 */
#include "engine/crypto/Digest.h"

#include <openssl/evp.h>

#include <array>
#include <fstream>

#include "engine/base/Errors.h"
#include "engine/crypto/OpenSsl.h"

namespace Engine {

const EVP_MD* OpenSsl::Algorithm(DigestKind kind) {
    switch (kind) {
        case DigestKind::Md5:
            return EVP_md5();
        case DigestKind::Sha1:
            return EVP_sha1();
        case DigestKind::Sha256:
            return EVP_sha256();
        case DigestKind::Sha512:
            return EVP_sha512();
    }
    // Reached only by a number cast to DigestKind that names none of its values.
    throw ArgumentError("There is no such digest");
}

Bytes Digest(DigestKind kind, ByteView content) {
    // Room for the longest digest, cut to the real length afterwards: 32 bytes for Sha256.
    Bytes digest(EVP_MAX_MD_SIZE);
    unsigned length = 0;
    if (!EVP_Digest(content.data(), content.size(), digest.data(), &length, OpenSsl::Algorithm(kind),
                    nullptr)) {
        throw Error("The digest can't be computed");
    }
    digest.resize(length);
    return digest;
}

Bytes DigestOfFile(DigestKind kind, const Path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoError("Can't open " + file.string());
    OpenSsl::Owned<EVP_MD_CTX, EVP_MD_CTX_free> context(EVP_MD_CTX_new());
    EVP_DigestInit_ex(context.get(), OpenSsl::Algorithm(kind), nullptr);
    std::array<char, 1 << 16> part;
    while (stream) {
        stream.read(part.data(), part.size());
        // The last read usually comes up short and ends the loop, but its bytes still count: 70000
        // bytes come as 65536 and 4464. An empty file adds 0 bytes and gets the digest of nothing.
        EVP_DigestUpdate(context.get(), part.data(), static_cast<std::size_t>(stream.gcount()));
    }
    // The loop ends on failure as well as at the end of the file; only bad() tells them apart.
    if (stream.bad()) throw IoError("Can't read " + file.string());
    Bytes digest(static_cast<std::size_t>(EVP_MD_CTX_get_size(context.get())));
    EVP_DigestFinal_ex(context.get(), digest.data(), nullptr);
    return digest;
}

std::string ToHex(ByteView bytes) {
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (std::uint8_t byte : bytes) {
        // High half first: 0xAF becomes "AF".
        text += Digits[byte >> 4];
        text += Digits[byte & 15];
    }
    return text;
}

}  // namespace Engine
