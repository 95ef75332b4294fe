/*
 * Builds the settings screen and keeps its rows up to date. On loading it adds the configuration's
 * custom buttons, hands the configuration to every ISettingsConfigurable below it, shows or hides
 * the sections and sets up navigation, in that order. Later updates arrive through
 * ConfigurationUpdated and repeat only the hand-over and the styling.
 */
#include "grownup/settings/SettingsView.h"

#include <fmt/format.h>

#include "flow_ui/navigation/NavigationLayout.h"
#include "grownup/settings/SettingsInitializer.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Settings::Views {

using Initialization::SettingsInitializer;

namespace {

void SetOtherCamerasEnabled(bool areEnabled) {
    if (!Cameras::CameraManager::IsInstanceNull())
        Cameras::CameraManager::GetInstance().SetAllCamerasEnabled(areEnabled, {"GUICamera"});
}

/// "Row02" asks for the place 2.
std::optional<int> FindPlace(const std::string& name) {
    // The two characters after the first three are the place: "Row125" gives 12, and "Row7" is too
    // short to have one.
    return name.size() < 5 ? std::nullopt : Extensions::Convert<int>(name.substr(3, 2));
}

}  // namespace

void SettingsView::Fields(Engine::FieldVisitor& f) {
    VUIView::Fields(f);
    f("_content", _content);
}

void SettingsView::OnViewLoaded(const Engine::TablePtr& parameters) {
    SettingsConfiguration* configuration = SettingsInitializer::GetConfiguration();
    // Buttons are added before the hand-over below, so that configurable parts inside them get the
    // configuration too.
    if (configuration && _content) {
        for (const auto& original : configuration->GetCustomButtons()) {
            if (original) AddCustomButton(*original);
        }
    }
    VUIView::OnViewLoaded(parameters);
    SettingsInitializer::ConfigurationUpdated.Add(this, &SettingsView::OnConfigurationUpdated);
    if (configuration) OnConfigurationUpdated(*configuration);
    UpdateEnabledSections();
    SetUpNavigation();
}

/// Without a place in its name the row comes second to last.
void SettingsView::AddCustomButton(const Engine::SceneObject& original) {
    Engine::SceneObject& row = Engine::Instantiate(original, _content.Get());
    row.GetTransform().SetLocalScale({1, 1, 1});
    const auto& rows = _content->GetChildren();
    int last = static_cast<int>(rows.size()) - 1;
    auto place = FindPlace(row.GetName());
    // Six rows with the new one make last 5: "Row02" goes to 2, "Row09" to 5, an unplaced row to
    // 4. A lone unplaced row would get -1, which the clamp lifts to 0.
    row.SetSiblingIndex(static_cast<std::size_t>(std::clamp(place.value_or(last - 1), 0, last)));
    if (!place) return;
    // Rows behind the new one moved down, so they are renamed after their index: the old "Row02"
    // becomes "Row03".
    for (std::size_t i = row.GetSiblingIndex() + 1; i < rows.size(); ++i)
        rows[i]->SetName(fmt::format("Row{:02}", i));
}

void SettingsView::SetUpNavigation() {
    using UI::Navigation::NavigationLayout;
    auto* layout = GetObject().GetBelow<NavigationLayout>();
    auto* events = layout ? layout->GetObject().Get<NavigationLayout::CanvasElementEvents>() : nullptr;
    if (events) layout->Initialize(*events);
}

void SettingsView::OnConfigurationUpdated(SettingsConfiguration& configuration) {
    for (auto* part : GetObject().GetAllBelow<ISettingsConfigurable>(Engine::Inactive::Included))
        part->SetConfiguration(configuration);
    // Sections may have made new buttons, which need the style, too.
    SetStyle(GetStyle());
}

void SettingsView::UpdateEnabledSections() {
    for (auto* section : GetObject().GetAllBelow<Sections::SettingsSection>(Engine::Inactive::Included))
        section->UpdateEnabledStatus();
}

void SettingsView::OnViewOpened() {
    VUIView::OnViewOpened();
    SetOtherCamerasEnabled(false);
}

void SettingsView::OnFocusGain() {
    VUIView::OnFocusGain();
    // SetConfiguration can hide a section but doesn't show it again, so the rows are checked
    // afresh here.
    UpdateEnabledSections();
}

void SettingsView::OnViewClosed() {
    VUIView::OnViewClosed();
    SetOtherCamerasEnabled(true);
}

}  // namespace Vexly::Settings::Views
