/*
 * Plays an effect and a sound at a teleporter mouth, and tells which of its waypoints a worker
 * reached last. Enter and Exit both go through Announce, each with its own effect and clip.
 * Construct must come before them, since it supplies the audio manager.
 */
#include "game/mapobjects/teleporter/TeleportState.h"

#include "engine/render/Renderer.h"
#include "game/core/audio/AudioManager.h"
#include "game/level/IAIFacade.h"
#include "game/level/WayPoint.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(TeleportState, Engine::Component);

namespace {

constexpr float effectSeconds = 0.5f;

}  // namespace

TeleporterPart::EState TeleporterPart::CheckState(const IAIFacade& worker) const {
    const auto* latest = worker.GetMovementController().GetLatestWayPoint();
    // An unset point would equal a null waypoint, so null is ruled out first.
    if (!latest) return EState::None;
    if (latest == OuterPoint.Get()) return EState::Outer;
    if (latest == CentralPoint.Get()) return EState::Central;
    return latest == InnerPoint.Get() ? EState::Inner : EState::None;
}

void TeleportState::Construct(Managers::AudioManager::AudioManager& audio, IFXPlayer* effects) {
    _audio = &audio;
    _effects = effects;
}

void TeleportState::Fields(Engine::FieldVisitor& visit) {
    visit("AudioSettings", _audioSettings)("FXSettings", _fx)("PathSettings", _path);
}

Bounds TeleportState::GetBounds() const {
    auto* renderer = GetObject().FindInChildren<Engine::Renderer>(true);
    if (!renderer) return {GetPosition(), {1, 1, 1}};
    const auto area = renderer->GetWorldBounds();
    // A renderer area from (0, 0) to (4, 2) gives the centre (2, 1) at the object's own z, and the
    // size (4, 2, 1).
    return {{(area.min + area.max) * 0.5f, GetPosition().z}, {area.max - area.min, 1}};
}

void TeleportState::Announce(const FXTemplate& effect, const Engine::Asset<Engine::AudioClip>& clip) const {
    // The effect player may be null, and effect and clip are each optional, so one can play
    // without the other.
    if (effect && _effects) {
        auto place = std::make_shared<VectorPositionProvider>(GetPosition() - Vec3{0, 0, 2});
        _effects->Play(effect, place, effectSeconds);
    }
    if (clip) _audio->Play(clip.Share(), {});
}

}  // namespace Game::MapObjects
