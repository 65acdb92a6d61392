#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

struct UnlockBoosterWindowParams {
    Managers::BoosterManager::BoosterType Type{};
    int Amount = 0;
};

// Presents a booster that can be used from this level on, and how many the player was given.
class UnlockBoosterWindow final : public StandardWindow {
public:
    using Params = UnlockBoosterWindowParams;

    void Construct(MenuWindowManager& windowManager, const Systems::LocalizationSystem& localizationSystem,
                   IUIIconLocator& iconLocator, Managers::SaveManager::ISaveManager& saveManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params) { _params = params; }
    void Show() override;
    // From now on it counts as seen.
    void OnGetClick();

private:
    void Localize();

    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Params _params;
    Engine::Link<Engine::Label> _label;
    Engine::Link<Engine::Label> _description;
    Engine::Link<Engine::Label> _count;
    Engine::Link<Engine::UiImage> _boosterImage;
    Engine::Link<Engine::Button> _getButton;
};

}  // namespace Game::UI
