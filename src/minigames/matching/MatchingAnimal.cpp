/*
 * Makes the loose parts out of the animal's drawing, keeps track of which part lies in which zone,
 * and prepares the payoff animation to match. Creation runs in a fixed order: find the drawn
 * variants, fill up with copies, colour them, then collect the result. The occupancy map is filled
 * through SetPartInZone, and the payoff compares it with the animation settings to choose sprites
 * and colours.
 */
#include "minigames/matching/MatchingAnimal.h"

#include <fmt/format.h>

#include <algorithm>
#include <unordered_map>

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Debugging::Devevid;
using Sprites::VexlySprite;

void MatchingAnimal::Fields(FieldVisitor& f) {
    MinigameAnimal::Fields(f);
    f("m_AnimalPartZones", m_AnimalPartZones);
    f("m_AnimationSettings", m_AnimationSettings);
    f("m_Outlines", m_Outlines);
    f("m_PartsRoot", m_PartsRoot);
    f("m_ColorRamps", m_ColorRamps);
}

void MatchingAnimal::OnCreated() {
    MinigameAnimal::OnCreated();
    InitPartsLists();
}

// Parts and their colours.

void MatchingAnimal::InitPartsLists() {
    if (!m_PartsRoot) return Devevid::LogError("MatchingAnimal", GetName() + ": m_PartsRoot is null.");
    std::map<eAnimalPartType, std::vector<Part*>> byType;
    for (const auto& zone : m_AnimalPartZones) {
        if (zone) byType[zone->GetPartType()] = MakeParts(*zone);
    }
    // Read before copies are added, because it tells AddCopies how many drawn variants it may
    // choose from. The bodies set this number for the other types too.
    const std::size_t variantCount = byType[eAnimalPartType::BODY].size();
    for (const auto& [type, name] : EnumNames(eAnimalPartType())) {
        AddCopies(byType[type], variantCount);
        ColorParts(byType[type]);
    }
    // Collected last, so that the copies, which also hang below the root, are among them.
    const auto parts = m_PartsRoot->GetAllBelow<Part>(Inactive::Included);
    m_AnimalParts.assign(parts.begin(), parts.end());
}

/// The drawing names them: "Head02" is the second variant of the head.
std::vector<MatchingAnimal::Part*> MatchingAnimal::MakeParts(const Zone& zone) const {
    const auto* shape = zone.GetObject().Get<PolygonCollider2D>();
    const std::string name = EnumToAssetName(NameOf(zone.GetPartType()));
    std::vector<Part*> parts;
    // Counts up until a name is missing: with Head01, Head02 and Head04 the search ends after two
    // parts, so the numbers must have no gap.
    for (int id = 1; auto* drawing = m_PartsRoot->FindChild(fmt::format("{}{:02}", name, id)); ++id) {
        if (shape) drawing->Add<PolygonCollider2D>().SetPoints(shape->GetPoints());
        parts.push_back(&drawing->Add<Part>());
        parts.back()->SetVariant(zone.GetPartType(), id);
    }
    if (!parts.empty()) zone.ShowSilhouette(*parts.front());
    return parts;
}

void MatchingAnimal::AddCopies(std::vector<Part*>& parts, std::size_t variantCount) const {
    // The random choice below takes an index under variantCount, so a shorter list would be read
    // past its end. The minimum of 1 also turns away a type without parts.
    if (parts.size() < std::max<std::size_t>(variantCount, 1))
        return Devevid::LogError("MatchingAnimal", GetName() + " has fewer heads or tails than bodies");
    // Fills up to one part for each colour: with 2 variants and 4 colour ramps it adds 2 copies.
    // The index stays among the first variantCount parts, so a copy is not copied again.
    for (std::size_t count = variantCount; count < m_ColorRamps.size(); ++count) {
        const Part& original = *parts[Random::Index(variantCount)];
        Part& copy = Instantiate(original, m_PartsRoot.Get());
        // The silhouettes find their part by this name.
        copy.GetObject().SetName(original.GetObject().GetName());
        parts.push_back(&copy);
    }
}

void MatchingAnimal::ColorParts(const std::vector<Part*>& parts) const {
    // Each type draws from its own copy of the list, and a ramp that was drawn is removed. Thus
    // parts of one type don't get the same entry twice, while a head and a tail may match. Parts
    // beyond the number of ramps are left as they are.
    auto ramps = m_ColorRamps;
    for (Part* part : parts) {
        if (ramps.empty()) return;
        const auto ramp = ramps.begin() + static_cast<std::ptrdiff_t>(Random::Index(ramps.size()));
        part->SetColorRamp(*ramp);
        ramps.erase(ramp);
    }
}

// Zones.

MatchingAnimal::Zone* MatchingAnimal::GetZone(eAnimalPartType type) const {
    const auto zone = std::ranges::find_if(
        m_AnimalPartZones, [type](const auto& each) { return each && each->GetPartType() == type; });
    return zone == m_AnimalPartZones.end() ? nullptr : zone->Get();
}

MatchingAnimal::Part* MatchingAnimal::GetPartInZone(const Zone& zone) const {
    // A lookup with find leaves the map unchanged when the zone has no entry yet.
    const auto entry = m_ZoneOccupancyDict.find(&zone);
    return entry == m_ZoneOccupancyDict.end() ? nullptr : entry->second.Get();
}

std::size_t MatchingAnimal::GetNumZonesOccupied() const {
    // A zone that was emptied keeps an entry with a null part, so the size of the map would count
    // too many: three entries with one of them null make 2.
    return static_cast<std::size_t>(std::ranges::count_if(
        m_ZoneOccupancyDict, [](const auto& entry) { return entry.second != nullptr; }));
}

void MatchingAnimal::HideZoneOutlines() const {
    for (const auto& outline : m_Outlines) {
        if (outline) outline->SetActive(false);
    }
}

void MatchingAnimal::HideZones() const {
    for (const auto& zone : m_AnimalPartZones) {
        if (zone) zone->GetObject().SetActive(false);
    }
}

// The payoff.

void MatchingAnimal::PlayPayoffAnimation(Action onComplete) {
    // Has to come first, so that the animation starts with the right sprites showing.
    InitializePayoffAnimation();
    MinigameAnimal::PlayPayoffAnimation(std::move(onComplete));
}

void MatchingAnimal::InitializePayoffAnimation() const {
    // Without an animation the loose parts stay visible, as nothing could take their place.
    if (!GetAnimation()) return;
    if (m_PartsRoot) m_PartsRoot->SetActive(false);
    GetAnimation()->GetObject().SetActive(true);
    FilterAnimationParts();
}

const MatchingAnimal::Part* MatchingAnimal::GetPlacedPart(const sMatchingPartSettings& settings) const {
    const Zone* zone = GetZone(settings.m_Type);
    const Part* part = zone ? GetPartInZone(*zone) : nullptr;
    // The type alone is not enough: with the second head in place, a setting for head 1 yields
    // null and one for head 2 yields the part.
    return part && part->GetPartId() == settings.m_PartId ? part : nullptr;
}

void MatchingAnimal::FilterAnimationParts() const {
    struct Look {
        bool isShown = false;
        Part::Texture colorRamp;
    };
    if (!m_AnimationSettings)
        return Devevid::LogError("MatchingAnimal", GetName() + ": m_AnimationSettings is null.");
    std::unordered_map<std::string_view, Look> looks;
    for (const auto& settings : m_AnimationSettings->GetPartSettings()) {
        // The entry is made before the part is checked, so a listed sprite without a placed part
        // ends up hidden. One match is enough to show it: listed for heads 1 and 2 with head 2
        // placed, it stays hidden after the first setting and is shown by the second.
        Look& look = looks[settings.m_SpriteName];
        const Part* part = GetPlacedPart(settings);
        if (!part) continue;
        look.isShown = true;
        if (settings.m_IsGreyscale) look.colorRamp = part->GetColorRamp();
    }
    for (VexlySprite* sprite : GetAnimation()->GetObject().GetAllBelow<VexlySprite>(Inactive::Included)) {
        const auto look = looks.find(sprite->GetCurrentSprite());
        // A sprite that the settings don't mention keeps its present look.
        if (look == looks.end()) continue;
        sprite->SetAlpha(look->second.isShown ? 1 : 0);
        sprite->GetMeshRenderer().SetEnabled(look->second.isShown);
        if (look->second.colorRamp) ApplyColorRamp(*sprite, look->second.colorRamp);
    }
}

/// After the clips, which may write these depths too.
void MatchingAnimal::OnAfterFrame() {
    SetAnimationDepth(eAnimalPartType::HEAD, HEAD_ANIMATION_DEPTH);
    SetAnimationDepth(eAnimalPartType::TAIL, TAIL_ANIMATION_DEPTH);
}

void MatchingAnimal::SetAnimationDepth(eAnimalPartType type, float depth) const {
    const Zone* zone = GetZone(type);
    SceneObject* target = zone ? zone->GetAnimationTarget() : nullptr;
    if (!target) return;
    // Only the depth is replaced; x and y stay as the animation left them.
    Vector3 position = target->GetTransform().GetLocalPosition();
    if (position.z == depth) return;
    position.z = depth;
    target->GetTransform().SetLocalPosition(position);
}

}  // namespace Vexly::Gameplay
