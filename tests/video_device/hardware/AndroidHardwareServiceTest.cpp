/*
 * Sets up a simulated device through global values for screen, sensors and permissions, then asks
 * an AndroidHardwareService for its parts by their interfaces. The parts read those values when
 * they are asked, so a display fetched once follows each later change of the screen. The
 * microphone also depends on the permissions service that the fixture shares with the hardware
 * service: a request goes in there, and the part appears once a frame has brought the answer.
 */
#include "video_device/hardware/AndroidHardwareService.h"

#include "core/services/HardwareParts.h"
#include "core/services/HardwareSensors.h"
#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundFiles.h"
#include "video_device/VideoDevice.h"
#include "video_device/permissions/PermissionsService.h"

namespace Vexly::Hardware {
namespace {

namespace DeviceInfo = Engine::DeviceInfo;
namespace Screen = Engine::Screen;

class HardwareTest : public Engine::WorldTest {
protected:
    HardwareTest() { VideoDevice::RegisterVideoDeviceTypes(); }
    // These values belong to the whole process, so a test that left them changed would alter the
    // ones that run after it.
    ~HardwareTest() override {
        DeviceInfo::GrantedPermissions.clear();
        DeviceInfo::RefusedPermissions.clear();
        Screen::Width = 1024;
        Screen::Height = 768;
        Screen::Dpi = 160;
        Screen::Covered = {};
        DeviceInfo::Acceleration = {0, -1, 0};
        DeviceInfo::Heading = 0;
    }

    std::shared_ptr<Permissions::Services::PermissionsService> Allowed =
        std::make_shared<Permissions::Services::PermissionsService>();
};

TEST_F(HardwareTest, DisplaysKnowTheirSizeAndDensity) {
    struct Case {
        int width, height;
        float dpi, densityScale, inches;
        bool isPortrait;
    };
    const AndroidHardwareService device(Allowed);
    const auto display = device.GetDevice<IDisplay>();
    // The size is the diagonal in whole pixels divided by the density: 1920 by 1080 gives 2202.9,
    // cut to 2202, and 2202 / 440 is about 5 inches. A density of 0 gives a size of 0 instead of a
    // division by zero, and a scale of 1. The scale can also be 0, as for 200 dpi, so it can't be
    // used as a divisor unchecked. A square screen isn't portrait.
    for (const Case& c : {Case{1920, 1080, 440, 3, 2202 / 440.0f, false},
                          {1080, 1920, 400, 3, 2202 / 400.0f, true},
                          {1024, 768, 326, 2, 1280 / 326.0f, false},
                          {1024, 768, 200, 0, 1280 / 200.0f, false},
                          {768, 768, 163, 1, 1086 / 163.0f, false},
                          {1024, 768, 0, 1, 0, false}}) {
        Screen::Width = c.width;
        Screen::Height = c.height;
        Screen::Dpi = c.dpi;
        EXPECT_EQ(display->GetDensityScale(), c.densityScale) << c.dpi;
        EXPECT_FLOAT_EQ(display->GetPhysicalSize(), c.inches) << c.dpi;
        EXPECT_EQ(display->IsPortrait(), c.isPortrait) << c.dpi;
    }
}

TEST_F(HardwareTest, NotchesAreMeasuredWhereTheyAre) {
    const AndroidHardwareService device(Allowed);
    const auto display = device.GetDevice<IDisplay>();
    Screen::Width = 2000;
    Screen::Height = 1000;
    Screen::Covered = {90, 10, 20, 0};
    // The covered values are added in pairs: 90 + 20 is the width of 110, and 10 + 0 the height of
    // 10. In landscape the notch starts at 90 and lies at half the height, 1000 / 2 = 500. In
    // portrait it lies at half the width, again 500, and starts at 10.
    EXPECT_EQ(display->GetCutouts().at(0), (Engine::Rect{90, 500, 110, 10}));
    std::swap(Screen::Width, Screen::Height);
    EXPECT_EQ(display->GetCutouts().at(0), (Engine::Rect{500, 10, 110, 10}));
}

TEST_F(HardwareTest, MicrophonesAppearWhenThePlayerAllowsThem) {
    Engine::TemporaryFolder folder;
    Engine::WriteWavFile(folder / "Voice.wav", Engine::AudioClip("Voice", 100, 1, 44100));
    // The sound comes from this file, so the test doesn't depend on recording hardware.
    Engine::Microphone::UseFile(folder / "Voice.wav");
    const AndroidHardwareService device(Allowed);
    for (bool isRefused : {true, false}) {
        DeviceInfo::RefusedPermissions.clear();
        if (isRefused) DeviceInfo::RefusedPermissions.insert("android.permission.RECORD_AUDIO");
        Allowed->Request(Allowed->GetMicrophone());
        // The answer to a request takes a frame, so there is no microphone yet, whichever way it
        // turns out.
        EXPECT_FALSE(device.GetDevice<IMicrophone>());
        Play(1);
        EXPECT_EQ(device.GetDevice<IMicrophone>() == nullptr, isRefused);
    }
    // An index past the last part gives null, but a negative one is an error of the caller.
    EXPECT_FALSE(device.GetDevice<IMicrophone>(1));
    EXPECT_THROW(device.GetDevice<IMicrophone>(-1), Engine::ArgumentError);
}

TEST_F(HardwareTest, SensorsTellHowTheDeviceIsHeld) {
    const AndroidHardwareService device(Allowed);
    DeviceInfo::Acceleration = {0, -1.5f, 0};
    DeviceInfo::Heading = 90;
    const auto gyroscope = device.GetDevice<IGyroscope>();
    // The measured acceleration is split in two: gravity keeps its direction with a length of 1,
    // and the rest, -1.5 + 1 = -0.5, is the user's. The accelerometer below reports the undivided
    // -1.5.
    EXPECT_EQ(gyroscope->GetGravity(), Engine::Vector3(0, -1, 0));
    EXPECT_EQ(gyroscope->GetUserAcceleration(), Engine::Vector3(0, -0.5f, 0));
    EXPECT_EQ(device.GetDevice<IAccelerometer>()->GetEvent(0).Acceleration.y, -1.5f);
    const Engine::Vector3 north = device.GetDevice<ICompass>()->GetRawVector();
    EXPECT_LT(Engine::Distance(north, {-1, 0, 0}), 1e-5f) << "left of who looks to the east";
    // A kind of part that the device doesn't offer gives null rather than an exception, so callers
    // have to check.
    EXPECT_FALSE(device.GetDevice<ICpu>());
}

TEST_F(HardwareTest, MemoryIsNeverNegative) {
    AndroidHardwareService device(Allowed);
    EXPECT_EQ(device.GetSystemMemorySize(), DeviceInfo::MemoryMegabytes);
    device.SetSystemMemorySize(-5);
    EXPECT_EQ(device.GetSystemMemorySize(), 0);
}

TEST_F(HardwareTest, ItIsNothingWithoutPermissions) {
    EXPECT_THROW(AndroidHardwareService(nullptr), Engine::ArgumentNullError);
}

}  // namespace
}  // namespace Vexly::Hardware
