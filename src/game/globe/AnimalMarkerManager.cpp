/*
 * Sets up one marker for each animal that has an anchor on the globe, and passes later requests on
 * to all of them. InitializeMarkers fills m_AnimalMarkers in the order of the animals' names, and
 * the other calls walk that list, so they find nothing before it has run. An entry may have become
 * empty since then, which is why each walk tests it first.
 */
#include "game/globe/AnimalMarkerManager.h"

#include <algorithm>

#include "game/animals/AnimalDataManager.h"

namespace Vexly::Gameplay {

using namespace Engine;

void AnimalMarkerManager::Fields(FieldVisitor& f) {
    f("m_Globe", m_Globe);
    f("m_GlobeController", m_GlobeController);
    f("m_MarkerObjectTemplate", m_MarkerObjectTemplate);
}

void AnimalMarkerManager::InitializeMarkers() {
    m_AnimalMarkers.clear();
    std::vector<std::pair<AnimalMarkerAnchor*, std::shared_ptr<AnimalData>>> places;
    for (auto [animal, name] : EnumNames(eAnimal{})) {
        AnimalMarkerAnchor* anchor = GetMarkerAnchor(animal);
        if (!anchor) continue;
        places.emplace_back(anchor, AnimalDataManager::GetInstance().GetAnimalData(animal));
        // All pictures at the same time: one after the other would hold up the screen.
        if (places.back().second->IsCompleted()) places.back().second->ReadUserTexture();
    }
    for (const auto& [anchor, data] : places) {
        AnimalMarker& marker = FindOrMakeMarker(*anchor);
        marker.SetAnimalData(data);
        marker.SetLocalPosition();
        marker.SetGlobe(m_GlobeController.Get());
        m_AnimalMarkers.push_back(marker);
    }
}

AnimalMarker& AnimalMarkerManager::FindOrMakeMarker(const AnimalMarkerAnchor& anchor) const {
    // A marker already below the anchor is used again, so a second InitializeMarkers renews the
    // data and the list without putting two markers in one place.
    if (auto* marker = anchor.GetObject().GetBelow<AnimalMarker>()) return *marker;
    AnimalMarker& marker = Instantiate(*m_MarkerObjectTemplate, &anchor.GetObject());
    marker.SetName(AssetNameOf(anchor.GetAnimalType()) + "Marker");
    return marker;
}

AnimalMarkerAnchor* AnimalMarkerManager::GetMarkerAnchor(eAnimal animalType) const {
    // Needs m_Globe. Everything below the globe is searched on each call, and the first anchor
    // wins if two name the same animal.
    auto anchors = m_Globe->GetAllBelow<AnimalMarkerAnchor>();
    auto place = std::ranges::find(anchors, animalType, &AnimalMarkerAnchor::GetAnimalType);
    return place == anchors.end() ? nullptr : *place;
}

AnimalMarker* AnimalMarkerManager::GetAnimalMarker(eAnimal animal) const {
    for (const auto& marker : m_AnimalMarkers) {
        if (marker && marker->GetData() && marker->GetData()->GetAnimalType() == animal) return marker.Get();
    }
    return nullptr;
}

void AnimalMarkerManager::FocusAnimal(eAnimal animalType, float duration) {
    // None if the animal has no marker here, and then all markers are hidden.
    const AnimalMarker* focused = GetAnimalMarker(animalType);
    for (const auto& marker : m_AnimalMarkers) {
        if (marker && marker != focused) marker->Hide(duration);
    }
}

void AnimalMarkerManager::UnfocusAnimals(float duration) {
    // The focused marker is shown too, so nobody has to remember which one it was.
    for (const auto& marker : m_AnimalMarkers) {
        if (marker) marker->Show(duration);
    }
}

void AnimalMarkerManager::SetAllAnimalsDiscovered(bool allAnimalsDiscovered) {
    for (const auto& marker : m_AnimalMarkers) {
        if (marker) marker->SetPlayable(allAnimalsDiscovered);
    }
}

void AnimalMarkerManager::Refresh() {
    for (const auto& marker : m_AnimalMarkers) {
        if (marker) marker->Refresh();
    }
}

bool AnimalMarkerManager::IsTapUnderWay() const {
    return std::ranges::any_of(m_AnimalMarkers,
                               [](const auto& marker) { return marker && marker->IsTapUnderWay(); });
}

}  // namespace Vexly::Gameplay
