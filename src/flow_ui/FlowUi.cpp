/*
 * Ties the screen flow and the widgets to the engine. One entry point adds the grayscale shader
 * and hands the component classes to the engine's type register; the other hangs handlers on the
 * engine's first scene, on the Android launch and on the script call that triggers flow actions.
 * The handlers look up the FlowManager when they run, not when they are installed, so the hooks
 * can be set before one exists.
 */
#include "flow_ui/FlowUi.h"

#include "core/analytics/launch/LaunchAndroidAction.h"
#include "engine/content/FirstScene.h"
#include "engine/objects/Types.h"
#include "engine/platform/Script.h"
#include "flow_ui/dialogs/DialogPromptView.h"
#include "flow_ui/dialogs/DialogView.h"
#include "flow_ui/dialogs/SystemDialogs.h"
#include "flow_ui/effects/ButtonEffects.h"
#include "flow_ui/flow/AnimatedLoadingScreen.h"
#include "flow_ui/flow/CloudSyncListener.h"
#include "flow_ui/flow/FlowInitializer.h"
#include "flow_ui/flow/FlowManager.h"
#include "flow_ui/flow/PopIn.h"
#include "flow_ui/flow/ScreenBufferLoadingScreen.h"
#include "flow_ui/layouts/LayoutFinalizer.h"
#include "flow_ui/layouts/ScreenLayouts.h"
#include "flow_ui/layouts/SplitLayoutGroup.h"
#include "flow_ui/layouts/TextWindow.h"
#include "flow_ui/navigation/NavigationLayout.h"
#include "flow_ui/navigation/SelectionMark.h"
#include "flow_ui/sections/VUIExpandableSection.h"
#include "flow_ui/styles/GrayscaleShader.h"
#include "flow_ui/widgets/GraphicFader.h"
#include "flow_ui/widgets/Stylers.h"
#include "flow_ui/widgets/VUIAutoScroller.h"
#include "flow_ui/widgets/VUIBackground.h"
#include "flow_ui/widgets/VUISlider.h"
#include "flow_ui/widgets/VUIToggleButton.h"
#include "flow_ui/widgets/VUIToggleGroup.h"
#include "flow_ui/widgets/VUIToggleSwitch.h"
#include "flow_ui/widgets/VUITouchBlocker.h"

namespace Vexly::FlowUi {

namespace {

// The classes are template arguments, so a class that is renamed or removed stops the build here.
// One that is missing from the lists compiles without complaint, so a new component for content
// has to be added by hand.
void RegisterFlow() {
    Engine::Types::Register<Flow::FlowManager, Flow::CloudSyncListener, Flow::View, Flow::ViewComponent,
                            Flow::PopIn>();
    Engine::Types::Register<Flow::LoadingScreen, Flow::AnimatedLoadingScreen,
                            Flow::ScreenBufferLoadingScreen>();
    Engine::Types::Register<Flow::Initialization::FlowSettings, Flow::Initialization::FlowInitializer,
                            Flow::Initialization::FlowPostInitializationAction>();
    Engine::Types::Register<Flow::Prompts::DialogPromptView, Flow::Prompts::DialogView,
                            Flow::Prompts::NativeListener>();
}

// Holds the widgets to the same rule as RegisterFlow: each class is named one by one, and a base
// class in the list does not bring in those derived from it.
void RegisterWidgets() {
    Engine::Types::Register<UI::VUIButton, UI::VUICanvas, UI::VUIEventSystem, UI::VUIImage, UI::VUIText,
                            UI::VUITextContent, UI::VUIToggleButton, UI::VUIToggleGroup, UI::VUIToggleSwitch,
                            UI::Utilities::CanvasElementEvents>();
    Engine::Types::Register<UI::VUIGrayscaleImage, UI::VUILayoutElement, UI::VUIMask, UI::VUIRectMask2D,
                            UI::VUIScrollRect, UI::VUISlider, UI::Utilities::Pooling::VUIImagePool,
                            UI::Utilities::Pooling::VUITextPool, UI::VUISliderHandle, UI::VUITouchBlocker,
                            UI::Utilities::SpriteSwapper, UI::VUIExpandableLayoutElement,
                            UI::VUIExpandableSection, UI::VUIExpandableSectionOverlay>();
    // The tvOS classes are registered on every platform, since no condition surrounds them here.
    Engine::Types::Register<
        UI::Layouts::LayoutFinalizer, UI::Layouts::SplitLayoutGroup, UI::Layouts::TextWindow,
        UI::Utilities::GridLayoutGroupScaler, UI::Utilities::OrientationSpecificScaler,
        UI::Utilities::SafeAreaPadding, UI::Utilities::GraphicFader, UI::VUIAutoScroller, UI::VUIBackground,
        UI::CanvasUI::VexlyUICanvasSetup, UI::tvOS::tvOSHighlightedColor, UI::tvOS::tvOSScrollBar>();
    Engine::Types::Register<UI::ButtonEffects::FlowButtonEffect, UI::ButtonEffects::SoundButtonEffect,
                            UI::ButtonEffects::TelemetryButtonEffect,
                            UI::Configurations::VexlyUIConfiguration>();
    Engine::Types::Register<UI::Styles::VUIStyle, UI::Styles::VUIStyleResource, UI::Styles::ButtonStyler,
                            UI::Styles::GraphicColorStyler, UI::Styles::TextFieldStyler>();
    Engine::Types::Register<UI::Navigation::AutoSelectCloseButton, UI::Navigation::AutoSelectScrollBar,
                            UI::Navigation::DialogNavigationLayout, UI::Navigation::InitializeFirstSelected,
                            UI::Navigation::NavigationGroup, UI::Navigation::ScrollInputModifier,
                            UI::Navigation::SelectionMark>();
}

}  // namespace

void RegisterFlowUiTypes() {
    // Comes ahead of the types, so that the shader is already there when the first widget class
    // becomes known.
    UI::Styles::AddGrayscaleShader();
    RegisterFlow();
    RegisterWidgets();
}

// Meant to run once: the two events gain a handler with each call, while Script::Go is a single
// slot whose former content is replaced.
void RegisterFlowUiHooks() {
    Engine::FirstScene::Loading.Add(UI::Initialization::VUIInitializer::OnApplicationLaunch);
    Initialization::Launch::Android::LaunchAndroidAction::Launched.Add([] {
        // Without a flow there is nothing to hold the dialog, so this launch leaves none behind.
        // The check has to come before GetInstance.
        if (Flow::FlowManager::IsInstanceNull()) return;
        // Each launch that finds a flow puts a new dialog in place of the former one. It is made
        // directly rather than by content, so it is not among the registered types.
        Flow::FlowManager::GetInstance().AppQuitConfirmationDialog =
            std::make_shared<Flow::Prompts::AppQuitConfirmationDialog>();
    });
    // Passes on the bare name of the action: a script can't give parameters this way, and does not
    // learn whether the action led anywhere. DialogBuilder::TriggerFlowAction offers both.
    Engine::Script::Go = [](const std::string& action) {
        Flow::FlowManager::GetInstance().TriggerAction(action);
    };
}

}  // namespace Vexly::FlowUi
