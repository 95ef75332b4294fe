/*
 * Shows advertising messages as coloured lines in a scrolling window. Messages are held in a
 * shared list, and RefreshConsole creates a line from the template for those that have none yet,
 * then scrolls down. It needs the window's instance, which OnCreated sets. The toggles show or
 * hide existing lines without touching the list.
 */
#include "ads/debugging/AdvertisementConsole.h"

#include "core/debugging/Devevid.h"
#include "engine/canvas/CanvasText.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/objects/Fields.h"

namespace Vexly::Advertising::Debugging {

using Engine::CanvasToggle;
using Engine::Color;

void AdvertisementConsole::Fields(Engine::FieldVisitor& f) {
    f("m_GridTemplate", m_GridTemplate);
    f("m_GridParent", m_GridParent);
    f("m_ConsoleScrollRect", m_ConsoleScrollRect);
    f("m_ClearButton", m_ClearButton);
    f("m_Toggles", m_Toggles);
    f.Accept("m_ToggleButton");
}

void AdvertisementConsole::OnCreated() {
    GUIWindow::OnCreated();
    // Has to be set before the refresh below, which does nothing without an instance.
    s_instance = this;
    for (const auto& toggle : m_Toggles)
        toggle->ValueChanged.Add([this, toggle](bool) { Filter(*toggle); }, this);
    if (m_ClearButton) m_ClearButton->Clicked.Add(ClearConsole, this);
    RefreshConsole();
}

void AdvertisementConsole::OnDrawGui() {
    if (m_ShowGUIConsole) GUIWindow::OnDrawGui();
}

void AdvertisementConsole::LogMessage(eLevel level, const std::string& log) {
    // While drawing is off a message is dropped, not kept for later.
    if (!m_DrawConsole) return;
    s_contents.push_back({log, level, {}});
    RefreshConsole();
}

void AdvertisementConsole::RefreshConsole() {
    if (!s_instance || !s_instance->m_ConsoleScrollRect) return;
    constexpr std::size_t mostLines = 200;
    // The message that brings the list to 201 clears everything, itself included.
    if (s_contents.size() > mostLines) return ClearConsole();
    for (AdvertisementEvent& event : s_contents) {
        if (!event.logObject) s_instance->AddLine(event);
    }
    ScrollToBottom();
}

void AdvertisementConsole::AddLine(AdvertisementEvent& event) const {
    // Indexed by the level's number: green for 0, white for 1, yellow for 2 and red for 3. The
    // order must follow the enum.
    constexpr Color colors[] = {{0, 1, 0, 1}, {1, 1, 1, 1}, {1, 0.92f, 0.016f, 1}, {1, 0, 0, 1}};
    using Engine::CanvasText;
    // Returning here leaves logObject empty, so the next refresh tries this message again.
    if (!m_GridTemplate || !m_GridTemplate->GetBelow<CanvasText>(Engine::Inactive::Included))
        return Vexly::Debugging::Devevid::LogError("AdvertisementConsole",
                                                   "Problem instantiating console logs");
    event.logObject = Engine::Instantiate(*m_GridTemplate, m_GridParent.Get());
    auto* text = event.logObject->GetBelow<CanvasText>(Engine::Inactive::Included);
    text->SetText(event.log);
    text->SetColor(colors[static_cast<int>(event.level)]);
    // The template may be inactive, and its copy would then stay hidden without this.
    event.logObject->SetActive(true);
}

void AdvertisementConsole::ClearConsole() {
    for (const AdvertisementEvent& event : s_contents) {
        if (event.logObject) Engine::Destroy(*event.logObject);
    }
    // Must come before the refresh: RefreshConsole calls back into this method while the list is
    // too long, and the empty list ends that.
    s_contents.clear();
    RefreshConsole();
}

void AdvertisementConsole::Filter(const CanvasToggle& toggle) const {
    for (const AdvertisementEvent& event : s_contents) {
        // Only the toggle that changed counts. Switched on, it shows its own level and hides the
        // others, with "All" matching each level; switched off, it hides all existing lines.
        bool isMeant = toggle.GetName() == "All" || toggle.GetName() == Engine::NameOf(event.level);
        if (event.logObject) event.logObject->SetActive(isMeant && toggle.IsOn());
    }
    RefreshConsole();
}

void AdvertisementConsole::ScrollToBottom() {
    if (!s_instance || !s_instance->m_ConsoleScrollRect) return;
    // Updates the canvas before moving, so that new lines count towards the content's height, and
    // again afterwards to apply the new position.
    Engine::CanvasUpdates::Run();
    s_instance->m_ConsoleScrollRect->SetVerticalNormalizedPosition(0);
    Engine::CanvasUpdates::Run();
}

}  // namespace Vexly::Advertising::Debugging
