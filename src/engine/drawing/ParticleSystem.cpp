/*
 * Moves particles in world space and draws them together as one mesh. In each frame OnAfterFrame
 * moves the old ones and drops those whose life is over, then emits new ones, then rebuilds the
 * mesh from the sprite's. Play starts the clock anew and emits the burst at once. Speed, size,
 * spin and lifetime are picked at birth, so later settings don't touch what already flies.
 */
#include "engine/drawing/ParticleSystem.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace Engine {

namespace {

/// Shares of a life.
constexpr float GrownAt = 0.1f;
constexpr float FadesFrom = 0.6f;

Vector2 Turned(Vector2 v, float degrees) {
    float sine = std::sin(degrees * DegreesToRadians);
    float cosine = std::cos(degrees * DegreesToRadians);
    return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

}  // namespace

float NumberRange::Pick() const {
    return low == high ? low : Random::Range(low, high);
}

void FieldTraits<NumberRange>::Read(NumberRange& field, const Value& value, FieldReader&) {
    if (value.IsNumber()) {
        field.low = field.high = static_cast<float>(value.AsNumber());
        return;
    }
    float ends[2];
    FieldReading::Numbers(value, ends, 2);
    field = {ends[0], ends[1]};
}

ParticleSystem::ParticleSystem() {
    SetSharedMaterial(Material::GetPlain());
}

void ParticleSystem::Fields(FieldVisitor& f) {
    Renderer::Fields(f);
    f("sprite", _sprite);
    f("startColor", _startColor);
    f("burst", _burst);
    f("rate", _rate);
    f("duration", _duration);
    f("looping", _isLooping);
    f("playAutomatically", _playAutomatically);
    f("radius", _radius);
    f("direction", _direction);
    f("speed", _speed);
    f("lifetime", _lifetime);
    f("size", _size);
    f("spin", _spin);
    f("gravity", _gravity);
}

void ParticleSystem::OnEnabled() {
    Renderer::OnEnabled();
    if (_playAutomatically) Play();
}

void ParticleSystem::OnDisabled() {
    Renderer::OnDisabled();
    // Stop alone would leave those in flight, and IsPlaying would stay true.
    Stop();
    _particles.clear();
}

void ParticleSystem::Play() {
    _isEmitting = true;
    _elapsed = 0;
    _due = 0;
    for (int i = 0; i < _burst; ++i) EmitOne();
    BuildMesh();
}

void ParticleSystem::OnAfterFrame() {
    if (!IsPlaying()) return;
    Move(Time::Delta());
    Emit(Time::Delta());
    BuildMesh();
}

void ParticleSystem::Emit(float seconds) {
    if (!_isEmitting) return;
    _elapsed += seconds;
    // The frame that reaches the duration still emits its full share below.
    if (!_isLooping && _elapsed >= _duration) Stop();
    // What is left below 1 waits for the next frame: at a rate of 10, 0.25 seconds make 2.5, so
    // two come now and 0.5 stays.
    for (_due += _rate * seconds; _due >= 1; --_due) EmitOne();
}

void ParticleSystem::EmitOne() {
    const Transform& transform = GetTransform();
    Vector2 way = Turned({1, 0}, _direction.Pick());
    // The square root spreads them evenly over the disc: a value of 0.25 gives half the radius,
    // and that inner disc has a quarter of the area.
    Vector2 start = Turned({_radius * std::sqrt(Random::Value()), 0}, Random::Range(0.0f, 360.0f));
    _particles.push_back({.position = transform.ToWorld(start),
                          .velocity = transform.VectorToWorld(way * _speed.Pick()),
                          .acceleration = transform.VectorToWorld({0, -_gravity}),
                          .color = _startColor,
                          .size = _size.Pick(),
                          .angle = _spin.low == _spin.high ? 0 : Random::Range(0.0f, 360.0f),
                          .spin = _spin.Pick(),
                          .age = 0,
                          .lifetime = _lifetime.Pick()});
}

void ParticleSystem::Move(float seconds) {
    for (Particle& particle : _particles) {
        particle.velocity += particle.acceleration * seconds;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
        particle.age += seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

float ParticleSystem::GetPresence(const Particle& particle) {
    // With a lifetime of 2, age 0.1 is a share of 0.05 and gives 0.5 while growing; age 1.6 is a
    // share of 0.8 and gives 0.5 while fading. At birth the result is 0, so a new one shows only
    // after its first move.
    float share = particle.age / particle.lifetime;
    return Clamp01(share / GrownAt) * Clamp01((1 - share) / (1 - FadesFrom));
}

void ParticleSystem::BuildMesh() {
    if (!_sprite) return;
    const Mesh& picture = _sprite->GetMesh();
    std::vector<Vector3> vertices;
    std::vector<Vector2> uvs;
    std::vector<Color32> colors;
    std::vector<int> triangles;
    // The mesh is in the object's space, so the object's matrix is taken out again; otherwise
    // flying particles would move along with it.
    Matrix toLocal = GetTransform().GetMatrix().Inverse();
    for (const Particle& particle : _particles) {
        float presence = GetPresence(particle);
        Vector3 place = toLocal.Point(particle.position);
        auto first = static_cast<int>(vertices.size());
        for (Vector3 corner : picture.GetVertices())
            vertices.push_back(place + Turned(corner.XY() * (particle.size * presence), particle.angle));
        for (Vector2 uv : picture.GetUvs()) uvs.push_back(uv);
        // Indices count from the particle's own first corner: with a sprite of 4 corners the third
        // particle begins at 8.
        for (int corner : picture.GetTriangles()) triangles.push_back(first + corner);
        // Fills only the corners just added; those before keep their colour.
        colors.resize(vertices.size(), Color32(particle.color * Color{1, 1, 1, presence}));
    }
    _mesh.SetVertices(std::move(vertices));
    _mesh.SetUvs(std::move(uvs));
    _mesh.SetColors(std::move(colors));
    _mesh.SetTriangles(std::move(triangles));
}

}  // namespace Engine
