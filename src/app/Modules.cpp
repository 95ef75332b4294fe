#include "app/Modules.h"

#include "app/Gallery.h"
#include "app/LocalesSample.h"
#include "app/MovingSample.h"
#include "app/PaintingSample.h"
#include "app/SampleScreens.h"
#include "app/SoundSample.h"
#include "app/TouchSample.h"
#include "core/Core.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "localisation_audio/LocalisationAudio.h"
#include "toolkit/Toolkit.h"
#include "touch_ui/TouchUi.h"

void RegisterModules() {
    Engine::RegisterEngineModules();
    Vexly::Core::RegisterCoreTypes();
    Vexly::Core::RegisterCoreHooks();
    Vexly::Toolkit::RegisterToolkitTypes();
    Vexly::LocalisationAudio::RegisterLocalisationAudioTypes();
    Vexly::LocalisationAudio::RegisterLocalisationAudioHooks();
    Vexly::FlowUi::RegisterFlowUiTypes();
    Vexly::TouchUi::RegisterTouchUiTypes();
    Gallery::Register();
    LocalesSample::Register();
    MovingSample::Register();
    PaintingSample::Register();
    TouchSample::Register();
    SampleScreens::Register();
    SoundSample::Register();
}
