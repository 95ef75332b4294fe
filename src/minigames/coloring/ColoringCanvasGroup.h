#pragma once

#include "minigames/coloring/ColoringAnimalCanvas.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// Parts that count as one: for the progress, for hints, and for the colour that fills what was left white.
class ColoringCanvasGroup : public Patterns::Observer::SubjectObserver, public TouchInput::ITouchable {
public:
    /// Of a group on which no stroke has stayed: less colour has slipped over from its neighbours.
    static constexpr float MIN_SHARE_OF_COLOR = 0.15f;

    void OnFrame() override { m_TouchedLastLoop = false; }

    void AddCanvas(ColoringAnimalCanvas& canvas);
    const std::vector<Engine::Ref<ColoringAnimalCanvas>>& GetCanvases() const { return m_Canvases; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;
    const TouchInput::TouchEvent& GetTouchEvent() const { return m_TouchEvent; }

    /// A disabled group hears of no touches.
    bool IsGroupEnabled() const { return m_IsEnabled; }
    void SetGroupEnabled(bool isEnabled) { m_IsEnabled = isEnabled; }
    /// The child has painted here, and meant this group.
    bool IsGroupCanvasTouched() const { return m_IsGroupCanvasTouched; }
    void SetGroupCanvasTouched(bool isTouched) { m_IsGroupCanvasTouched = isTouched; }
    /// A stroke has stayed on it, however short.
    void MarkAsMeant() { m_IsMeant = true; }
    /// A finger was on one of its parts in this frame.
    bool IsTouchedLastLoop() const { return m_TouchedLastLoop; }
    void MarkTouchedLastLoop() { m_TouchedLastLoop = true; }
    /// Of its part nearest to the viewer, and at most 0.
    float GetClosestZ() const { return m_ClosestZ; }

    /// How much of the group is painted, from 0 to 1.
    float GetFillRatio() const;
    /// The mean of its parts' percentages, whatever their sizes.
    float GetAverageCompletionPercentage() const;
    /// Gives all parts the average. Those that it completes are painted all over.
    void UpdateEvaluations();

    /// Chooses the crayon that covers most of the group, if one was meant for it.
    void SetMostUsedColorPerGroup();
    /// Shows it behind all strokes.
    void AutoFillGroupCanvas();

private:
    void Relay(const TouchInput::TouchEvent& evt, TouchInput::Components::TouchableComponentState state);

    std::vector<Engine::Ref<ColoringAnimalCanvas>> m_Canvases;
    TouchInput::TouchEvent m_TouchEvent;
    bool m_IsGroupCanvasTouched = false;
    bool m_IsMeant = false;
    Engine::Color m_MostUsedColor{0, 0, 0, 0};
    bool m_IsEnabled = true;
    bool m_TouchedLastLoop = false;
    float m_ClosestZ = 0;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
