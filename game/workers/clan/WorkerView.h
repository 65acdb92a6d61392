#pragma once

#include <array>

#include "engine/Forward.h"
#include "game/level/Effects.h"
#include "game/level/IAIFacade.h"
#include "game/level/MapEntity.h"
#include "game/level/PlayerFeedback.h"

namespace Game::Level {

// How a worker looks. Below its object lie his skeletons: "down", "down_right" and "up_right"; the looks to
// the left are mirrored. A worker may have "down" alone.
class WorkerView : public MapEntity, public IAIViewController {
public:
    void Construct(IFXPlayer* fxPlayer, const Engine::Clock& clock) {
        _fxPlayer = fxPlayer;
        _clock = &clock;
    }
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Initialize() override;
    void Update() override;
    void OnDestroy() override;

    // If the picture hides him where he stands, he is shown beside it until he walks on, and touched there.
    // For his work and his ways he stays where he is.
    void ShowBeside(const Bounds& picture);
    void SetVisibility(bool flag) override;
    void SetDirection(eDirection direction) override;
    Engine::Vec3 GetPosition() const override { return GetTransform().Position(); }
    void ShowTeleportationEffect() override;
    void ShowBoosterRunEffect() override;
    void ShowBoosterEffect(const Engine::Vec3& position) override;
    void SetSkin(const std::string& workerSkin) override;

private:
    using Playable = Engine::Weak<IFXPlayable>;
    enum EGroup { Down, DownRight, UpRight };
    struct Look {
        EGroup group;
        bool isMirrored;
    };

    static Look LookTo(eDirection direction);
    void ShowGroup(EGroup group);
    void PlayAt(const FXTemplate& effect, const Engine::Vec3& position);
    Playable PlayFollowing(const FXTemplate& effect, const Engine::Vec3& offset);
    Engine::Vec2 GetPlace() const { return GetObject().Parent()->GetTransform().Position(); }

    IFXPlayer* _fxPlayer = nullptr;
    const Engine::Clock* _clock = nullptr;
    std::array<std::vector<Engine::Renderer*>, 3> _renderers;
    eDirection _currentDirection = eDirection::BottomRight;
    bool _isInvisible = false;
    // How far beside his place he is shown, and that place.
    float _aside = 0;
    Engine::Vec2 _place{0, 0};
    Engine::CircleCollider* _body = nullptr;
    Engine::Vec2 _bodyOffset{0, 0};

    FXTemplate _runEffect;
    FXTemplate _teleportEffect;
    FXTemplate _boosterEffect;
    FXTemplate _boosterInteractEffect;
    Playable _runPlayable;
    Playable _boosterPlayable;
};

}  // namespace Game::Level
