#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::Managers::PackManager {
struct UrlSettings;
}

namespace Game::UI {

class MenuWindowManager;

// Tells that this build is too old to go on, and leads to the store.
class UpdateWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, const Managers::PackManager::UrlSettings& urls);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    const Managers::PackManager::UrlSettings* _urls = nullptr;
    Engine::Link<Engine::Button> _updateButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
