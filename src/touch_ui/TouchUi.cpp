/*
 * Registers the component and data types of the touch UI with the engine's type registry, in one
 * function and group by group: buttons, panels, layout, text, views, scrolling and dragging. The
 * clip shaders are added on the way. It keeps no state of its own, so a control that is to be
 * registered with the others has to be added to one of these lists.
 */
#include "touch_ui/TouchUi.h"

#include "engine/objects/Types.h"
#include "touch_ui/buttons/ActionUIButton.h"
#include "touch_ui/buttons/ToggleButtonGroup.h"
#include "touch_ui/buttons/UIButtonEffect.h"
#include "touch_ui/buttons/UIDirectionalButton.h"
#include "touch_ui/dragging/DraggableItemContainerManager.h"
#include "touch_ui/dragging/DroppedItem.h"
#include "touch_ui/dragging/TransformableController.h"
#include "touch_ui/layout/RepositionToResizeCam.h"
#include "touch_ui/layout/ScalableBox.h"
#include "touch_ui/layout/Scaling.h"
#include "touch_ui/panels/ToggleInternet.h"
#include "touch_ui/panels/UIPanel.h"
#include "touch_ui/panels/UISlider.h"
#include "touch_ui/scrolling/ScrollItemAssetManager.h"
#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/scrolling/ScrollTouchController.h"
#include "touch_ui/text/LocalizedFontText.h"
#include "touch_ui/text/LocalizedSprite.h"
#include "touch_ui/text/TextArea.h"
#include "touch_ui/views/Credits.h"
#include "touch_ui/views/ScrollableView.h"

namespace Vexly::TouchUi {

using namespace UI::Components;
using Engine::Types::Register;

void RegisterTouchUiTypes() {
    // UIButtonEffect is absent from the list: its press handlers are pure virtual, so no object of
    // just that class can exist. The two effects derived from it stand here instead.
    Register<UIButton, ActionUIButton, UIToggleButton, ToggleButtonGroup, UIDirectionalButton,
             UIButtonScaleEffect, UIButtonScaleAndOffsetEffect>();
    Register<UIPanel, UISlider, ToggleInternet>();
    Register<RepositionToResizeCam, ScalableBox, Scaling::ScaleToResolution, Scaling::ScaleByDeviceScreenSize,
             Scaling::ScaleToRatio>();
    Register<Text::BoundedText, Text::LocalizedText, Text::DataInfoTextView, LocalizedFontText,
             LocalizedSprite, Text::TextArea, Text::LocalizedTextArea>();
    Register<ScrollableView, Text::Credits>();
    ClipShaders::Add();
    using namespace UI::Scrollers;
    // A using-directive inside the body works from its own line to the end of the function, so the
    // names of UI::Scrollers don't reach the calls above.
    Register<ScrollData, ScrollDataItem, ScrollItemController, ScrollTouchController,
             ScrollItemAssetManager>();
    using namespace UI::Scrollers::Draggable;
    // Names of both scroller namespaces are visible here; one declared in both would have to be
    // qualified.
    Register<DraggableItemContainerManager, DraggableScrollDataItem, DraggableScrollItemController,
             DroppedItem, TransformableController>();
}

}  // namespace Vexly::TouchUi
