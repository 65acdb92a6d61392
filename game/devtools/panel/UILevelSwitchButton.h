#pragma once

#include "engine/Forward.h"
#include "engine/ui/PointerHandlers.h"
#include "game/core/Forward.h"
#include "game/devtools/panel/UIDevButton.h"
#include "game/persistence/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Goes one level on or back, and from one end of the game to the other. Held, it goes on and on, ever faster.
class UILevelSwitchButton final : public UIDevButton, public Engine::IPointerHandler {
public:
    enum class eMode : int { Forward = 0, Backward = 1 };

    void Construct(Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::GameManager::GameManager& gameManager, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Update() override;
    void OnDisable() override { _isDown = false; }

    void OnPointerDown(const Engine::PointerEvent&) override;
    void OnPointerUp(const Engine::PointerEvent&) override { _isDown = false; }
    void OnPointerExit(const Engine::PointerEvent&) override { _isDown = false; }

private:
    void OnButtonClick() override;
    std::string GetText() const override;
    bool IsUseful() const override;
    void ToggleButton(const EnablePlayButtonSignal& signal);

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    eMode _mode = eMode::Forward;
    // Whether players can start a level now.
    bool _isEnabled = true;

    bool _isDown = false;
    double _downTime = 0;
    // Frames since the last step, more of them the faster it goes.
    int _missCount = 0;
    int _switchSpeed = 1;
};

}  // namespace Game::UI
