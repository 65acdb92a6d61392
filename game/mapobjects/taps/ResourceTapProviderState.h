#pragma once

#include "engine/render/Sprite.h"
#include "game/core/audio/PlayableAudio.h"
#include "game/mapobjects/sources/ResourceProviderState.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// What is thrown, from where and to where; offsets from the producer.
struct ResourceDropSettings {
    FXTemplate ResourcePrefab;
    Vec3 StartDropPosition{0, 0, 0};
    Vec3 EndDropPosition{0, 0, 0};
    // Instead of the resource's own picture.
    Engine::Asset<Engine::Sprite> OverrideIcon;

    void Fields(Engine::FieldVisitor& visit) {
        visit("ResourcePrefab", ResourcePrefab)("StartDropPosition", StartDropPosition)(
            "EndDropPosition", EndDropPosition)("OverrideIcon", OverrideIcon);
    }
};

// Throws what it makes onto the ground, for the player to pick up by a tap. `FloatParam0` seconds after that
// comes the next one.
class ResourceTapProviderState final : public ResourceProviderState, public IResourceDropSettingsProvider {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Init() override;
    void Enter() override;
    void Exit() override;
    void Tick() override;
    float GetLastTime() const override;

    Vec3 GetStartResourceDropSettings() const override { return _drop.StartDropPosition + GetPosition(); }
    Vec3 GetEndResourceDropSettings() const override { return _drop.EndDropPosition + GetPosition(); }

protected:
    void Deliver() override;
    // The next period begins when the thing has been picked up.
    void Restart() override {}
    void FireSpeed(float multiplier) override;

private:
    void RestartProvider();
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void StopWorkSound();
    std::vector<Vec3> GetFlight() const;

    ResourceDropSettings _drop;
    bool _isResourceDrop = false;
    Engine::Weak<Engine::Object> _resource;
    Engine::Weak<Managers::AudioManager::PlayableAudio> _workSound;
};

}  // namespace Game::MapObjects
