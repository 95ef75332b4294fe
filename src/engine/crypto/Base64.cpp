/*
 * Leaves the coding to OpenSSL's block functions and corrects the sizes they work with.
 */
#include "engine/crypto/Base64.h"

#include <openssl/evp.h>

namespace Engine {

std::string ToBase64(ByteView bytes) {
    // Four characters for each three bytes begun, and one for the zero OpenSSL appends: 4 bytes
    // need 8 + 1.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(),
                    static_cast<int>(bytes.size()));
    text.pop_back();
    return text;
}

std::optional<Bytes> FromBase64(std::string_view text) {
    if (text.empty()) return Bytes();
    if (text.size() % 4 != 0) return {};
    Bytes bytes(text.size() / 4 * 3);
    auto source = reinterpret_cast<const unsigned char*>(text.data());
    if (EVP_DecodeBlock(bytes.data(), source, static_cast<int>(text.size())) < 0) return {};
    // The decoder counts padding as zero bytes: "TQ==" gives 3, of which 1 is real.
    bytes.resize(bytes.size() - (text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0));
    // The decoder overlooks blanks, stray padding and unused bits.
    if (ToBase64(bytes) != text) return {};
    return bytes;
}

}  // namespace Engine
