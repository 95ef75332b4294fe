/*
 * Lets the loose parts drift by in an endless stream. The index in m_PartsOnPath is a part's slot:
 * new parts enter at the front, and the back one leaves; the others wait in m_PartsOffPath. After
 * the fly-in the path timer carries the slots on by one section, then OnPathTimerDone renews the
 * stream and starts it again. Parts on the animal or under a finger may keep a slot, but aren't
 * moved; the controller's list of used parts and m_PartsDragged tell which they are.
 */
#include "minigames/matching/MatchingPathGenerator.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/frame/Tween.h"
#include "engine/physics/BoxCollider.h"
#include "minigames/matching/MatchingController.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Curves::BezierPath;

namespace {

using Part = MatchingAnimalPart;
using Parts = MatchingPathGenerator::Parts;

bool Contains(const Parts& parts, const Part& part) {
    return std::find(parts.begin(), parts.end(), &part) != parts.end();
}

// ReplacePart can leave a part with two slots. Taking out both would make the stream a slot
// shorter, so only one entry goes.
void RemoveFirst(Parts& parts, const Part& part) {
    const auto place = std::find(parts.begin(), parts.end(), &part);
    if (place != parts.end()) parts.erase(place);
}

}  // namespace

void MatchingPathGenerator::OnCreated() {
    m_PathTimer.SetHandlingPauseManager(true);
    m_PathTimer.OnUpdate.AddOnce(this, &MatchingPathGenerator::MovePartsOnPath);
    m_PathTimer.OnDone.AddOnce(this, &MatchingPathGenerator::OnPathTimerDone);
    m_FlyInTimer.SetHandlingPauseManager(true);
    m_FlyInTimer.OnDone.AddOnce(this, &MatchingPathGenerator::StartPathTimer);
}

void MatchingPathGenerator::OnFrame() {
    m_FlyInTimer.Update();
    m_PathTimer.Update();
}

// Ends flights that are still under way, so that no tween goes on moving a part after the stream
// is gone.
void MatchingPathGenerator::OnDestroyed() {
    for (const auto& part : m_PartsOnPath) {
        if (part) Tweens::Kill(part->GetObject());
    }
}

// The beginning.

void MatchingPathGenerator::SetInitialPartPositions(const MatchingMinigameSceneSetup& sceneSetup,
                                                    const Parts& animalParts) {
    m_Paths = sceneSetup.GetPaths();
    m_PartPathInitialPositionRatios = sceneSetup.GetPathPositionRatios();
    m_OffscreenAnchor = sceneSetup.GetOffscreenAnchor();
    // Goes backwards because AddPartToPath inserts at the front. With ratios 0, 0.5 and 1 and
    // parts A to E, A gets 1, B 0.5 and C 0; the stream reads C, B, A, while D and E wait.
    auto ratio = m_PartPathInitialPositionRatios.rbegin();
    for (const auto& part : animalParts) {
        Transform& place = part->GetTransform();
        if (m_OffscreenAnchor) place.SetPosition(m_OffscreenAnchor->GetTransform().GetPosition());
        place.SetLocalScale(Vector3{1, 1, 1} * sceneSetup.GetUnusedPartScale());
        part->Initialize();
        part->SetAlpha(0);
        if (ratio == m_PartPathInitialPositionRatios.rend()) {
            m_PartsOffPath.push_back(part);
            continue;
        }
        AddPartToPath(*part, nullptr, 0);
        place.SetPosition(part->GetPath()->GetPointOnPath(*ratio++, Curves::Space::World));
    }
}

void MatchingPathGenerator::MovePartsOnScreen() {
    for (const auto& part : m_PartsOnPath) {
        part->SetAlpha(1);
        // The animal stays together when a dialog has closed.
        if (!IsPlaced(*part) && !IsDragged(*part)) FlyIn(*part);
    }
    // Not the end of a flight: a child may catch any part on its way.
    if (!m_PartsOnPath.empty()) m_FlyInTimer.Start();
}

void MatchingPathGenerator::FlyIn(Part& part) const {
    const Vector3 target = part.GetTransform().GetPosition();
    const Vector2 way = target.XY();
    const float distance = way.Length();
    // Starts in the direction of the target as seen from the origin: for a target at (3, 4), that
    // is (0.6, 0.8) times FLY_IN_DISTANCE. A target at the origin has no direction and would
    // divide by zero, so it is approached along the y axis.
    const Vector2 start = distance > 0 ? way * (FLY_IN_DISTANCE / distance) : Vector2{0, FLY_IN_DISTANCE};
    part.GetTransform().SetPosition({start.x, start.y, target.z});
    Tweens::Move(part.GetObject(), target, MOVE_ON_SCREEN_TIME).SetEase(Ease::InOutQuad);
}

// The stream.

void MatchingPathGenerator::AddPartToPath(Part& part, BezierPath* path, std::size_t index) {
    part.SetPath(path ? path : GetAvailablePath(index));
    m_PartsOnPath.insert(m_PartsOnPath.begin() + static_cast<std::ptrdiff_t>(index), part);
}

BezierPath* MatchingPathGenerator::GetAvailablePath(std::size_t index) const {
    auto candidates = m_Paths;
    // AddPartToPath asks before it inserts, so this index still names the part that will be the
    // next in line. Leaving out its path keeps neighbours apart, unless there is only one path to
    // choose from.
    if (index < m_PartsOnPath.size()) std::erase(candidates, m_PartsOnPath[index]->GetPath());
    const auto& paths = candidates.empty() ? m_Paths : candidates;
    return paths[Random::Index(paths.size())].Get();
}

void MatchingPathGenerator::MovePartsOnPath() {
    const auto sections = static_cast<float>(m_PartPathInitialPositionRatios.size() - 1);
    for (std::size_t slot = 0; slot < m_PartsOnPath.size(); ++slot) {
        Part& part = *m_PartsOnPath[slot];
        // With 4 sections, slot 2 goes from 0.5 to 0.75 while the timer runs. That is where slot 3
        // begins, so the parts don't jump when OnPathTimerDone moves them up by one index.
        const float ratio = (m_PathTimer.GetRatio() + static_cast<float>(slot)) / sections;
        part.SetAlpha(1);
        // Kept up to date for placed and dragged parts too, so that the place they return to
        // drifts along with the stream.
        part.SetInitialPosition(part.GetPath()->GetPointOnPath(ratio, Curves::Space::World));
        if (!IsPlaced(part) && !IsDragged(part)) part.GetTransform().SetPosition(part.GetInitialPosition());
    }
}

void MatchingPathGenerator::OnPathTimerDone() {
    // Needs a part in the stream. MovePartsOnScreen starts no timer without one, and each step
    // takes out one entry and puts one in.
    Part& leaving = *m_PartsOnPath.back();
    Part* waiting =
        MatchingController::GetRandomAvailablePart(m_PartsOffPath, m_PartsOnPath.front()->GetPartType());
    // With nobody waiting, the part that leaves at the end comes in again at the start.
    Part& entering = waiting ? *waiting : leaving;
    RemoveFirst(m_PartsOnPath, leaving);
    AddPartToPath(entering, nullptr, 0);
    std::erase(m_PartsOffPath, &entering);
    if (!IsPlaced(leaving) && !Contains(m_PartsOnPath, leaving)) Leave(leaving);
    entering.Appear();
    StartPathTimer();
}

void MatchingPathGenerator::Leave(Part& part) {
    // A part in the child's hand must not fade away. It is only listed as waiting; dropped outside
    // the zone, it is then sent off by ReturnToStream.
    if (IsDragged(part))
        m_PartsOffPath.push_back(part);
    else
        WaitOffscreen(part);
}

void MatchingPathGenerator::WaitOffscreen(Part& part) {
    if (m_OffscreenAnchor) part.SetInitialPosition(m_OffscreenAnchor->GetTransform().GetPosition());
    // The callback holds a reference, so the part has to outlive the fade.
    part.FadeOut([&part] { part.MoveBackToStartPosition(); });
    if (!Contains(m_PartsOffPath, part)) m_PartsOffPath.push_back(part);
}

// What the child does.

void MatchingPathGenerator::OnPartDraggedInsideZone(Part& part, Part* previousPart) {
    std::erase(m_PartsDragged, &part);
    if (previousPart && previousPart != &part) ReplacePart(part, *previousPart);
}

void MatchingPathGenerator::ReplacePart(Part& part, Part& previousPart) {
    previousPart.SetToOriginalScale();
    // Once off this list the old part no longer counts as placed, and MovePartsOnPath takes hold
    // of it again.
    m_MatchingController->RemovePartUsed(previousPart);
    const auto slot = std::find(m_PartsOnPath.begin(), m_PartsOnPath.end(), &part);
    if (slot == m_PartsOnPath.end()) return ReturnToStream(previousPart);
    // The old part takes over the slot, path and position of the new one, so the stream keeps its
    // length. If the new part has lost its slot meanwhile, there is nothing to take over.
    previousPart.SetInitialPosition(part.GetInitialPosition());
    previousPart.SetPath(part.GetPath());
    *slot = previousPart;
}

void MatchingPathGenerator::OnPartDraggedOutsideZone(Part& part) {
    std::erase(m_PartsDragged, &part);
    ReturnToStream(part);
}

void MatchingPathGenerator::ReturnToStream(Part& part) {
    // The next step of the stream takes it back to its slot, if it still has one.
    if (!Contains(m_PartsOnPath, part)) WaitOffscreen(part);
}

// What others ask.

const Parts& MatchingPathGenerator::GetPartsUsed() const {
    return m_MatchingController->GetPartsUsed();
}

bool MatchingPathGenerator::IsPlaced(const Part& part) const {
    return Contains(GetPartsUsed(), part);
}

bool MatchingPathGenerator::IsDragged(const Part& part) const {
    return Contains(m_PartsDragged, part);
}

Part* MatchingPathGenerator::GetRandomPartOnScreen() const {
    const auto* screen = GetObject().Get<BoxCollider>();
    if (!screen) return nullptr;
    std::vector<Part*> candidates;
    for (const auto& part : m_PartsOnPath) {
        // Parts whose zone is already taken are passed over, so the hint points only to a gap in
        // the animal.
        if (!part->GetPartInTargetZone() &&
            screen->GetWorldBounds().Contains(part->GetTransform().GetPosition()))
            candidates.push_back(part.Get());
    }
    return candidates.empty() ? nullptr : candidates[Random::Index(candidates.size())];
}

}  // namespace Vexly::Gameplay
