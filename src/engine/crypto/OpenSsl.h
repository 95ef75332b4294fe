#pragma once

#include <openssl/evp.h>

#include <memory>

#include "engine/crypto/Digest.h"

/// For the .cpp files of this folder alone.
namespace Engine::OpenSsl {

template <auto Free>
struct Freer {
    template <class T>
    void operator()(T* object) const {
        Free(object);
    }
};
template <class T, auto Free>
using Owned = std::unique_ptr<T, Freer<Free>>;

const EVP_MD* Algorithm(DigestKind kind);

/// Also knows what only old files still use. Loaded for everybody, those ciphers would switch off the usual
/// ones.
OSSL_LIB_CTX* ContextWithOldCiphers();

}  // namespace Engine::OpenSsl
