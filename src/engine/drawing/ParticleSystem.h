#pragma once

#include <vector>

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Sprite.h"

namespace Engine {

/// A number that chance picks between two others; content may give a single one.
struct NumberRange {
    float low = 0;
    float high = 0;

    float Pick() const;
};

template <>
struct FieldTraits<NumberRange> {
    static void Read(NumberRange& field, const Value& value, FieldReader& reader);
};

/// Throws little pictures out of its object's position: sparks, confetti, a trail behind something that
/// moves. They fly in the object's own plane, and stay where they are in the world when it moves on. Angles
/// are in degrees, counted from the right against the clock; lengths are in the object's units.
class ParticleSystem : public Renderer {
public:
    ParticleSystem();

    void Fields(FieldVisitor& f) override;
    /// Begins by itself, unless "playAutomatically" is off.
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAfterFrame() override;

    /// From the start, whatever still flies.
    void Play();
    /// Nothing new comes; what flies ends by itself.
    void Stop() { _isEmitting = false; }
    /// Until the last one is gone.
    bool IsPlaying() const { return _isEmitting || !_particles.empty(); }

    Color GetStartColor() const { return _startColor; }
    /// Counts for those to come.
    void SetStartColor(Color color) { _startColor = color; }

    const Mesh* GetMesh() const override { return _particles.empty() ? nullptr : &_mesh; }
    const Texture* GetTexture() const override { return _sprite ? _sprite->GetTexture().get() : nullptr; }

private:
    struct Particle {
        Vector3 position;
        Vector3 velocity;
        Vector3 acceleration;
        Color color;
        float size;
        float angle;
        float spin;
        float age;
        float lifetime;
    };

    void Emit(float seconds);
    void EmitOne();
    void Move(float seconds);
    void BuildMesh();
    /// Grows in, and fades out at the end of its life.
    static float GetPresence(const Particle& particle);

    std::shared_ptr<Sprite> _sprite;
    Color _startColor = Color::White;
    /// How many come at once, and how many a second for how long.
    int _burst = 0;
    float _rate = 10;
    float _duration = 1;
    bool _isLooping = false;
    bool _playAutomatically = true;
    /// How far around the position they begin.
    float _radius = 0;
    NumberRange _direction{0, 360};
    NumberRange _speed{100, 100};
    NumberRange _lifetime{1, 1};
    NumberRange _size{1, 1};
    NumberRange _spin;
    float _gravity = 0;

    std::vector<Particle> _particles;
    Mesh _mesh;
    bool _isEmitting = false;
    float _elapsed = 0;
    /// The part of the next one that is due already.
    float _due = 0;
};

}  // namespace Engine
