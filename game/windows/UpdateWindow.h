#pragma once

#include "game/persistence/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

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
