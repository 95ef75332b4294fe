#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Rc2.h"
#include "engine/crypto/RsaKey.h"

namespace Engine {
namespace {

TEST(CryptoTest, DigestsOfKnownTexts) {
    EXPECT_EQ(ToHex(Digest(DigestKind::Md5, "abc")), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha1, "abc")), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha256, "")),
              "E3B0C44298FC1C149AFBF4C8996FB92427AE41E4649B934CA495991B7852B855");
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha512, "abc")).substr(0, 32), "DDAF35A193617ABACC417349AE204131");
}

TEST(CryptoTest, Base64IsStrict) {
    for (std::string text : {"", "Zg==", "Zm8=", "Zm9v", "Zm9vYg==", "+/+/"}) {
        auto bytes = FromBase64(text);
        ASSERT_TRUE(bytes) << text;
        EXPECT_EQ(ToBase64(*bytes), text);
    }
    EXPECT_EQ(FromBase64("Zm8=")->size(), 2u);
    for (std::string text :
         {"Z", "Zg", "Zg=", "Zh==", "=", "====", "Zm=v", "Zm 9v", " Zm9v", "Zm9v\n", "Zm9\xC3\xA4"}) {
        EXPECT_FALSE(FromBase64(text)) << text;
    }
}

TEST(CryptoTest, Rc2ReadsWhatOtherProgramsWrote) {
    // The first test vector of RFC 2268 with a full key, which leaves one block before the padding.
    Bytes key{0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff};
    Bytes plain(8, 0xff);
    EXPECT_EQ(ToHex(EncryptRc2(plain, key, Bytes(8))).substr(0, 16), "278B27E42E2F0D49");

    Bytes cipher = EncryptRc2("5abcdevice", "0123456789", "9876543210");
    EXPECT_EQ(ByteView(DecryptRc2(cipher, "0123456789", "9876543210").value()).AsText(), "5abcdevice");
    cipher.pop_back();
    EXPECT_FALSE(DecryptRc2(cipher, "0123456789", "9876543210"));
    EXPECT_THROW(EncryptRc2("x", "", "short"), ArgumentError);
}

TEST(CryptoTest, RsaSignaturesHoldForOneMessageAndKey) {
    RsaKey key = RsaKey::Generate();
    RsaKey signer = RsaKey::FromXml(key.ToXml(true));
    RsaKey verifier = RsaKey::FromXml(key.ToXml(false));
    for (DigestKind digest : {DigestKind::Sha256, DigestKind::Sha1}) {
        Bytes signature = signer.Sign("message", digest);
        EXPECT_TRUE(verifier.Verify("message", signature, digest));
        EXPECT_FALSE(verifier.Verify("massage", signature, digest));
        EXPECT_FALSE(RsaKey::Generate().Verify("message", signature, digest));
        signature.back() ^= 1;
        EXPECT_FALSE(verifier.Verify("message", signature, digest));
        EXPECT_FALSE(verifier.Verify("message", {}, digest));
    }
    EXPECT_EQ(key.ToXml(false).size(), 415u);
    EXPECT_THROW(verifier.Sign("message"), InvalidOperationError);
    for (const char* damaged : {"", "<RSAKeyValue/>", "<RSAKeyValue><Modulus>?</Modulus></RSAKeyValue>",
                                "<RSAKeyValue><Modulus>Zg==</Modulus><Exponent></Exponent></RSAKeyValue>"}) {
        EXPECT_THROW(RsaKey::FromXml(damaged), FormatError) << damaged;
    }
}

}  // namespace
}  // namespace Engine
