/*
 * Runs tweens as shared motions in one list, while the handles that callers get hold only weak
 * pointers. Start appends a motion, and Advance steps the running ones once per call. The first
 * step asks the motion for its Course, which reads the start value and gives the distance that the
 * Pace turns into seconds. Killing and finishing only mark a motion as over; ForgetOver takes it
 * out of both lists once the round of steps is done.
 */
#include "engine/frame/Tween.h"

#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

/// The scene object that an owner is, or belongs to.
const Object* PlaceOf(const Object& owner) {
    // An owner that is no component stands for itself, so the result can serve as a key for any
    // owner.
    auto* component = dynamic_cast<const Component*>(&owner);
    return component ? &component->GetObject() : &owner;
}

/// The change itself, once the start value is known. The share of the way is exactly 1 at the end.
struct Course {
    // In what a speed counts: units, or degrees for turns. It doesn't matter when the pace is in
    // plain seconds.
    float distance;
    std::function<void(float share)> apply;
};

}  // namespace

struct Tween::Motion {
    Ref<Object> owner;
    Pace pace;
    // Called once, at the first step, so a tween starts from the value found then and not from the
    // one at its creation.
    std::function<Course()> begin;

    Ease ease = Ease::OutQuad;
    std::string tag;
    bool isUnscaled = false;
    std::function<void()> onStep;
    std::function<void()> onDone;

    // Empty until Begin has run, which is how Step knows that the tween hasn't started.
    std::function<void(float)> apply;
    float seconds = 0;
    float elapsed = 0;
    bool isOver = false;

    bool IsRunning() const { return !isOver && owner; }
    // A scene object matches its own tweens and those of its components. A component matches its
    // own alone.
    bool IsOf(const Object& object) const {
        return owner && (owner == &object || PlaceOf(*owner) == &object);
    }
};

namespace {

// This list keeps the motions alive. The one by place and the handles are weak, so erasing a
// motion here ends it.
std::vector<std::shared_ptr<Tween::Motion>>& GetMotions() {
    static std::vector<std::shared_ptr<Tween::Motion>> motions;
    return motions;
}

/// By the scene object that they belong to: killing those of many objects looks at each only once.
std::unordered_map<const Object*, std::vector<std::weak_ptr<Tween::Motion>>>& GetMotionsByPlace() {
    static std::unordered_map<const Object*, std::vector<std::weak_ptr<Tween::Motion>>> motions;
    return motions;
}

Tween Start(Object& owner, Pace pace, std::function<Course()> begin) {
    // Motion has no constructor: the three values fill its first three members, so those must stay
    // in this order.
    GetMotions().push_back(std::make_shared<Tween::Motion>(owner, pace, std::move(begin)));
    GetMotionsByPlace()[PlaceOf(owner)].push_back(GetMotions().back());
    return Tween(GetMotions().back());
}

void ForgetOver() {
    auto& motions = GetMotions();
    // Stable, because the running motions must stay in the order of their start: the later one
    // sets a shared value last and so wins.
    auto firstOver = std::ranges::stable_partition(motions, &Tween::Motion::IsRunning).begin();
    if (firstOver == motions.end()) return;
    // They end after both lists are in order: what they hold may start the next tween as it goes.
    std::vector over(std::make_move_iterator(firstOver), std::make_move_iterator(motions.end()));
    motions.erase(firstOver, motions.end());
    auto& byPlace = GetMotionsByPlace();
    // The lock finds a motion for each entry: the running ones are in the main list, and `over`
    // still holds the ended ones.
    for (auto& [place, held] : byPlace)
        std::erase_if(held, [](const auto& motion) { return !motion.lock()->IsRunning(); });
    // Otherwise the map would keep a key for each object that ever had a tween.
    std::erase_if(byPlace, [](const auto& entry) { return entry.second.empty(); });
}

// An error in the called function is logged and ends that call alone; the tween goes on. The owner
// is looked up anew, since the call may have destroyed it.
void Guarded(const Tween::Motion& motion, const std::function<void()>& call) {
    try {
        if (call) call();
    } catch (const std::exception& error) {
        Object* owner = motion.owner.Get();
        Log::Exception(owner ? "A tween of \"" + owner->GetName() + "\"" : "A tween", error);
    }
}

void Begin(Tween::Motion& motion) {
    Course course = motion.begin();
    // A distance of 6 at Pace::Speed(2) gives 3 seconds; a pace in seconds ignores the distance.
    motion.seconds = motion.pace.SecondsFor(course.distance);
    motion.apply = std::move(course.apply);
}

void Step(Tween::Motion& motion) {
    if (!motion.apply) Begin(motion);
    motion.elapsed += motion.isUnscaled ? Time::UnscaledDelta() : Time::Delta();
    // At 0.9 of 1 second, a step of 0.2 gives 1.1, so this is the last one and the share is set to
    // 1. A length of 0 also ends here at once, which keeps the division below from dividing by 0.
    bool isLast = motion.elapsed >= motion.seconds;
    Guarded(motion, [&] { motion.apply(isLast ? 1 : Eased(motion.ease, motion.elapsed / motion.seconds)); });
    // The change may have killed the tween or destroyed its owner, so this is asked again before
    // each further call.
    if (motion.IsRunning()) Guarded(motion, motion.onStep);
    if (!isLast || !motion.IsRunning()) return;
    // Over before the game hears of it: that may look at the handle, or start the next tween.
    motion.isOver = true;
    Guarded(motion, motion.onDone);
}

/// Ends exactly on the target, without the rounding of the sum.
template <class T>
T Between(T from, T to, float share) {
    // Compares for equality on purpose: an ease like OutBack goes above 1 on the way, and `>=`
    // would cut that off.
    return share == 1 ? to : Mix(from, to, share);
}

// The getter and setter choose between world, local and scale values. The lambdas hold a reference
// to the transform, which is used only while the owner lives, as Advance passes over motions
// without one.
Tween Drive(SceneObject& object, Vector3 (Transform::*get)() const, void (Transform::*set)(Vector3),
            Vector3 to, Pace pace) {
    return Start(object, pace, [=, &transform = object.GetTransform()] {
        Vector3 from = (transform.*get)();
        return Course{Distance(from, to),
                      [=, &transform](float share) { (transform.*set)(Between(from, to, share)); }};
    });
}

Tween Turn(SceneObject& object, Quaternion (Transform::*get)() const, void (Transform::*set)(Quaternion),
           Vector3 euler, Pace pace) {
    return Start(object, pace, [=, &transform = object.GetTransform()] {
        Quaternion from = (transform.*get)();
        // The turn that, put to the left of `from`, gives the target.
        Quaternion turn = Quaternion::FromEuler(euler) * from.Inverse();
        // A quaternion and its negative are the same rotation. With w at 0 or more the angle is at
        // most 180 degrees: a turn of 270 has w = -0.707, and negated it becomes 90 the other way.
        if (turn.w < 0) turn = {-turn.x, -turn.y, -turn.z, -turn.w};
        Vector3 axis{turn.x, turn.y, turn.z};
        // The vector part is as long as the sine of half the angle, and w is its cosine: 0.707 and
        // 0.707 give 45, doubled 90 degrees.
        float degrees = 2 * std::atan2(axis.Length(), turn.w) * RadiansToDegrees;
        return Course{degrees, [=, &transform](float share) {
                          (transform.*set)(Quaternion::FromAxis(axis, degrees * share) * from);
                      }};
    });
}

// Uses up the way piece by piece. With points at 0, 3 and 5 on a line, a way of 4 leaves 1 for the
// second piece, whose length is 2, and so ends halfway through it at 4. A way beyond the end gives
// the last point. There must be at least one point, which MoveAlong ensures by adding the start.
Vector3 PointAlong(const std::vector<Vector3>& points, float way) {
    for (std::size_t i = 1; i < points.size(); ++i) {
        float length = Distance(points[i - 1], points[i]);
        if (way < length) return Mix(points[i - 1], points[i], way / length);
        way -= length;
    }
    return points.back();
}

Tween Punch(SceneObject& object, Vector3 (Transform::*get)() const, void (Transform::*set)(Vector3),
            Vector3 push, float seconds, float vibrato, float elasticity) {
    // A whole number of half waves, at least one, so that the sine comes back to 0 at the end. A
    // vibrato of 10 over 0.5 seconds makes 5.
    float swings = std::max(1.0f, std::round(vibrato * seconds));
    Tween punch = Start(object, seconds, [=, &transform = object.GetTransform()] {
        Vector3 rest = (transform.*get)();
        return Course{0, [=, &transform](float share) {
                          // The second factor shrinks the swings until they reach rest. A swing of
                          // -0.4 with an elasticity of 0.5 moves by -0.2 of the push.
                          float swing = std::sin(share * swings * Pi) * (1 - share);
                          (transform.*set)(rest + push * (swing < 0 ? swing * elasticity : swing));
                      }};
    });
    // The default ease would crowd the swings at the beginning.
    return punch.SetEase(Ease::Linear);
}

}  // namespace

bool Tween::IsRunning() const {
    auto motion = _motion.lock();
    return motion && motion->IsRunning();
}

void Tween::Kill() {
    // Only a mark, so it can be set in the middle of a step without changing the lists. Without a
    // motion it does nothing.
    if (auto motion = _motion.lock()) motion->isOver = true;
}

Tween& Tween::SetEase(Ease ease) {
    // Once the motion is gone, this and the other setters change nothing, but can still be
    // chained.
    if (auto motion = _motion.lock()) motion->ease = ease;
    return *this;
}

Tween& Tween::SetTag(std::string tag) {
    if (auto motion = _motion.lock()) motion->tag = std::move(tag);
    return *this;
}

Tween& Tween::SetUnscaled(bool isUnscaled) {
    if (auto motion = _motion.lock()) motion->isUnscaled = isUnscaled;
    return *this;
}

Tween& Tween::OnStep(std::function<void()> step) {
    if (auto motion = _motion.lock()) motion->onStep = std::move(step);
    return *this;
}

Tween& Tween::OnDone(std::function<void()> done) {
    if (auto motion = _motion.lock()) motion->onDone = std::move(done);
    return *this;
}

Tween Tweens::Value(Object& owner, float from, float to, Pace pace, std::function<void(float)> apply) {
    return Start(owner, pace, [=, apply = std::move(apply)] {
        return Course{std::abs(to - from), [=](float share) { apply(Between(from, to, share)); }};
    });
}

Tween Tweens::Move(SceneObject& object, Vector3 to, Pace pace) {
    return Drive(object, &Transform::GetPosition, &Transform::SetPosition, to, pace);
}

Tween Tweens::MoveLocal(SceneObject& object, Vector3 to, Pace pace) {
    return Drive(object, &Transform::GetLocalPosition, &Transform::SetLocalPosition, to, pace);
}

Tween Tweens::Scale(SceneObject& object, Vector3 to, Pace pace) {
    return Drive(object, &Transform::GetLocalScale, &Transform::SetLocalScale, to, pace);
}

Tween Tweens::MoveAlong(SceneObject& object, std::vector<Vector3> points, Pace pace) {
    // The lambda gives its points away to the course, which works because Begin calls it just
    // once.
    return Start(object, pace, [&transform = object.GetTransform(), points = std::move(points)]() mutable {
        points.insert(points.begin(), transform.GetPosition());
        float length = 0;
        for (std::size_t i = 1; i < points.size(); ++i) length += Distance(points[i - 1], points[i]);
        return Course{
            length, [=, &transform, points = std::move(points)](float share) {
                transform.SetPosition(share == 1 ? points.back() : PointAlong(points, length * share));
            }};
    });
}

Tween Tweens::Rotate(SceneObject& object, Vector3 euler, Pace pace) {
    return Turn(object, &Transform::GetRotation, &Transform::SetRotation, euler, pace);
}

Tween Tweens::RotateLocal(SceneObject& object, Vector3 euler, Pace pace) {
    return Turn(object, &Transform::GetLocalRotation, &Transform::SetLocalRotation, euler, pace);
}

Tween Tweens::RotateBy(SceneObject& object, Vector3 degrees, Pace pace) {
    return Start(object, pace, [=, &transform = object.GetTransform()] {
        return Course{degrees.Length(), [=, &transform, before = Quaternion{}](float share) mutable {
                          // The angles are scaled before they become a quaternion, so a turn of
                          // 720 degrees really goes round twice.
                          Quaternion now = Quaternion::FromEuler(degrees * share);
                          // Takes back this tween's last turn and puts the new one in its place,
                          // so what others did in between stays. About one axis, going from 30 to
                          // 45 degrees adds 15.
                          transform.SetLocalRotation(now * before.Inverse() * transform.GetLocalRotation());
                          before = now;
                      }};
    });
}

Tween Tweens::ScaleBy(SceneObject& object, Vector3 change, Pace pace) {
    return Start(object, pace, [=, &transform = object.GetTransform()] {
        return Course{change.Length(), [=, &transform, before = Vector3{}](float share) mutable {
                          Vector3 now = change * share;
                          // Adds just the growth since the last step: with a change of 2, the
                          // shares 0.25 and 0.5 add 0.5 each.
                          transform.SetLocalScale(transform.GetLocalScale() + now - before);
                          before = now;
                      }};
    });
}

Tween Tweens::PunchPosition(SceneObject& object, Vector3 push, float seconds, float vibrato,
                            float elasticity) {
    return Punch(object, &Transform::GetPosition, &Transform::SetPosition, push, seconds, vibrato,
                 elasticity);
}

Tween Tweens::PunchScale(SceneObject& object, Vector3 push, float seconds, float vibrato, float elasticity) {
    return Punch(object, &Transform::GetLocalScale, &Transform::SetLocalScale, push, seconds, vibrato,
                 elasticity);
}

void Tweens::Kill(const Object& owner, std::string_view tag) {
    auto place = GetMotionsByPlace().find(PlaceOf(owner));
    if (place == GetMotionsByPlace().end()) return;
    // Only marks motions, so the list stays as it is during the loop. IsOf is still needed, as the
    // place also holds the tweens of the object's other components.
    for (const auto& held : place->second) {
        auto motion = held.lock();
        if (motion && motion->IsOf(owner) && (tag.empty() || motion->tag == tag)) motion->isOver = true;
    }
}

void Tweens::Advance() {
    auto& motions = GetMotions();
    // Those that start meanwhile take their first step in the next frame.
    std::size_t count = motions.size();
    // By index and with a pointer of its own, because a step may start a tween and so move the
    // vector's storage. Nothing is erased before the loop ends.
    for (std::size_t i = 0; i < count; ++i) {
        std::shared_ptr motion = motions[i];
        if (motion->IsRunning()) Step(*motion);
    }
    ForgetOver();
}

}  // namespace Engine
