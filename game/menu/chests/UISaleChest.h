/*
 * Declares the sale button, which combines three triggers: signals that run UpdateState, a timer
 * polled in Update, and a routine begun in Start. They meet in the finish time, which UpdateState
 * writes and the countdown reads.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/async/Routine.h"
#include "game/core/Forward.h"
#include "game/menu/buttons/UIButton.h"
#include "game/rewards/Forward.h"
#include "game/shared/DateTime.h"
#include "game/shared/Forward.h"
#include "game/shared/helpers/Timer.h"

namespace Engine {
class RoutineRunner;
}

namespace Game::UI {

// Leads to the current sale and shows how long it lasts. Who starts the game is shown a sale by itself,
// unless that was not long ago.
class UISaleChest final : public UIButton {
public:
    void Construct(Managers::SaleManager::SaleManager& saleManager,
                   const Systems::LocalizationSystem& localizationSystem,
                   const Managers::NetworkTimeManager::NetworkTimeManager& time,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::NetworkManager::INetworkManager& networkManager,
                   const Engine::Clock& clock, Engine::RoutineRunner& routines);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;
    void Update() override;

private:
    void UpdateState();
    void UpdateCountdown();
    // Runs across several frames and uses the members after its wait, so it is started with the
    // lifetime token of the button.
    Engine::Routine ShowAtStart();
    void OnButtonClick() override;

    // Not const like most of the others, because showing the sale unasked also saves the sales.
    Managers::SaleManager::SaleManager* _saleManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    const Managers::NetworkTimeManager::NetworkTimeManager* _time = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::RoutineRunner* _routines = nullptr;
    Engine::Link<Engine::Label> _text;
    // Stays at the minimum until a sale is found, so until then a tick counts as finished and
    // hides the button.
    DateTime _finishTime = minDateTime;
    // Decides on which frames Update looks at the time at all, so the label is not rebuilt on each
    // of them.
    Timer _timer{30, Timer::endless};
};

}  // namespace Game::UI
