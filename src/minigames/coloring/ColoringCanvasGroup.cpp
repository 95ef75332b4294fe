/*
 * Treats several canvases as one unit for touches, progress and colour. A touch given to the group
 * is stored and then announced to its canvases, which are its observers. The evaluations of those
 * canvases supply the fill ratio, the shared percentage and the most used colour.
 * SetMostUsedColorPerGroup has to run before AutoFillGroupCanvas, which merely shows the colour
 * chosen there.
 */
#include "minigames/coloring/ColoringCanvasGroup.h"

#include <algorithm>

#include "toolkit/colours/ColorExtensions.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::TouchEvent;
using TouchInput::Components::TouchableComponentState;

void ColoringCanvasGroup::AddCanvas(ColoringAnimalCanvas& canvas) {
    canvas.Group = *this;
    m_Canvases.emplace_back(canvas);
    RegisterObserver(canvas);
    // The minimum starts at 0, so parts at -2 and -5 give -5, while a part at 3 leaves it at 0.
    m_ClosestZ = std::min(m_ClosestZ, canvas.GetTransform().GetPosition().z);
}

bool ColoringCanvasGroup::OnTouchBegan(const TouchEvent& evt) {
    Relay(evt, TouchableComponentState::TouchBegan);
    return m_IsEnabled;
}

void ColoringCanvasGroup::OnTouchMoved(const TouchEvent& evt) {
    Relay(evt, TouchableComponentState::TouchMoved);
}

void ColoringCanvasGroup::OnTouchEnded(const TouchEvent& evt) {
    Relay(evt, TouchableComponentState::TouchEnded);
}

void ColoringCanvasGroup::Relay(const TouchEvent& evt, TouchableComponentState state) {
    if (!m_IsEnabled) return;
    // Observers are told just the state, so the event must be in place before they are notified
    // and ask for it.
    m_TouchEvent = evt;
    NotifyObservers(Value::Object(state));
}

float ColoringCanvasGroup::GetFillRatio() const {
    int hits = 0;
    int checkpoints = 0;
    for (const auto& canvas : m_Canvases) {
        hits += canvas->GetEvaluation()->GetHitCount();
        checkpoints += canvas->GetEvaluation()->GetCheckPointCount();
    }
    // Large parts weigh more here: 5 of 10 and 30 of 90 check points give 35 / 100 = 0.35.
    return checkpoints > 0 ? static_cast<float>(hits) / static_cast<float>(checkpoints) : 0;
}

float ColoringCanvasGroup::GetAverageCompletionPercentage() const {
    float sum = 0;
    for (const auto& canvas : m_Canvases) sum += canvas->GetEvaluation()->GetPercentage();
    return m_Canvases.empty() ? 0 : sum / static_cast<float>(m_Canvases.size());
}

void ColoringCanvasGroup::UpdateEvaluations() {
    // Taken once before the loop, because SetPercentage overwrites the values that the average is
    // made of.
    const float average = GetAverageCompletionPercentage();
    for (const auto& canvas : m_Canvases) {
        canvas->GetEvaluation()->SetPercentage(average);
        canvas->GetEvaluation()->UpdateCompletionState();
        if (canvas->GetEvaluation()->IsCompleted()) canvas->Clear(canvas->GetBrushColor());
    }
}

void ColoringCanvasGroup::SetMostUsedColorPerGroup() {
    struct Share {
        Color color;
        float places = 0;
    };
    std::vector<Share> shares;
    float places = 0;
    for (const auto& canvas : m_Canvases) {
        const auto* evaluation = canvas->GetEvaluation();
        const auto id = evaluation ? evaluation->GetHighestPointValue() : Value();
        if (evaluation) places += static_cast<float>(evaluation->GetCheckPointCount());
        const auto* text = id.As<std::string>();
        if (!text || text->empty()) continue;
        const Color color = Colors::Parse(*text);
        auto share = std::ranges::find(shares, color, &Share::color);
        // Inserting may move the vector's storage, so the iterator is taken anew from the result.
        if (share == shares.end()) share = shares.insert(share, {color});
        // Turns the part's share into a number of check points: 0.5 of 40 adds 20 to that colour.
        share->places +=
            evaluation->GetHighestPointValuePercent() * static_cast<float>(evaluation->GetCheckPointCount());
    }
    const auto largest = std::ranges::max_element(shares, {}, &Share::places);
    // With 100 check points a colour needs more than 15 of them, but in a group that was meant
    // anything above 0 will do. If none qualifies, the colour keeps its former value, at first
    // fully transparent.
    const float needed = m_IsMeant ? 0 : places * MIN_SHARE_OF_COLOR;
    if (largest != shares.end() && largest->places > needed) m_MostUsedColor = largest->color;
}

void ColoringCanvasGroup::AutoFillGroupCanvas() {
    auto color = std::make_shared<Texture>(1, 1);
    color->SetPixel(0, 0, Color32(m_MostUsedColor));
    for (const auto& canvas : m_Canvases) {
        canvas->AutofillRenderer->GetMaterial()->SetMainTexture(color);
        canvas->AutofillRenderer->SetEnabled(true);
    }
}

}  // namespace Vexly::Gameplay
