#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Shows how far the download of new levels is, or that levels on the device are being checked. It goes when
// that ends or fails; when the player closes it, the download goes on.
class LoadingPackWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, Managers::PackManager::PackManager& packManager,
                   Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    void Update() override;

private:
    void Localize();
    void OnError();
    void UpdateDescription();
    void UpdateProgressText(float current, float total);
    // With one decimal place, as the player's language writes it.
    std::string ToText(float megabytes) const;

    Managers::PackManager::PackManager* _packManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    bool _isAwaitingChecksums = false;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _restoreButton;
    Engine::Link<Engine::UiImage> _progressBar;
    Engine::Link<Engine::Label> _label;
    Engine::Link<Engine::Label> _description;
    Engine::Link<Engine::Label> _progressText;
};

}  // namespace Game::UI
