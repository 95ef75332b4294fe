/*
 * Makes the components of the samples below known to the type registry. Each sample lists its own
 * types in its Register, so a new component changes only its sample, while a new sample to be
 * registered here needs its header and a call.
 */
#include "app/samples/Samples.h"

#include "app/samples/BookSample.h"
#include "app/samples/CanvasSample.h"
#include "app/samples/DeviceSample.h"
#include "app/samples/GateSample.h"
#include "app/samples/LocalesSample.h"
#include "app/samples/MovingSample.h"
#include "app/samples/PacksSample.h"
#include "app/samples/PaintingSample.h"
#include "app/samples/SampleScreens.h"
#include "app/samples/ScrollSample.h"
#include "app/samples/SoundSample.h"

void Samples::Register() {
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
}
