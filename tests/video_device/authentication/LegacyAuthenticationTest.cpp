/*
 * Checks when a device counts as internal: by its name, by a file in its external folder, or once
 * the service has met a host with the expected public key. The second test runs a TLS server of
 * its own and writes its address and key into the settings before it refreshes the service. It
 * counts two events on the way, one for finished requests and one for a changed result.
 */
#include "engine/crypto/Certificate.h"
#include "engine/culture/Unicode.h"
#include "engine/device/DeviceInfo.h"
#include "engine/network/LocalTlsServer.h"
#include "video_device/DeviceFixture.h"
#include "video_device/authentication/legacy/AuthenticationService.h"
#include "video_device/authentication/legacy/Device.h"

namespace Vexly::Authentication::Legacy {
namespace {

namespace DeviceInfo = Engine::DeviceInfo;

class LegacyAuthenticationTest : public VideoDevice::DeviceTest {
protected:
    ~LegacyAuthenticationTest() override {
        DeviceInfo::Name = "desktop";
        DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    }
};

TEST_F(LegacyAuthenticationTest, TheMakersDevicesHaveItsNameOrItsFile) {
    AndroidDevice device;
    EXPECT_FALSE(device.IsInternal());
    DeviceInfo::Name = "The 3rd VEXLY tablet";
    EXPECT_EQ(device.ToString(),
              R"(AndroidDevice (Name="The 3rd VEXLY tablet", IsInternal=True, InternalFile=False))");
    DeviceInfo::Name = "desktop";
    // The name is an ordinary one again, so only the presence of this file can make the device
    // internal.
    Folder.Write("home/external/.Vexly/InternalDevice.json", "{}");
    EXPECT_TRUE(device.IsInternal());
    EXPECT_THROW(Device::SetInternal(true), Engine::InvalidOperationError);
}

TEST_F(LegacyAuthenticationTest, ADeviceIsInternalOnceItSawTheMakersNetwork) {
    Engine::SelfSigned maker;
    Engine::LocalTlsServer server(maker);
    std::string key = Engine::ToHex(Engine::ReadPkcs12(maker.ToPkcs12("lion"), "lion").PublicKey);
    // Two hex digits stand for one byte, so this is a public key of 140 bytes.
    EXPECT_EQ(key.size(), 280u);
    Services::AuthenticationService service;
    int updates = 0;
    int answers = 0;
    service.Updated.Add([&](auto&) { ++updates; });
    Device::FileRequestComplete.Add([&] { ++answers; }, &service);
    /// Twice at once, which has to be one request.
    auto refresh = [&](const std::string& expectedKey) {
        WriteSettings("AuthenticationSettings", R"("_internalHost": ")" + server.GetHost() +
                                                    R"(", "_internalHostKey": ")" + expectedKey + "\"");
        // Taken before both calls, so the wait ends with the first new answer. Two rounds of two
        // calls leave the count at 2, not 4.
        int before = answers;
        service.Refresh();
        service.Refresh();
        EXPECT_TRUE(Engine::PlayUntil([&] { return answers > before; }));
        return service.IsAuthenticated();
    };
    EXPECT_FALSE(refresh(""));
    // The key is compared with regard to case, so the same digits in small letters don't match.
    EXPECT_FALSE(refresh(Engine::Unicode::ToLower(key)));
    EXPECT_EQ(std::pair(updates, answers), std::pair(0, 2));

    // On a carrier's network the answer comes within the call itself, without a frame being
    // played, and changes no result.
    DeviceInfo::SetNetwork(Engine::NetworkState::Carrier);
    service.Refresh();
    EXPECT_EQ(answers, 3);
    DeviceInfo::SetNetwork(Engine::NetworkState::Lan);

    EXPECT_TRUE(refresh(key));
    EXPECT_EQ(std::pair(updates, answers), std::pair(1, 4));
}

}  // namespace
}  // namespace Vexly::Authentication::Legacy
