#pragma once

#include "engine/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Tells that there is no connection, and goes when it is back.
class NetworkErrorWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager,
                   Managers::NetworkManager::INetworkManager& networkManager,
                   Engine::ReachabilityMonitor& reachability);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    void Update() override;

private:
    Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Engine::ReachabilityMonitor* _reachability = nullptr;
    Engine::Link<Engine::Button> _okButton;
    // For players who pay for their data.
    Engine::Link<Engine::Object> _warningText;
    Engine::Link<Engine::Object> _image;
};

}  // namespace Game::UI
