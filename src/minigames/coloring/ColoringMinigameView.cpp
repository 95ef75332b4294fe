/*
 * Runs the colouring game from loading the scene to the finished picture. LoadAssets prepares
 * tools, paper and a first brush, but keeps the canvases disabled until OnViewStarted. From then
 * on the canvases report touches through OnNotify; the end of a stroke measures how many groups
 * have been touched and may bring up the next button. Flags about what the child has done so far
 * choose the spoken prompts, and painting or picking a crayon restarts the hint timer. Pressing
 * the button fills the groups, puts the crayon away and hands over to the base class.
 */
#include "minigames/coloring/ColoringMinigameView.h"

#include <fmt/format.h>

#include "core/configurations/ConfigurationManager.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "game/animals/Telemetry.h"
#include "game/menu/GenericFunctions.h"
#include "game/narrator/VOData.h"
#include "game/sequence/GameAssetLoader.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponentState;

namespace {

/// By this text the paint on the canvases tells its colour.
std::string GetColorString(Color color) {
    // Half-strength channels read as RGBA(0.5, 0.5, 0.5, 0.5). ColoringCanvasGroup parses such
    // text back into a colour with Colors::Parse, so a change of format must suit that parser as
    // well.
    return fmt::format("RGBA({}, {}, {}, {})", color.r, color.g, color.b, color.a);
}

}  // namespace

void ColoringMinigameView::Fields(FieldVisitor& f) {
    CustomMinigameView::Fields(f);
    f("m_ColoringCanvasConstructor", m_ColoringCanvasConstructor);
    f("m_NextButton", m_NextButton);
    f("m_CrayonOutSound", m_CrayonOutSound);
    f("m_RevealNextButton", m_RevealNextButton);
    f.Operation("OnNextButtonClicked", this, &ColoringMinigameView::OnNextButtonClicked);
}

void ColoringMinigameView::OnFirstFrame() {
    // Read ahead of the base class's first frame, so that the ratio is settled before anything
    // which that starts.
    m_CompletionRatio = Configurations::ConfigurationManager::GetInstance().GetFloatValue(
        CONFIG_KEY_COMPLETION_FILL_RATIO, DEFAULT_COMPLETION_FILL_RATIO);
    CustomMinigameView::OnFirstFrame();
}

// The scene.

void ColoringMinigameView::LoadAssets() {
    CustomMinigameView::LoadAssets();
    auto* setup = GetSceneSetup<ColoringMinigameSceneSetup>();
    auto* animal = dynamic_cast<ColoringAnimal*>(GetMinigameAnimal());
    if (!setup || !animal)
        return Debugging::Devevid::LogError("ColoringMinigameView",
                                            GetName() + ": there is nothing to colour");
    m_CrayonTool = LoadTool<CrayonTool>("CrayonTool", setup->GetToolAnchor());
    m_CrayonTray = LoadTool<CrayonTray>("CrayonTray", setup->GetTrayAnchor());
    // The constructor's canvases are asked for after this call, both to observe them here and to
    // give them their brush below.
    m_ColoringCanvasConstructor->Initialize(*animal);
    for (const auto& canvas : m_ColoringCanvasConstructor->GetCanvases()) canvas->RegisterObserver(*this);
    m_NextButton->RegisterObserver(*this);
    if (!m_CrayonTool || !m_CrayonTray) return;
    FillTray(*animal);
    // A colour selected while the tray was being filled made no sound; from here on a pick plays
    // the crayon's sound.
    m_IsInitialColorButton = false;
    // Whoever paints before picking a crayon sees it, too.
    if (const CrayonColor* first = m_CrayonTray->GetFirstColor()) {
        m_CrayonTool->SetColor(first);
        SetBrush(*first);
    }
    // Comes last because SetToolColor, if the tray has already called it, enables the canvases.
    // OnViewStarted opens them again.
    EnableCanvases(false);
    m_CrayonTool->MoveOffscreen();
}

void ColoringMinigameView::OnViewStarted() {
    CustomMinigameView::OnViewStarted();
    // Without both tools there is nothing to wake up, and a finished game must not become
    // paintable again.
    if (m_IsCompleted || !m_CrayonTool || !m_CrayonTray) return;
    m_CrayonTray->RegisterButtons();
    m_CrayonTool->SetToolEnabled(true);
    EnableCanvases(true);
}

template <class T>
T* ColoringMinigameView::LoadTool(const std::string& name, SceneObject* anchor) const {
    // A tool that can't be loaded is passed on as null, which is why LoadAssets checks both before
    // using them.
    T* tool = GameAssetLoader::LoadAsset<T>(name, ColoringCanvasConstructor::TEMPLATES_PATH);
    if (tool) tool->GetObject().SetParent(anchor, KeepPlace::Local);
    return tool;
}

void ColoringMinigameView::FillTray(const ColoringAnimal& animal) {
    // Subscribed before the tray receives its data, so that a selection made during filling is
    // heard, too.
    m_CrayonTray->OnColorSelected.AddOnce(this, &ColoringMinigameView::SetToolColor);
    if (!animal.GetScrollData()) return;
    // The tray works with an instance of its own, placed under this view, and the animal's scroll
    // data stays as it is.
    auto& data = Instantiate(*animal.GetScrollData());
    data.GetObject().SetParent(&GetObject(), KeepPlace::Local);
    m_CrayonTray->SetScrollData(data);
}

// Painting.

void ColoringMinigameView::SetBrush(const CrayonColor& color) {
    // Colour and id have to change together: the first is what is painted, the second is how the
    // paint is counted when the most used colour is sought.
    for (const auto& canvas : m_ColoringCanvasConstructor->GetCanvases()) {
        canvas->SetBrushColor(color.m_BrushColor);
        canvas->PointID = GetColorString(color.m_BrushColor);
    }
}

void ColoringMinigameView::SetToolColor(const CrayonColor* color) {
    if (m_IsCompleted || !color) return;
    auto* audio = Audio::AudioManager::GetInstance();
    if (!m_IsInitialColorButton && audio) audio->PlaySFX(m_CrayonOutSound);
    Transform& tool = m_CrayonTool->GetVisual();
    const Vector3 button = m_CrayonTray->GetCurrentButtonSelected()->GetTransform().GetPosition();
    // A button at y 100 puts the crayon at 50. One at -120 would put it at -170, so it is held at
    // -150.
    tool.SetPosition({m_CrayonTray->GetCrayonToolAnchor()->GetPosition().x,
                      std::max(button.y - Y_OFFSET, LOWEST_TOOL_Y), tool.GetPosition().z});
    // HintDone switches canvases and tool off, so a pick has to switch them on again.
    EnableCanvases(true);
    StopHintTimer(false);
    m_CrayonTool->SetToolEnabled(true);
    // A pick counts as a change only after something has been painted; choosing the very first
    // crayon leaves the flag as it was.
    m_HasChangedColor |= m_HasPainted;
    SetBrush(*color);
    m_CrayonTool->SetColor(color);
    ResetHintTimer();
}

void ColoringMinigameView::EnableCanvases(bool areEnabled) {
    for (const auto& group : m_ColoringCanvasConstructor->GetGroupedCanvas())
        group->SetGroupEnabled(areEnabled);
}

void ColoringMinigameView::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    CustomMinigameView::OnNotify(subject, args);
    if (dynamic_cast<ColoringAnimalCanvas*>(&subject)) {
        // Canvases may send other values as well; without a touch state in the arguments nothing
        // happens.
        if (auto state = args.As<TouchableComponentState>()) OnCanvasTouched(*state);
    } else if (m_NextButton && m_NextButton->IsFired(subject, args)) {
        OnNextButtonClicked();
    }
}

void ColoringMinigameView::OnCanvasTouched(TouchableComponentState state) {
    if (state == TouchableComponentState::TouchBegan) {
        NoteColorUsed();
        m_HasPainted = true;
    }
    // A moving finger still counts as touching, so the flag drops only at the end of the stroke.
    m_IsCanvasBeingTouched = state != TouchableComponentState::TouchEnded;
    if (!m_IsCanvasBeingTouched) OnStrokeEnded();
    ResetHintTimer();
}

void ColoringMinigameView::OnStrokeEnded() {
    const float touched = GetShareOfTouchedGroups();
    // It may have begun beside the animal.
    m_HasPainted |= touched > 0;
    // At the default ratio of 0.5, 4 touched groups out of 8 are enough. What counts is whether a
    // group was touched, not how much of it is covered.
    if (touched >= m_CompletionRatio)
        m_RevealNextButton->ShowNextButton(true, [this] { OnNextButtonShowDone(); });
}

void ColoringMinigameView::NoteColorUsed() {
    if (!m_CrayonTool || !m_CrayonTool->GetColor()) return;
    const std::string name = EnumToAssetName(NameOf(m_CrayonTool->GetColor()->m_ColorId));
    // Each name enters the list once, so returning to an earlier crayon neither repeats nor moves
    // it.
    if (std::ranges::count(m_ColorsUsed, name) == 0) m_ColorsUsed.push_back(name);
}

float ColoringMinigameView::GetShareOfTouchedGroups() const {
    const auto& groups = m_ColoringCanvasConstructor->GetGroupedCanvas();
    const auto touched = std::ranges::count_if(
        groups, &ColoringCanvasGroup::IsGroupCanvasTouched,
        [](const auto& group) -> const auto& { return *group; });
    // With no groups the share is 0, which avoids a division by zero.
    return groups.empty() ? 0 : static_cast<float>(touched) / static_cast<float>(groups.size());
}

// Help.

/// At first the game's own prompt, then a proposal to try another crayon, then silence until there is a
/// button to press.
bool ColoringMinigameView::PlayPromptVO(const std::string& promptVOKey) {
    // The stages are tested in order: before any painting the usual prompt plays, then the
    // proposal to change crayons, and the last one needs both the shown button and a lifted
    // finger.
    if (!m_HasPainted && !m_IsCanvasBeingTouched) return CustomMinigameView::PlayPromptVO(promptVOKey);
    if (!m_HasChangedColor) return CustomMinigameView::PlayPromptVO(CHANGE_COLOR_KEY);
    if (!m_IsRevealButtonDone || m_IsCanvasBeingTouched) return false;
    return CustomMinigameView::PlayPromptVO(HINT_DONE_VO_KEY);
}

void ColoringMinigameView::OnNextButtonShowDone() {
    // The shown button ends the proposals to change crayons, even for a child who has used a
    // single one. Both flags must be set before the prompt is chosen.
    m_HasChangedColor = true;
    m_IsRevealButtonDone = true;
    PlayPromptVO();
}

std::vector<ColoringAnimalCanvas*> ColoringMinigameView::GetIncompleteCanvases() const {
    std::vector<ColoringAnimalCanvas*> incomplete;
    for (const auto& canvas : m_ColoringCanvasConstructor->GetCanvases()) {
        // A canvas counts as incomplete until its group is touched, so one stroke settles all
        // parts of that group. Canvases without a group are left out.
        if (canvas->Group && !canvas->Group->IsGroupCanvasTouched()) incomplete.push_back(canvas.Get());
    }
    return incomplete;
}

void ColoringMinigameView::OnHintTimerDone() {
    // Once every group has been touched there is nothing to point at, and the timer isn't
    // restarted here.
    if (GetIncompleteCanvases().empty() || !m_CrayonTray) return;
    m_CrayonTray->ChooseRandomTrayItem();
    m_HintCanvasCount = 0;
    ShowHintOnIncompleteCanvas();
}

void ColoringMinigameView::ShowHintOnIncompleteCanvas() {
    const auto incomplete = GetIncompleteCanvases();
    if (incomplete.empty()) return;
    if (m_HintCanvasCount >= NB_OF_CANVAS_FOR_HINT) return HintDone();
    ScribbleOnTargetHint* hint = m_CrayonTool ? m_CrayonTool->GetInactivityHint() : nullptr;
    if (!hint) return;
    // The random index needs a list that isn't empty, which the check above ensures.
    const ColoringAnimalCanvas& canvas = *incomplete[Random::Index(incomplete.size())];
    // The timer starts again when the hint reports back, so an idle child gets another one later.
    hint->ShowHint(m_CrayonTool->GetVisual().GetObject(), canvas.GetHintAnchor().GetObject(),
                   [this] { ResetHintTimer(); });
    ++m_HintCanvasCount;
}

void ColoringMinigameView::HintDone() {
    EnableCanvases(false);
    m_CrayonTool->SetToolEnabled(false);
    m_CrayonTool->MoveOffscreen();
    m_CrayonTray->SetButtonTrayPosition(true);
    ResetHintTimer();
}

// The end.

void ColoringMinigameView::OnNextButtonClicked() {
    // Disabled first, so that a second press doesn't end the game again.
    m_NextButton->SetEnabled(false);
    if (m_RevealNextButton) m_RevealNextButton->ShowNextButton(false);
    OnMiniGameCompleteWrapper();
}

void ColoringMinigameView::OnMiniGameCompleteWrapper() {
    // Set before anything else, because from now on SetToolColor and OnViewStarted refuse to open
    // the canvases.
    m_IsCompleted = true;
    AutoFillCanvasWithMostUsedColor();
    // Stopped before the hint is hidden, so that no new one follows into the ending.
    StopInactivityTimers();
    if (m_CrayonTool) {
        if (ScribbleOnTargetHint* hint = m_CrayonTool->GetInactivityHint()) hint->HideHint();
        m_CrayonTool->SetToolEnabled(false);
        m_CrayonTool->MoveOffscreen();
    }
    VOController::GetInstance().PlayRandomVO(VOData::MINIGAME_COMPLETED_CONGRATULATIONS);
    if (GetMinigameAnimal())
        GenericFunctions::ChangeLayersRecursively(GetMinigameAnimal()->GetObject(), "UI",
                                                  {PictureTaker::IGNORE_RENDER_CAMERA_LAYER});
    OnMinigameCompleteTelemetry();
    CustomMinigameView::OnMiniGameCompleteWrapper();
}

void ColoringMinigameView::AutoFillCanvasWithMostUsedColor() {
    for (const auto& group : m_ColoringCanvasConstructor->GetGroupedCanvas()) {
        // The colour is chosen from the finished strokes, then the group is closed to touches, and
        // last the fill appears in that colour.
        group->SetMostUsedColorPerGroup();
        group->SetGroupEnabled(false);
        group->AutoFillGroupCanvas();
    }
}

void ColoringMinigameView::OnMinigameCompleteTelemetry() const {
    if (GetMinigameData() && GetMinigameAnimal())
        Telemetry::MiniGame_MiniGameType_AnimalName_ColorsUsed(
            GetMinigameData()->MinigameType, GetMinigameAnimal()->GetAnimalName(), m_ColorsUsed);
}

}  // namespace Vexly::Gameplay
