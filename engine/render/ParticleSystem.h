#pragma once

#include <random>
#include <vector>

#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

namespace Engine {

class Clock;

enum class ParticleShape {
    Point,
    // Inside a circle as wide as the shape.
    Circle,
    // On its edge.
    Ring,
    Box,
};

// So many particles at once, so many seconds after the start of each round.
struct ParticleBurst {
    float time = 0;
    int count = 10;

    void Fields(FieldVisitor& visit);
};

// How particles come into being and what becomes of them. Pairs of numbers are the least and the most. Lists
// "over life" are spread evenly from birth to death.
struct ParticleEmitter {
    Asset<Sprite> sprite;
    // Of one round; with `isLooping` the next one follows.
    float duration = 1;
    bool isLooping = false;
    // Particles a second, and for each unit that the object moves: a trail.
    float rate = 0;
    float ratePerUnit = 0;
    std::vector<ParticleBurst> bursts;
    int mostParticles = 200;

    ParticleShape shape = ParticleShape::Point;
    Vec2 shapeSize{1, 1};
    // Degrees from the right, counter-clockwise; particles leave up to half of `spread` to either side.
    float direction = 90;
    float spread = 360;

    Vec2 life{1, 1};
    Vec2 speed{1, 1};
    // Units a second, each second.
    Vec2 gravity{0, 0};
    // The share of its speed that a particle loses in a second.
    float drag = 0;
    // Of the sprite's own size.
    Vec2 size{1, 1};
    std::vector<float> sizeOverLife;
    Vec2 rotation{0, 0};
    // Degrees a second.
    Vec2 spin{0, 0};
    std::vector<Color> colorOverLife;
    // Particles stay where they were left when the object moves on.
    bool isInWorld = true;

    void Fields(FieldVisitor& visit);
};

// Particles at its object's place. Commands reach the particle systems on all objects below as well.
class ParticleSystem final : public Renderer {
public:
    void Construct(const Clock& clock);
    void Fields(FieldVisitor& visit) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;

    // From the start of a round; particles that live go on.
    void Play();
    // No new ones; those that live go on.
    void Stop();
    // Takes away those that live.
    void Clear();

    // Whether new ones come while it plays; of this system alone.
    void SetEmitting(bool isEmitting) { _isEmitting = isEmitting; }
    // Of this system alone.
    int GetParticleCount() const { return static_cast<int>(_particles.size()); }
    void SetEmitter(ParticleEmitter emitter) { _emitter = std::move(emitter); }

    Rect GetWorldBounds() const override { return _bounds; }

private:
    struct Particle {
        Vec2 position;
        Vec2 velocity;
        float age;
        float life;
        float size;
        float rotation;
        float spin;
    };

    template <class Command>
    void ForAllBelow(const Command& command);
    void Emit(float from, float to);
    void EmitTrail();
    void AddParticles(int count);
    Particle MakeParticle();
    Vec2 PickStart();
    float Pick(Vec2 range);
    void Move(float seconds);
    Affine GetSpace() const;
    Affine GetPlacement(const Particle& particle) const;
    void UpdateBounds();
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

    const Clock* _clock = nullptr;
    ParticleEmitter _emitter;
    bool _playsAtOnce = true;
    bool _isPlaying = false;
    bool _isEmitting = true;
    // In the present round.
    float _time = 0;
    // Parts of a particle left over from the rates.
    float _owed = 0;
    // Where the object was in the last frame.
    Vec2 _latestPlace{0, 0};
    std::vector<Particle> _particles;
    Rect _bounds;
    std::minstd_rand _random;
};

}  // namespace Engine
