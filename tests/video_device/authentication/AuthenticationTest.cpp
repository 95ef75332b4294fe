/*
 * Checks the signed file that authenticates a device: how it is written, when it is accepted and
 * how the service reports it. The fixture signs a file with a key of its own in a temporary
 * folder, and can sign again as somebody else or alter the text. Most tests ask VerifyFile through
 * IsAccepted; the last one goes through settings, initializer and registered service instead.
 */
#include "video_device/authentication/AuthenticationInitializer.h"

#include "core/services/CoreServices.h"
#include "core/services/IAuthenticationService.h"
#include "engine/crypto/SelfSigned.h"
#include "engine/device/DeviceInfo.h"
#include "engine/xml/Xml.h"
#include "video_device/DeviceFixture.h"
#include "video_device/authentication/AndroidAuthenticationService.h"

namespace Vexly::Authentication {
namespace {

namespace Files = Engine::Files;
using Android::AndroidAuthenticationService;
using Services::IAuthenticationService;

/// A device with a file that the maker has signed.
class AuthenticationTest : public VideoDevice::DeviceTest {
protected:
    // Maker and File are initialized before this body runs, and File lies in the base class's
    // folder, so signing can begin here.
    AuthenticationTest() { SignAs(Maker); }
    ~AuthenticationTest() override {
        // Both settings are shared by the whole program and would otherwise reach into the next
        // test.
        Engine::DeviceInfo::IsTestDevice = false;
        Core::CoreServices::Set<IAuthenticationService>(nullptr);
    }

    // CreateFile signs with the credentials written just before it, so the order counts. Another
    // call replaces both the key and the file.
    void SignAs(const Engine::SelfSigned& signer,
                std::string_view payload = AndroidAuthenticationService::Payload) {
        Folder.Write("Credentials/vexly.p12", signer.ToPkcs12("lion"));
        AndroidAuthenticationService::CreateFile(File, payload, "lion");
    }
    /// The public half alone.
    static std::string KeyOf(const Engine::SelfSigned& owner) {
        return Engine::ReadPkcs12(owner.ToPkcs12("lion"), "lion").PrivateKey->ToXml(false);
    }
    // Gives the modulus as it is written in the XML, so that Alter can find the same text in the
    // file.
    static std::string ModulusOf(const std::string& key) {
        return Engine::XmlElement::Parse(key).GetChild("Modulus").GetText();
    }
    // The payload asked for is fixed, so a file signed over another text is refused even with the
    // right key.
    bool IsAccepted(const std::string& trustedKey) {
        return AndroidAuthenticationService::VerifyFile(File, AndroidAuthenticationService::Payload,
                                                        trustedKey);
    }
    /// Puts one text into the file in another's place.
    void Alter(const std::string& from, const std::string& to) {
        std::string text = Files::ReadText(File);
        // Changes the first occurrence only. If the text isn't there, replace throws
        // std::out_of_range, so no test goes on with an unaltered file.
        Files::Replace(File, text.replace(text.find(from), from.size(), to));
    }

    Engine::SelfSigned Maker;
    const Engine::Path File = Folder / "home/files/vexly.xml";
};

TEST_F(AuthenticationTest, OnlyWhatTheMakerSignedIsAccepted) {
    const std::string key = KeyOf(Maker);
    EXPECT_TRUE(IsAccepted(key));
    EXPECT_FALSE(IsAccepted(""));

    SignAs(Maker, "Another text");
    EXPECT_FALSE(IsAccepted(key));
    Engine::SelfSigned stranger;
    SignAs(stranger);
    EXPECT_FALSE(IsAccepted(key));
    // The file now names the maker's modulus, but the signature is still the stranger's, so the
    // two don't belong together.
    Alter(ModulusOf(KeyOf(stranger)), ModulusOf(key));
    EXPECT_FALSE(IsAccepted(key));
    // A missing file is refused like a wrong one, without an exception.
    Files::Delete(File);
    EXPECT_FALSE(IsAccepted(key));
}

TEST_F(AuthenticationTest, AFileWithoutASignatureIsRefusedAndADamagedOneAnError) {
    const std::string key = KeyOf(Maker);
    // The added mark makes the signature unreadable. The next change builds on it and renames the
    // opening tag alone, so the closing tag no longer matches and the XML itself is broken.
    Alter("<Signature>", "<Signature>!");
    EXPECT_THROW(IsAccepted(key), Engine::FormatError);
    Alter("<Signature>!", "<Other>");
    EXPECT_THROW(IsAccepted(key), Engine::FormatError);
    // The key's own XML is well formed but has no signature, which counts as a refusal and not as
    // an error.
    Files::Replace(File, key);
    EXPECT_FALSE(IsAccepted(key));
}

TEST_F(AuthenticationTest, NothingIsSignedWithoutTheMakersKey) {
    // The constructor has already made the file, so it is removed to let the last check show
    // whether CreateFile wrote one. A wrong password throws, while missing credentials write
    // nothing and raise no error.
    Files::Delete(File);
    EXPECT_THROW(AndroidAuthenticationService::CreateFile(File, "text", "tiger"), Engine::FormatError);
    Files::Delete(Folder / "Credentials/vexly.p12");
    AndroidAuthenticationService::CreateFile(File, "text", "lion");
    EXPECT_FALSE(Files::Exists(File));
}

TEST_F(AuthenticationTest, ASignedDeviceIsInternalOnceThePluginAgrees) {
    // Comes before Initialize, so that the key is in the settings when the service is set up.
    WriteSettings("AuthenticationSettings", R"("_trustedKey": ")" + KeyOf(Maker) + "\"");
    Engine::DeviceInfo::IsTestDevice = true;
    Engine::CreateAsset<Initialization::AuthenticationInitializer>().Initialize();
    auto service = Core::CoreServices::Get<IAuthenticationService>();
    ASSERT_TRUE(service);
    int updates = 0;
    // Added before the first frame, after which the service counts as authenticated. The later
    // Refresh changes nothing, so Updated is raised once in all.
    service->Updated.Add([&](IAuthenticationService&) { ++updates; });
    EXPECT_FALSE(service->IsAuthenticated());
    Play(1);
    EXPECT_TRUE(service->IsAuthenticated());
    service->Refresh();
    Play(1);
    EXPECT_EQ(updates, 1);
}

}  // namespace
}  // namespace Vexly::Authentication
