/*
 * Encrypts and decrypts with RC2 through one shared routine, which differs only in a flag. The
 * cipher comes from the context with the legacy provider, as OpenSSL's usual one lacks it.
 */
#include "engine/crypto/Rc2.h"

#include <openssl/core_names.h>

#include "engine/base/Errors.h"
#include "engine/crypto/OpenSsl.h"

namespace Engine {

namespace {

constexpr std::size_t BlockSize = 8;

const EVP_CIPHER* Cipher() {
    // Fetched once and kept. A failed fetch is kept too, so later calls throw as well.
    static EVP_CIPHER* cipher = EVP_CIPHER_fetch(OpenSsl::ContextWithOldCiphers(), "RC2-CBC", nullptr);
    if (!cipher) throw Error("RC2 is missing: OpenSSL's legacy provider can't be loaded");
    return cipher;
}

std::optional<Bytes> Run(bool isEncrypting, ByteView input, ByteView key, ByteView start) {
    if (key.empty() || start.size() < BlockSize)
        throw ArgumentError("RC2 needs a key and 8 bytes to start from");
    OpenSsl::Owned<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free> run(EVP_CIPHER_CTX_new());
    std::size_t keyBits = key.size() * 8;
    // The parameter holds the address of keyBits, which must therefore live until it is set. A key
    // of 16 bytes gives 128.
    OSSL_PARAM keySize[] = {OSSL_PARAM_construct_size_t(OSSL_CIPHER_PARAM_RC2_KEYBITS, &keyBits),
                            OSSL_PARAM_construct_end()};
    // The order matters: the key is expanded when it is handed over, so the cipher, its key length
    // and the effective bits must be set before.
    bool isReady = EVP_CipherInit_ex2(run.get(), Cipher(), nullptr, nullptr, isEncrypting, nullptr) &&
                   EVP_CIPHER_CTX_set_key_length(run.get(), static_cast<int>(key.size())) &&
                   EVP_CIPHER_CTX_set_params(run.get(), keySize) &&
                   EVP_CipherInit_ex2(run.get(), nullptr, key.data(), start.data(), isEncrypting, nullptr);
    if (!isReady) throw ArgumentError("RC2 refuses this key");

    // Padding adds 1 to 8 bytes: 16 bytes of plain text become 24.
    Bytes output(input.size() + BlockSize);
    int length = 0;
    int lastLength = 0;
    if (!EVP_CipherUpdate(run.get(), output.data(), &length, input.data(), static_cast<int>(input.size())) ||
        !EVP_CipherFinal_ex(run.get(), output.data() + length, &lastLength)) {
        // When decrypting, this is input that isn't whole blocks, or whose padding is wrong.
        return {};
    }
    output.resize(static_cast<std::size_t>(length + lastLength));
    return output;
}

}  // namespace

Bytes EncryptRc2(ByteView plain, ByteView key, ByteView start) {
    return Run(true, plain, key, start).value();
}

std::optional<Bytes> DecryptRc2(ByteView cipher, ByteView key, ByteView start) {
    return Run(false, cipher, key, start);
}

}  // namespace Engine
