/*
 * Brings registered canvas elements up to date in one pass and hooks the canvas into the frame.
 * Elements collect in one shared list until Run takes it, calls them stage by stage around the
 * layout of the marked canvases and tells them at the end that layout is complete. RegisterCanvas
 * has input handled in the Input phase and this pass run in the Layout phase.
 */
#include "engine/canvas/CanvasUpdates.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Try.h"
#include "engine/canvas/CanvasButton.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasImage.h"
#include "engine/canvas/CanvasMask.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/CanvasSlider.h"
#include "engine/canvas/CanvasText.h"
#include "engine/canvas/CanvasToggle.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UICanvas.h"
#include "engine/frame/FrameLoop.h"

namespace Engine {

namespace {

using Elements = std::vector<Ref<CanvasElement>>;

Elements& Registered() {
    static Elements registered;
    return registered;
}

template <class Call>
void ForEach(const Elements& elements, Call call) {
    for (const auto& element : elements) {
        // The list holds references that turn empty when an element is destroyed, perhaps by a
        // call earlier in the same pass.
        if (element) Try("An element of a canvas", [&] { call(*element); });
    }
}

}  // namespace

void CanvasUpdates::Register(CanvasElement& element) {
    if (std::ranges::find(Registered(), &element, &Ref<CanvasElement>::Get) == Registered().end())
        Registered().emplace_back(element);
}

void CanvasUpdates::Unregister(CanvasElement& element) {
    std::erase_if(Registered(), [&](const auto& other) { return !other || other == &element; });
}

void CanvasUpdates::Run() {
    static bool isRunning = false;
    if (std::exchange(isRunning, true)) return;
    // Taking the list leaves an empty one behind, so whoever registers during the pass is kept for
    // the next, and the loops below never walk a list that is changing.
    Elements elements = std::exchange(Registered(), {});
    auto rebuild = [&](CanvasStage stage) {
        ForEach(elements, [=](CanvasElement& element) { element.Rebuild(stage); });
    };
    rebuild(CanvasStage::BeforeLayout);
    Try("Laying out the canvases", UICanvas::LayOutMarked);
    rebuild(CanvasStage::Layout);
    rebuild(CanvasStage::AfterLayout);
    ForEach(elements, [](CanvasElement& element) { element.LayoutComplete(); });
    isRunning = false;
}

void RegisterCanvas() {
    static bool isDone = false;
    // A second call would add both frame steps again, so that they ran twice a frame.
    if (std::exchange(isDone, true)) return;
    Types::Register<AspectRatioFitter, CanvasButton, CanvasGroup, CanvasImage, CanvasMask, CanvasRectMask,
                    CanvasScaler, CanvasScrollbar, CanvasScrollView, CanvasSlider, CanvasText, CanvasToggle,
                    CanvasToggleGroup, ContentSizeFitter, EventSystem, GridLayoutGroup, HorizontalLayoutGroup,
                    InputModule, LayoutElement, Rectangle, Selectable, UICanvas, VerticalLayoutGroup>();
    FrameLoop::Add(FramePhase::Input, [] {
        if (EventSystem* events = EventSystem::GetCurrent()) events->Advance();
    });
    FrameLoop::Add(FramePhase::Layout, CanvasUpdates::Run);
}

}  // namespace Engine
