#pragma once

#include <vector>

#include "game/globe/AnimalMarker.h"
#include "game/globe/AnimalMarkerAnchor.h"

namespace Vexly::Gameplay {

/// Puts a marker on every anchor of the globe, and finds them by their animals.
class AnimalMarkerManager : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { InitializeMarkers(); }

    /// Markers that are there already show how far the player is now.
    void InitializeMarkers();
    // None for an animal that doesn't live here.
    AnimalMarkerAnchor* GetMarkerAnchor(eAnimal animalType) const;
    AnimalMarker* GetAnimalMarker(eAnimal animal) const;
    /// In the order of their animals.
    const std::vector<Engine::Ref<AnimalMarker>>& GetAnimalMarkers() const { return m_AnimalMarkers; }

    /// All others fade away.
    void FocusAnimal(eAnimal animalType, float duration);
    void UnfocusAnimals(float duration);
    void SetAllAnimalsDiscovered(bool allAnimalsDiscovered);
    void Refresh();
    bool IsTapUnderWay() const;

private:
    AnimalMarker& FindOrMakeMarker(const AnimalMarkerAnchor& anchor) const;

    Engine::Ref<Engine::SceneObject> m_Globe;
    Engine::Ref<GlobeController> m_GlobeController;
    Engine::Ref<AnimalMarker> m_MarkerObjectTemplate;
    std::vector<Engine::Ref<AnimalMarker>> m_AnimalMarkers;
};

}  // namespace Vexly::Gameplay
