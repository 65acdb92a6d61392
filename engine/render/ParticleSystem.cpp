/*
 * Simulates particles and draws each as the emitter's sprite. Update moves and ages the living
 * ones, adds new ones by trail, time and bursts, and then measures the bounds. Emission by rate
 * and trail goes through _owed, which holds fractions of particles between frames. Particles live
 * either in the world or in the object's space; MakeParticle and GetSpace have to agree on which,
 * as the first converts at birth and the second at drawing. Play, Stop and Clear reach the systems
 * on the objects below as well.
 */
#include "engine/render/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"

namespace Engine {

BRENNVALE_COMPONENT(ParticleSystem, Renderer);

namespace {

// Between the two neighbours in a list spread over 0..1.
template <class Value, class Mix>
Value AtPart(const std::vector<Value>& values, float part, Value otherwise, const Mix& mix) {
    if (values.empty()) return otherwise;
    // With three values and part 0.75 the place is 1.5, halfway between the second and the third.
    // Part 1 lands on the last, which has no neighbour, hence the check below.
    const float place = part * static_cast<float>(values.size() - 1);
    const auto index = static_cast<std::size_t>(place);
    if (index + 1 >= values.size()) return values.back();
    return mix(values[index], values[index + 1], place - static_cast<float>(index));
}

float MixNumbers(float a, float b, float t) {
    return a + (b - a) * t;
}

Color MixColors(Color a, Color b, float t) {
    return {MixNumbers(a.r, b.r, t), MixNumbers(a.g, b.g, t), MixNumbers(a.b, b.b, t),
            MixNumbers(a.a, b.a, t)};
}

Vec2 Direction(float degrees) {
    const float angle = glm::radians(degrees);
    return {std::cos(angle), std::sin(angle)};
}

}  // namespace

void ParticleBurst::Fields(FieldVisitor& visit) {
    visit("time", time)("count", count);
}

void ParticleEmitter::Fields(FieldVisitor& visit) {
    visit("sprite", sprite)("duration", duration)("isLooping", isLooping);
    visit("rate", rate)("ratePerUnit", ratePerUnit)("bursts", bursts);
    visit("mostParticles", mostParticles)("shape", shape)("shapeSize", shapeSize);
    visit("direction", direction)("spread", spread)("life", life)("speed", speed)("gravity", gravity);
    visit("drag", drag)("size", size)("sizeOverLife", sizeOverLife)("rotation", rotation)("spin", spin);
    visit("colorOverLife", colorOverLife)("isInWorld", isInWorld);
    // The fmod by the duration and the division of age by life both need a value above 0.
    visit.Check(duration > 0, "duration", "has to be above 0");
    visit.Check(life.x > 0 && life.y > 0, "life", "has to be above 0");
    visit.Check(mostParticles > 0 && mostParticles <= 5000, "mostParticles", "has to be from 1 to 5000");
}

void ParticleSystem::Construct(const Clock& clock) {
    _clock = &clock;
}

void ParticleSystem::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    visit("playsAtOnce", _playsAtOnce);
    // The emitter's fields stand beside the component's own, not in a block of their own, so their
    // names must not clash.
    _emitter.Fields(visit);
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    UpdateBounds();
    // Neighbours that start together must not look alike, and the same run has to look the same.
    const Vec2 place = GetTransform().World().origin * 64.0f;
    _random.seed(
        static_cast<unsigned>(_clock->Frame() * 7919 + std::lround(place.x) * 31 + std::lround(place.y)));
    _latestPlace = GetTransform().World().origin;
    if (!_playsAtOnce) return;
    _isPlaying = true;
    _time = 0;
}

void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    _particles.clear();
}

template <class Command>
void ParticleSystem::ForAllBelow(const Command& command) {
    const auto visit = [&](const auto& self, const Object& object) -> void {
        for (const auto& component : object.Components()) {
            if (auto* system = dynamic_cast<ParticleSystem*>(component.get())) command(*system);
        }
        for (const auto& child : object.Children()) self(self, *child);
    };
    visit(visit, GetObject());
}

void ParticleSystem::Play() {
    ForAllBelow([](ParticleSystem& system) {
        system._isPlaying = true;
        system._time = 0;
        system._owed = 0;
        system._latestPlace = system.GetTransform().World().origin;
    });
}

void ParticleSystem::Stop() {
    // Living particles go on until their life ends, as Update keeps working while there are some
    // left.
    ForAllBelow([](ParticleSystem& system) { system._isPlaying = false; });
}

void ParticleSystem::Clear() {
    ForAllBelow([](ParticleSystem& system) { system._particles.clear(); });
}

void ParticleSystem::Update() {
    const float seconds = _clock->DeltaTime();
    if (!_isPlaying && _particles.empty()) return;
    // Comes before emission, so that new particles keep age 0 and their starting place for this
    // frame.
    Move(seconds);
    if (_isPlaying) {
        EmitTrail();
        const float from = _time;
        _time += seconds;
        Emit(from, std::min(_time, _emitter.duration));
        if (_time >= _emitter.duration) {
            // With a duration of 1, a time of 0.95 and a step of 0.1 emit 0.95 to 1 above and 0 to
            // 0.05 below. The end is left out of each range, so a burst at 0 comes once a round.
            _time = std::fmod(_time, _emitter.duration);
            _isPlaying = _emitter.isLooping;
            if (_isPlaying) Emit(0, _time);
        }
    }
    UpdateBounds();
}

// Everything due from `from` on and before `to`.
void ParticleSystem::Emit(float from, float to) {
    if (!_isEmitting) return;
    for (const ParticleBurst& burst : _emitter.bursts) {
        if (burst.time >= from && burst.time < to) AddParticles(burst.count);
    }
    // At a rate of 30 and steps of 0.016 s, 0.48 is owed, then 0.96, then 1.44: the third step
    // adds one particle and keeps 0.44.
    _owed += _emitter.rate * (to - from);
    const float whole = std::floor(_owed);
    _owed -= whole;
    // Limited before the cast, as converting a float beyond the range of int is undefined.
    AddParticles(static_cast<int>(std::min(whole, static_cast<float>(_emitter.mostParticles))));
}

void ParticleSystem::EmitTrail() {
    const Vec2 place = GetTransform().World().origin;
    if (_isEmitting) _owed += _emitter.ratePerUnit * glm::length(place - _latestPlace);
    // Moves on even while emission is off, so switching it on again does not pay for the way in
    // between.
    _latestPlace = place;
}

void ParticleSystem::AddParticles(int count) {
    const auto most = static_cast<std::size_t>(_emitter.mostParticles);
    if (_particles.capacity() < most) _particles.reserve(most);
    // What goes over the limit is dropped, not owed.
    for (int i = 0; i < count && _particles.size() < most; ++i) _particles.push_back(MakeParticle());
}

ParticleSystem::Particle ParticleSystem::MakeParticle() {
    const float side = _emitter.spread / 2;
    Particle particle{};
    particle.position = PickStart();
    particle.velocity = Direction(_emitter.direction + Pick({-side, side})) * Pick(_emitter.speed);
    particle.life = Pick(_emitter.life);
    particle.size = Pick(_emitter.size);
    particle.rotation = Pick(_emitter.rotation);
    particle.spin = Pick(_emitter.spin);
    if (!_emitter.isInWorld) return particle;
    const Affine& world = GetTransform().World();
    particle.position = world.Point(particle.position);
    particle.velocity = world.Direction(particle.velocity);
    particle.size *= glm::length(world.yAxis);
    return particle;
}

Vec2 ParticleSystem::PickStart() {
    const Vec2 half = _emitter.shapeSize / 2.0f;
    switch (_emitter.shape) {
        case ParticleShape::Point:
            return {0, 0};
        case ParticleShape::Circle:
            // Even over the area: a circle of half the radius has a quarter of the area, and the
            // root turns 0.25 into 0.5. Unequal sides give an ellipse.
            return Direction(Pick({0, 360})) * half * std::sqrt(Pick({0, 1}));
        case ParticleShape::Ring:
            return Direction(Pick({0, 360})) * half;
        case ParticleShape::Box:
            return {Pick({-half.x, half.x}), Pick({-half.y, half.y})};
    }
    return {0, 0};
}

float ParticleSystem::Pick(Vec2 range) {
    const float part = static_cast<float>(_random() - std::minstd_rand::min()) /
                       static_cast<float>(std::minstd_rand::max() - std::minstd_rand::min());
    return MixNumbers(range.x, range.y, part);
}

void ParticleSystem::Move(float seconds) {
    // With drag 0.5 half the speed is left after a second, in one step or in many: two steps of
    // half a second keep about 0.707 each.
    const float kept = std::pow(1 - std::clamp(_emitter.drag, 0.0f, 1.0f), seconds);
    for (Particle& particle : _particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + _emitter.gravity * seconds) * kept;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    // Keeps age / life below 1 for what is placed and drawn afterwards.
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

Affine ParticleSystem::GetSpace() const {
    return _emitter.isInWorld ? Affine{} : GetTransform().World();
}

Affine ParticleSystem::GetPlacement(const Particle& particle) const {
    const float size =
        particle.size * AtPart(_emitter.sizeOverLife, particle.age / particle.life, 1.0f, MixNumbers);
    const Vec2 right = Direction(particle.rotation) * size;
    return GetSpace() * Affine{right, {-right.y, right.x}, particle.position};
}

void ParticleSystem::UpdateBounds() {
    const Vec2 origin = GetTransform().World().origin;
    _bounds = {origin, origin};
    if (!_emitter.sprite || _particles.empty()) return;
    const Rect picture = _emitter.sprite->Bounds();
    // Starts from a particle, not from the origin, which can lie far from particles left behind in
    // the world.
    _bounds = GetPlacement(_particles.front()).Bounds(picture);
    for (const Particle& particle : _particles)
        _bounds = _bounds.Union(GetPlacement(particle).Bounds(picture));
}

void ParticleSystem::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    if (!_emitter.sprite) return;
    DrawStyle own = style;
    for (const Particle& particle : _particles) {
        const float part = particle.age / particle.life;
        // Taken from `style` anew, so the tint does not pile up from particle to particle.
        own.color = style.color * AtPart(_emitter.colorOverLife, part, Color{}, MixColors);
        batcher.DrawSprite(*_emitter.sprite, GetPlacement(particle), own);
    }
}

}  // namespace Engine
