#pragma once

#include <gmock/gmock.h>

#include <map>
#include <nlohmann/json.hpp>

#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/GameStateEntity.h"
#include "game/core/flow/IGameStateFactory.h"
#include "game/level/Bars.h"
#include "game/level/Bonuses.h"
#include "game/level/IAIFacade.h"
#include "game/level/Input.h"
#include "game/mapobjects/StateController.h"
#include "game/workers/ai/AITaskFactory.h"
#include "game/workers/clan/PlayTime.h"
#include "game/workers/registries/BuildingManager.h"
#include "game/workers/registries/InteractableManager.h"
#include "game/workers/registries/WorkerManager.h"
#include "tests/game/workers/ClanLevel.h"

namespace Game::MapObjects {

using namespace Managers::GameManager;

// A level that is played, with real workers and a row of waypoints A B C D E F G, one unit apart. `MakeHut`
// gives the clan a home on A. Map objects are made from content, a list of states for a controller:
//
//     MakeObject('D', "ForwardStateController", {State("BaseState", {{"Cost", Stacks("3 Food")}}),
//     Cleared()});
class MapObjectTest : public ClanLevel {
protected:
    using Json = nlohmann::ordered_json;

    explicit MapObjectTest(const std::string& stock = "5 Food");

    // ---- Content
    // "2 Wood 1 HardGem"
    static Json Stacks(const std::string& text);
    // A state on which one worker works for a second, with these changes of its balance and its own fields.
    static Json State(const std::string& type, const Json& balance = Json::object(),
                      const Json& fields = Json::object());
    // Free to walk over, and nothing to do.
    static Json Cleared();
    StateController& MakeObject(char place, const std::string& controller, const std::vector<Json>& states,
                                const Json& fields = Json::object(),
                                const std::string& installer = "InteractableInstaller");
    StateController& MakeHut(int workers = 1);

    // ---- Play
    void Run(double seconds);
    void Tap(StateController& object) { signals.Fire(Level::InputDownSignal{&object.GetObject()}); }
    void ChangeState(GameState state) { gameManager.ChangeState(state); }
    void SetPaused(bool flag) { engine.Resolve<GamePauseManager>().SetGamePaused(flag); }
    // Counts a signal from now on.
    template <class Signal>
    std::shared_ptr<int> Count() {
        auto count = std::make_shared<int>(0);
        signals.Subscribe<Signal>(engine.GetLifetime(), [count](const Signal&) { ++*count; });
        return count;
    }

    // What content may name.
    class Assets final : public Engine::IAssetSource {
    public:
        std::shared_ptr<const void> FindAsset(std::type_index, const std::string& path) override {
            return all[path];
        }
        std::map<std::string, std::shared_ptr<const void>> all;
    };
    class States final : public IGameStateFactory {
        std::unique_ptr<GameStateEntity> CreateState(GameState) const override {
            return std::make_unique<GameStateEntity>();
        }
    };

    Assets assets;
    States gameStates;

private:
    void DeclareSignals();
};

}  // namespace Game::MapObjects
