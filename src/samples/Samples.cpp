#include "samples/BookSample.h"
#include "samples/CanvasSample.h"
#include "samples/DeviceSample.h"
#include "samples/GateSample.h"
#include "samples/LocalesSample.h"
#include "samples/MovingSample.h"
#include "samples/PacksSample.h"
#include "samples/PaintingSample.h"
#include "samples/SampleScreens.h"
#include "samples/ScrollSample.h"
#include "samples/SoundSample.h"

namespace {

bool Register() {
    BookSample::Register();
    CanvasSample::Register();
    DeviceSample::Register();
    GateSample::Register();
    LocalesSample::Register();
    MovingSample::Register();
    PacksSample::Register();
    PaintingSample::Register();
    SampleScreens::Register();
    ScrollSample::Register();
    SoundSample::Register();
    return true;
}

/// The program is the game's own and doesn't know them, so they join its classes before it starts.
[[maybe_unused]] const bool AreRegistered = Register();

}  // namespace
