/*
 * Makes a separate OpenSSL context on first use and keeps it as long as the program runs.
 */
#include "engine/crypto/OpenSsl.h"

#include <openssl/provider.h>

namespace Engine {

OSSL_LIB_CTX* OpenSsl::ContextWithOldCiphers() {
    static OSSL_LIB_CTX* context = [] {
        OSSL_LIB_CTX* made = OSSL_LIB_CTX_new();
        // Loading a provider by name stops OpenSSL from adding the default one itself, so both are
        // named.
        OSSL_PROVIDER_load(made, "default");
        OSSL_PROVIDER_load(made, "legacy");
        return made;
    }();
    return context;
}

}  // namespace Engine
