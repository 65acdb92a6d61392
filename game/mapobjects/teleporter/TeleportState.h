#pragma once

#include "engine/scene/Component.h"
#include "game/level/IStateController.h"
#include "game/level/PlayerFeedback.h"
#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

// One mouth of a teleporter: the waypoint at the mouth, the one before it and the one behind it.
struct TeleporterPart {
    enum class EState { None, Outer, Central, Inner };

    Engine::Weak<WayPoint> CentralPoint;
    Engine::Weak<WayPoint> InnerPoint;
    Engine::Weak<WayPoint> OuterPoint;

    // Where the worker has just come.
    EState CheckState(const IAIFacade& worker) const;
};

// What is seen and heard there when somebody goes in or comes out.
class TeleportState final : public Engine::Component,
                            public IState,
                            public IPathSettingsProvider,
                            public IBounds {
public:
    void Construct(Managers::AudioManager::AudioManager& audio, IFXPlayer* effects);
    void Fields(Engine::FieldVisitor& visit) override;

    void Init() override {}
    void Enter() override { Announce(_fx.OnStarted, _audioSettings.Interaction); }
    void Tick() override {}
    void Exit() override { Announce(_fx.OnFinished, _audioSettings.Finish); }
    Vec3 GetPosition() const override { return GetTransform().Position(); }
    const PathSettings& GetPathSettings() const override { return _path; }
    Bounds GetBounds() const override;

    const TeleporterPart& GetTeleportPart() const { return _teleporterPart; }
    void SetTeleportPart(const TeleporterPart& part) { _teleporterPart = part; }

private:
    void Announce(const FXTemplate& effect, const Engine::Asset<Engine::AudioClip>& clip) const;

    Managers::AudioManager::AudioManager* _audio = nullptr;
    IFXPlayer* _effects = nullptr;
    AudioSettings _audioSettings;
    FXSettings _fx;
    PathSettings _path;
    TeleporterPart _teleporterPart;
};

}  // namespace Game::MapObjects
