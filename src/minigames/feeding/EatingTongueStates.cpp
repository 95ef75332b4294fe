/*
 * Moves the tongue, or the fish's jet, by tweening its base and tip anchors, and redraws it in
 * LateUpdateState. Extending sends the tip to the insect or to the missed-tap place; retracting
 * brings it back to the base. The fish differs: its jet's tail leaves the mouth too, and the
 * insect then flies back on its own tween. That is why FishRetractState aims at the stored
 * InitialTonguePosition and resets both anchors at its end.
 */
#include "minigames/feeding/EatingTongueStates.h"

#include <cmath>
#include <numbers>

#include "engine/base/Time.h"
#include "engine/frame/Tween.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

constexpr float TongueZ = EatingContext::LINE_RENDERER_Z;

}  // namespace

void EatingTongueState::OnBegin() {
    EatingState::OnBegin();
    Move();
}

Vector3 EatingTongueState::GetDestinationPosition() const {
    // The way home is the default, so EatingRetractState needs no code of its own.
    return GetAnimal().GetTongueBaseAnchor().GetPosition();
}

float EatingTongueState::GetTongueEulerAngleZ() const {
    const Vector3 way =
        GetAnimal().GetTongueTipAnchor().GetPosition() - GetAnimal().GetTongueBaseAnchor().GetPosition();
    // A tip 30 units right of the root and 30 above it gives 45 degrees; one straight above gives
    // 90.
    return std::atan2(way.y, way.x) * RadiansToDegrees;
}

void EatingTongueState::Move() {
    Transform& tip = GetAnimal().GetTongueTipAnchor();
    tip.SetEuler({0, 0, GetTongueEulerAngleZ()});
    const Vector3 place = tip.GetPosition();
    tip.SetPosition({place.x, place.y, TongueZ});
    MoveAnchor(tip, [this] { OnAnimationComplete(); });
}

void EatingTongueState::MoveAnchor(Transform& anchor, std::function<void()> onDone) {
    // Asked once, when the tween starts: the anchor doesn't follow an insect that changes its
    // course afterwards.
    const Vector3 destination = GetDestinationPosition();
    Tweens::Move(anchor.GetObject(), {destination.x, destination.y, TongueZ}, Pace::Speed(GetMoveSpeed()))
        .SetEase(Ease::InOutQuad)
        .OnDone(std::move(onDone));
}

/// At its root the tip keeps its last direction.
void EatingTongueState::SnapToAnchors() {
    GetAnimal().DrawTongue(TongueZ);
    Transform& tip = GetAnimal().GetTongueTipAnchor();
    const Vector3 way = tip.GetPosition() - GetAnimal().GetTongueBaseAnchor().GetPosition();
    // atan2(0, 0) is 0, so without this test the tip would swing to 0 degrees whenever it lies
    // exactly on the root.
    if (way.x != 0 || way.y != 0) tip.SetEuler({0, 0, GetTongueEulerAngleZ()});
}

void EatingExtendState::OnBegin() {
    FeedingAnimal& animal = GetAnimal();
    // The tip is brought home and the line redrawn before it becomes visible, so the last catch's
    // line doesn't flash up.
    animal.GetTongueTipAnchor().SetPosition(animal.GetTongueBaseAnchor().GetPosition());
    animal.DrawTongue(TongueZ);
    animal.GetTongueLineRenderer().GetObject().SetActive(true);
    EatingTongueState::OnBegin();
}

/// The second guess knows how far the tongue has to go.
Vector3 EatingExtendState::GetDestinationPosition() const {
    const EatingContext& context = GetEatingContext();
    if (!context.Food) return context.MissedTapTongueDestination;
    Vector3 place = context.Food->GetTransform().GetPosition();
    if (!context.Food->IsOnPath()) return place;
    const Vector2 mouth = GetAnimal().GetTongueBaseAnchor().GetPosition().XY();
    // At a speed of 8000, an insect 800 units away is first looked up 0.1 seconds ahead. If that
    // place is 880 units away, the second round looks 0.11 seconds ahead.
    for (int guess = 0; guess < 2; ++guess)
        place = context.Food->GetFuturePosition(Distance(place.XY(), mouth) / GetMoveSpeed());
    return place;
}

void FishExtendState::Fields(FieldVisitor& f) {
    EatingExtendState::Fields(f);
    f("m_SplashParticleSystem", m_SplashParticleSystem);
}

void FishExtendState::OnBegin() {
    // Cleared before the tween starts, so that the tail can follow again in the next catch.
    m_MaxLengthReached = false;
    EatingExtendState::OnBegin();
}

void FishExtendState::UpdateState() {
    const Vector3 tail = GetAnimal().GetTongueBaseAnchor().GetPosition();
    if (!m_MaxLengthReached &&
        Distance(tail, GetAnimal().GetTongueTipAnchor().GetPosition()) > MAX_SPIT_LENGTH)
        LetTailFollow();
}

void FishExtendState::LetTailFollow() {
    // Keeps UpdateState and OnAnimationComplete from starting the tail twice.
    m_MaxLengthReached = true;
    Transform& tail = GetAnimal().GetTongueBaseAnchor();
    const Vector3 place = tail.GetPosition();
    tail.SetPosition({place.x, place.y, TongueZ});
    // The tail's arrival ends the step, not the head's.
    MoveAnchor(tail, [this] { SetDone(true); });
}

void FishExtendState::OnAnimationComplete() {
    Splash();
    // A jet at a near target never reaches the length at which its tail starts to follow.
    if (!m_MaxLengthReached) LetTailFollow();
}

void FishExtendState::Splash() {
    if (!m_SplashParticleSystem) return;
    Transform& splash = m_SplashParticleSystem->GetTransform();
    splash.SetPosition(GetAnimal().GetTongueTipAnchor().GetPosition());
    // The tip's place is in the world but SPLASH_Z is local, so the depth is replaced in a second
    // step.
    Vector3 place = splash.GetLocalPosition();
    place.z = SPLASH_Z;
    splash.SetLocalPosition(place);
    m_SplashParticleSystem->Play();
}

void FishRetractState::Move() {
    const EatingContext& context = GetEatingContext();
    // After a miss there is nothing to bring back, but OnEnd still resets the anchors.
    if (!context.Food) return SetDone(true);
    Tweens::MoveAlong(
        context.Food->GetObject(),
        CalculatePath(context.Food->GetTransform().GetPosition(), context.InitialTonguePosition),
        Pace::Speed(GetMoveSpeed()))
        .SetEase(Ease::InOutQuad)
        .OnDone([this] { OnAnimationComplete(); });
}

std::vector<Vector3> FishRetractState::CalculatePath(Vector3 from, Vector3 to) const {
    const Vector3 way = to - from;
    // A quarter turn clockwise from the way. From (0, 0) to (100, 0) that points down, the bulge
    // is 100 * 0.2 = 20, and the path runs through (50, -20) to (100, 0).
    const float aside = std::atan2(way.y, way.x) - std::numbers::pi_v<float> / 2;
    const Vector3 bulge = Vector3{std::cos(aside), std::sin(aside), 0} * (way.Length() * CURVE_RATIO);
    return {from + way / 2 + bulge, to};
}

void FishRetractState::UpdateState() {
    const auto& food = GetEatingContext().Food;
    if (!food) return;
    Vector3 turn = food->GetTransform().GetEuler();
    // Scaled by the frame's time: a frame of 1/60 second turns the insect by about 33 degrees.
    turn.z += Time::Delta() * ROTATION_FACTOR;
    food->GetTransform().SetEuler(turn);
}

void FishRetractState::OnEnd() {
    const Vector3 mouth = GetEatingContext().InitialTonguePosition;
    // LetTailFollow took the base anchor out of the mouth, and the next catch starts and measures
    // from it.
    GetAnimal().GetTongueBaseAnchor().SetPosition(mouth);
    GetAnimal().GetTongueTipAnchor().SetPosition(mouth);
    EatingRetractState::OnEnd();
}

}  // namespace Vexly::Gameplay
