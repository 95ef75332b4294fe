#pragma once

#include <map>

#include "minigames/common/MinigameAnimal.h"
#include "minigames/matching/MatchingAnimalAnimationSettings.h"
#include "minigames/matching/MatchingAnimalPart.h"
#include "minigames/matching/MatchingAnimalPartZone.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// An animal to put together. It colours its loose parts, knows which of them lies in which zone, and in the
/// end moves with exactly those.
class MatchingAnimal : public MinigameAnimal {
public:
    using Part = MatchingAnimalPart;
    using Zone = MatchingAnimalPartZone;
    using Parts = std::vector<Engine::Ref<Part>>;
    using Zones = std::vector<Engine::Ref<Zone>>;

    // The head moves in front of the body, the tail behind it.

    static constexpr float HEAD_ANIMATION_DEPTH = -1;
    static constexpr float TAIL_ANIMATION_DEPTH = 1;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnAfterFrame() override;

    const Parts& GetParts() const { return m_AnimalParts; }
    void SetParts(Parts parts) { m_AnimalParts = std::move(parts); }
    const Zones& GetZones() const { return m_AnimalPartZones; }
    /// None when the animal lacks it.
    Zone* GetZone(eAnimalPartType type) const;

    /// None for an empty zone.
    Part* GetPartInZone(const Zone& zone) const;
    void SetPartInZone(const Zone& zone, Part* part) { m_ZoneOccupancyDict[&zone] = part; }
    std::size_t GetNumZonesOccupied() const;
    bool AllZonesOccupied() const { return GetNumZonesOccupied() == m_AnimalPartZones.size(); }

    void HideZoneOutlines() const;
    void HideZones() const;
    void PlayPayoffAnimation(Action onComplete) override;

private:
    void InitPartsLists();
    std::vector<Part*> MakeParts(const Zone& zone) const;
    void AddCopies(std::vector<Part*>& parts, std::size_t variantCount) const;
    void ColorParts(const std::vector<Part*>& parts) const;
    void InitializePayoffAnimation() const;
    void FilterAnimationParts() const;
    const Part* GetPlacedPart(const sMatchingPartSettings& settings) const;
    void SetAnimationDepth(eAnimalPartType type, float depth) const;

    Parts m_AnimalParts;
    Zones m_AnimalPartZones;
    Engine::Ref<MatchingAnimalAnimationSettings> m_AnimationSettings;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Outlines;
    /// The drawing of the loose parts.
    Engine::Ref<Engine::SceneObject> m_PartsRoot;
    /// Every type of part exists once in each of these colours.
    std::vector<Part::Texture> m_ColorRamps;
    std::map<const Zone*, Engine::Ref<Part>> m_ZoneOccupancyDict;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
