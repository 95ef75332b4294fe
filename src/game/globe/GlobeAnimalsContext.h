#pragma once

#include "core/patterns/Context.h"
#include "game/globe/AnimalMarkerManager.h"
#include "game/globe/GlobeCanvas.h"

namespace Vexly::Gameplay {

/// Decides what the globe does by itself, and knows which animal comes next. Its states are the components
/// beside it. While another screen has the focus everything stands still.
class GlobeAnimalsContext : public Patterns::States::Context {
public:
    using Action = std::function<void()>;

    static constexpr Engine::Vector3 STICKER_PUNCH_SCALE{1.5f, 1.5f, 0};
    static constexpr float STICKER_PUNCH_TIME = 3;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void Initialize();
    /// After the player's progress was cleared.
    void Reset();
    void SetCurrentState(std::string_view stateId) override;
    bool IsCurrentState(std::string_view stateId) const;

    /// The one that was completed last.
    eAnimal GetCurrentAnimal() const { return m_CurrentAnimal; }
    void SetCurrentAnimal(eAnimal animal) { m_CurrentAnimal = animal; }
    /// The first one that is still to be played.
    eAnimal GetNextAnimal() const { return m_NextAnimal; }
    eAnimal GetFirstAnimal() const { return m_FirstAnimal; }

    GlobeController* GetGlobe() const { return m_GlobeController.Get(); }
    GlobeCanvas* GetCanvas() const { return m_GlobeCanvas.Get(); }
    /// None without a globe, or a place for the animal.
    GlobeBillboard* GetBillboard(eAnimal animal) const;
    AnimalMarker* GetCurrentAnimalMarker() const { return GetMarker(m_CurrentAnimal); }
    AnimalMarker* GetNextAnimalMarker() const { return GetMarker(m_NextAnimal); }
    bool IsTapUnderWay() const { return m_AnimalMarkerManager && m_AnimalMarkerManager->IsTapUnderWay(); }

    bool IsNextAnimalDiscovered() const { return IsAnimalDiscovered(m_NextAnimal); }
    void SetNextAnimalPlayable(bool isPlayable);
    /// The next animal has arrived, and the child may tap it, though it still shakes with joy.
    void WelcomeNextAnimal();

    bool HasViewLostFocus() const { return m_ViewLostFocus; }
    void SetViewLostFocus(bool isLost) { m_ViewLostFocus = isLost; }
    bool HasSeenFinalPayoff() const { return m_SeenFinalPayoff; }
    void SetSeenFinalPayoff(bool isSeen);
    /// True once the final payoff has been shown in this visit.
    bool IsPostFinalPayoff() const { return m_IsPostFinalPayoff; }
    void SetPostFinalPayoff(bool isPost) { m_IsPostFinalPayoff = isPost; }

    // Without a canvas nothing happens, and nobody is called back.

    void DrawCircleAtNextAnimal(Action callback, bool immediately);
    void DrawPathToNextAnimal(Action onComplete);

protected:
    void AssignContextToAllStates() override;

private:
    AnimalMarker* GetMarker(eAnimal animal) const;
    bool IsAnimalCompleted(eAnimal animal) const;
    bool IsAnimalDiscovered(eAnimal animal) const;
    std::vector<eAnimal> GetAnimalsInDefaultUnlockOrder() const;
    std::vector<eAnimal> GetAnimalsInDynamicUnlockOrder() const;
    void GetAnimalsForContext();
    void LoadState();
    /// What the map still lacks of what the player has done: it was lost, or that was on another device.
    void PaintProgress(bool isMapLost);
    /// None without a path.
    GlobeBezierPath* LeadPath(eAnimal from, eAnimal to) const;

    Engine::Ref<AnimalMarkerManager> m_AnimalMarkerManager;
    Engine::Ref<GlobeCanvas> m_GlobeCanvas;
    Engine::Ref<GlobeController> m_GlobeController;

    eAnimal m_CurrentAnimal = eAnimal::ELEPHANT;
    eAnimal m_FirstAnimal = eAnimal::ELEPHANT;
    eAnimal m_NextAnimal = eAnimal::ELEPHANT;
    bool m_IsPostFinalPayoff = false;
    bool m_ViewLostFocus = false;
    bool m_SeenFinalPayoff = false;
};

}  // namespace Vexly::Gameplay
