/*
 * Ties a view's input to its life in the flow and spreads a style over everything below it. Input
 * is switched on when the view opens or gains the focus, and off when it loses it. On loading, the
 * style from the parameters is applied first and the view's own after it.
 */
#include "flow_ui/dialogs/VUIView.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Flow {

using Engine::TablePtr;

void VUIView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("_style", _style);
    f("_canvas", _canvas);
    f("_eventSystem", _eventSystem);
}

void VUIView::OnCreated() {
    // Keeps the view's event system off until OnViewOpened or OnFocusGain switches it on.
    if (_eventSystem) _eventSystem->GetObject().SetActive(false);
    View::OnCreated();
}

void VUIView::SetUsable(bool isUsable) {
    if (_canvas) _canvas->SetIsTouchable(isUsable);
    if (_eventSystem) _eventSystem->GetObject().SetActive(isUsable);
}

void VUIView::OnViewLoaded(const TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    SetStyle(ParseStyleResource(GetParameter(FlowParameterKeys::Style)));
    // Comes second so that the view's own style wins. When there is none, SetStyle returns at once
    // and the style from the parameters stays.
    SetStyle(_style.Get());
}

void VUIView::OnViewOpened() {
    View::OnViewOpened();
    // Whoever waited for the view may have closed it already.
    if (!IsLeaving()) SetUsable(true);
}

void VUIView::OnFocusGain() {
    SetUsable(true);
    View::OnFocusGain();
}

void VUIView::OnFocusLost() {
    SetUsable(false);
    View::OnFocusLost();
}

void VUIView::SetStyle(VUIStyleResource* style) {
    if (!style) return;
    for (auto* stylable : GetObject().GetAllBelow<UI::Interfaces::IVUIStylable>(Engine::Inactive::Included)) {
        // The search can yield the view itself if a derived class takes styles; it is left out so
        // that it isn't handed its own style.
        if (dynamic_cast<VUIView*>(stylable) != this) stylable->SetStyle(style);
    }
}

VUIView::VUIStyleResource* VUIView::ParseStyleResource(const Engine::Value& value) {
    using UI::Styles::VUIStyle;
    if (const auto* style = value.As<Engine::Ref<VUIStyleResource>>(); style && *style) return style->Get();
    if (const auto* path = value.As<std::string>(); path && !path->empty()) {
        // A path that can't be loaded is logged and then treated like a missing one: the toolkit's
        // settings are asked next, and the default path comes last.
        if (auto* style = Engine::Resources::Load<VUIStyleResource>(*path)) return style;
        Debugging::Devevid::LogWarning("VUIView", "Failed to load VUIResource: \"" + *path + "\".");
    }
    VUIStyle* settings = VUIStyle::GetInstance();
    if (settings && settings->GetStyle()) return settings->GetStyle();
    return Engine::Resources::Load<VUIStyleResource>(DefaultStyleResourcePath);
}

}  // namespace Vexly::Flow
