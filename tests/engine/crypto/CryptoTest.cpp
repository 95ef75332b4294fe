/*
 * Checks digests, Base64, RC2, RSA keys and certificate readers against fixed values and against
 * each other: what is signed must verify and what is encrypted must decrypt. Failure comes in two
 * kinds that callers have to treat differently. Base64 and RC2 decoding answer damaged input with
 * an empty optional, while damaged keys and certificates throw FormatError. The certificate tests
 * build on the Base64 and RSA ones, so look at those first when several fail.
 */
#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/Certificate.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Rc2.h"
#include "engine/crypto/RsaKey.h"

namespace Engine {
namespace {

TEST(CryptoTest, DigestsOfKnownTexts) {
    // ToHex writes capital letters and the comparison is exact, so expected texts must be in
    // capitals too.
    EXPECT_EQ(ToHex(Digest(DigestKind::Md5, "abc")), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha1, "abc")), "A9993E364706816ABA3E25717850C26C9CD0D89D");
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha256, "")),
              "E3B0C44298FC1C149AFBF4C8996FB92427AE41E4649B934CA495991B7852B855");
    // The 32 hex digits are the first 16 of the 64 bytes.
    EXPECT_EQ(ToHex(Digest(DigestKind::Sha512, "abc")).substr(0, 32), "DDAF35A193617ABACC417349AE204131");
}

TEST(CryptoTest, Base64IsStrict) {
    // These cover the ways a text can end: two padding signs for one byte left over, one for two
    // bytes, and none for whole groups of three.
    for (std::string text : {"", "Zg==", "Zm8=", "Zm9v", "Zm9vYg==", "+/+/"}) {
        auto bytes = FromBase64(text);
        ASSERT_TRUE(bytes) << text;
        EXPECT_EQ(ToBase64(*bytes), text);
    }
    EXPECT_EQ(FromBase64("Zm8=")->size(), 2u);
    // Zh== would give the same byte as Zg==, since the h is 33 and its low four bits, 0001, belong
    // to no byte. Accepting it would let two texts stand for one value and break the round trip
    // above. The others lack padding, misplace it, or hold blanks and letters outside the
    // alphabet.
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
    // The ten letters were padded to two blocks of eight bytes. With 15 bytes left the last block
    // is incomplete, so the result is empty rather than a shortened text.
    cipher.pop_back();
    EXPECT_FALSE(DecryptRc2(cipher, "0123456789", "9876543210"));
    // Here the arguments are at fault and not the data, so it throws instead of giving an empty
    // result.
    EXPECT_THROW(EncryptRc2("x", "", "short"), ArgumentError);
}

TEST(CryptoTest, RsaSignaturesHoldForOneMessageAndKey) {
    RsaKey key = RsaKey::Generate();
    // ToXml(true) takes the private half along and ToXml(false) leaves it out, so the signer can
    // do both and the verifier can only check.
    RsaKey signer = RsaKey::FromXml(key.ToXml(true));
    RsaKey verifier = RsaKey::FromXml(key.ToXml(false));
    for (DigestKind digest : {DigestKind::Sha256, DigestKind::Sha1}) {
        Bytes signature = signer.Sign("message", digest);
        EXPECT_TRUE(verifier.Verify("message", signature, digest));
        EXPECT_FALSE(verifier.Verify("massage", signature, digest));
        EXPECT_FALSE(RsaKey::Generate().Verify("message", signature, digest));
        // Flipping one bit is the smallest damage there is, and it must already be noticed.
        signature.back() ^= 1;
        EXPECT_FALSE(verifier.Verify("message", signature, digest));
        EXPECT_FALSE(verifier.Verify("message", {}, digest));
    }
    // The sum for a key of 2048 bits: 67 characters of tags, 344 for the 256 bytes of the modulus
    // in Base64, and 4 for an exponent of three bytes.
    EXPECT_EQ(key.ToXml(false).size(), 415u);
    EXPECT_THROW(verifier.Sign("message"), InvalidOperationError);
    // The damage goes deeper each time: no XML, no fields, a modulus that isn't Base64, and a
    // readable modulus beside an empty exponent.
    for (const char* damaged : {"", "<RSAKeyValue/>", "<RSAKeyValue><Modulus>?</Modulus></RSAKeyValue>",
                                "<RSAKeyValue><Modulus>Zg==</Modulus><Exponent></Exponent></RSAKeyValue>"}) {
        EXPECT_THROW(RsaKey::FromXml(damaged), FormatError) << damaged;
    }
}

/// A certificate that signs itself, and the same with its key in a file, whose password is "lion". Such files
/// are still encrypted with RC2.
constexpr const char* SampleCertificate =
    "MIIBFjCBwQIUGFFqO+fCYdK6RCCzHrjaSVBvS1MwDQYJKoZIhvcNAQEFBQAwDDEKMAgGA1UEAwwBYTAgFw0yNjEyMjMwNjE2MTFa"
    "GA8yMTI2MTEyOTA2MTYxMVowDDEKMAgGA1UEAwwBYTBcMA0GCSqGSIb3DQEBAQUAA0sAMEgCQQC4r6N9HBtwyHf9H7/M++xxLgVG"
    "aoJmRxf1XqPab5i9fUrza2OB6C7KVsU/fm20rCjQ0wuVyfDD92ZTw73NJvU9AgMBAAEwDQYJKoZIhvcNAQEFBQADQQAbqgalIMeu"
    "1/DG325zLBUi0FL5XOrqsAyiHUpBKudWh5SwBPoM6N9dxDA3p/VuMSOoDrYXdds8X8pvdjnqe5q3";
// This belongs to the certificate above: the test compares the public keys of both, so they can
// only be replaced together.
constexpr const char* SamplePkcs12 =
    "MIIEEgIBAzCCA9gGCSqGSIb3DQEHAaCCA8kEggPFMIIDwTCCAc8GCSqGSIb3DQEHBqCCAcAwggG8AgEAMIIBtQYJKoZIhvcNAQcB"
    "MBwGCiqGSIb3DQEMAQYwDgQICFcFoHLRMTsCAggAgIIBiH79uWePINERs3xEQo+aMto8tFaBWJfz6WtTf8fizy04A8IUTHhbiJcr"
    "aMetNdPd6kYiqGzCxW3pGmupMso7MUGaE25hG0azcciEWZBkv9QfvvlVQMyVKBmw7WeXKbwKEJDpdyBiTnIwqKW9+pGWeBbVltoY"
    "Y56Ky0yPyCM6zAP6wpnNmNUPXeHP9z8R24x2zRbpVoeMyFOCWsVbBCtwVz1UjZLikezJKj6EeuL/U3Us6+/NJc6FJ7efVcMDGI/W"
    "HufmSNuWAnOEU32jj6z1YY1rOJYKLeTat7zmrWLLDJvcl0nXIeksIZziUubrNqIb/yhhyxQvii5tFel8K9bxvlZgEfnAT37qS1rb"
    "awBaMwEa9fKv5y02/unuoHrZH49uY8FisotFdtYenFRktnRVU1vsdG8licnqpWoeSps4XpOCM3fARWhrwTRapCF7AoMe3AFpKnqK"
    "VG0kyYKkddpVd+0LdlwmnLhOSa8FHHbXWcfb3h74e9JdYg+sXUWjc5TK0ory+uJ0jgz/MIIB6gYJKoZIhvcNAQcBoIIB2wSCAdcw"
    "ggHTMIIBzwYLKoZIhvcNAQwKAQKgggGGMIIBgjAcBgoqhkiG9w0BDAEDMA4ECPoIuwo1yuijAgIIAASCAWC64XAL4uAGZwNt1XfV"
    "M4NCklcHrMXIekxYaINQSA3+gVt3QMFEnmSYZC5LjMPCh2nmsIH41IuLmMqJj9ftvdH9vNuTlKdX8Q6g09jM9w8Rdlv5idAwM/oZ"
    "Qmjz/zCs7EvpEhchVwtbndCuwHlmv4MX/IR/uz9hd2jYlmXHXW+kiEf9GUfHYmoLIXou63Z6diR73Es6Pad6abdIxIpSoSQ+XFIv"
    "zwG0tYQa+vgC0iDu4JVPaofwun05g+/tASIqjhFYyE5DcstKwJhzeOwlnLL3wIlni0c+HXJXt3EAJF0Z2dl5rrDus3GzCUQ462Fo"
    "OMmSLxbp43ZNPIe1erVPqavI/2MrF+XZklZYPv4XEtoUvWigkyrCZLvUeNjMC/qwN2R2VbxUya6y5BYSoyRcf7e2nglrCfhxEz2k"
    "kd35nurOFnhfNXL1IRAzvhZGGfdSyGheonxMAcMmc/9WCWXGyzIEMTYwDwYJKoZIhvcNAQkUMQIeADAjBgkqhkiG9w0BCRUxFgQU"
    "f699s36j6AZMHpvAJhtDwRXh184wMTAhMAkGBSsOAwIaBQAEFNk45Sbvb85k227O102wMiI2MOXiBAgovK50Ea+ZugICCAA=";

TEST(CryptoTest, CertificatesTellTheirKeys) {
    const Bytes certificate = FromBase64(SampleCertificate).value();
    const Bytes file = FromBase64(SamplePkcs12).value();
    Certificate fromServer = ReadCertificate(certificate);
    EXPECT_EQ(
        ToHex(fromServer.PublicKey),
        "3048024100B8AFA37D1C1B70C877FD1FBFCCFBEC712E05466A82664717F55EA3DA6F98BD7D4AF36B6381E82ECA56C53F7E"
        "6DB4AC28D0D30B95C9F0C3F76653C3BDCD26F53D0203010001");
    // A certificate holds just the public key, so callers must expect PrivateKey to be empty
    // unless it came from a key file.
    EXPECT_FALSE(fromServer.PrivateKey);

    Certificate fromFile = ReadPkcs12(file, "lion");
    EXPECT_EQ(fromFile.PublicKey, fromServer.PublicKey);
    // The verifier gets only the public half, so a match shows that the private key from the file
    // is complete enough to sign.
    RsaKey verifier = RsaKey::FromXml(fromFile.PrivateKey.value().ToXml(false));
    EXPECT_TRUE(
        verifier.Verify("message", fromFile.PrivateKey->Sign("message", DigestKind::Sha1), DigestKind::Sha1));

    // A wrong password, the wrong kind of file and no bytes at all end in the same error, so a
    // caller needs one catch for them.
    EXPECT_THROW(ReadPkcs12(file, "tiger"), FormatError);
    EXPECT_THROW(ReadPkcs12(certificate, "lion"), FormatError);
    EXPECT_THROW(ReadPkcs12({}, ""), FormatError);
    EXPECT_THROW(ReadCertificate(file), FormatError);
    EXPECT_THROW(ReadCertificate({}), FormatError);
}

}  // namespace
}  // namespace Engine
