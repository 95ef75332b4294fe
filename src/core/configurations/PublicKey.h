#pragma once

namespace Vexly::Configurations {

/// Belongs to the key with which the maker signs configurations. The maker puts the real one here; no
/// document passes by this one.
inline constexpr const char* PublicKey =
    "<RSAKeyValue><Modulus>"
    "vFvFdhCeAcSugVyqM5WPZN/YCFEnub7v7wIjngQoHO7k8iSN3s39mNNZejUUY69WS0rpF2xt5fLMLXYy+9AMrW"
    "Y6eajtf8wFp3WLfM5Hh6BOn/PCL6FeZb2zXUGVQ7XlMARh8KWziPfoRpknQQ6g82fSJEfSfhup2Ke2rejNKdM9"
    "ncjptE2+qLLh+gRAFSDHQ/+wLoBwFxmL1rvUmKO6FLEG90nb+dheMjeRPeXGZQPALOUNk0budVk+Z02DocSaoV"
    "vGuHX2ejMp7QRcYoSgVhEUOLWMtm63CXllkUluFG/B/nxdDrt9EQNxQxdNV6bUgFXP8xSK9Z4KJBNuaWMsPQ=="
    "</Modulus><Exponent>AQAB</Exponent></RSAKeyValue>";

}  // namespace Vexly::Configurations
