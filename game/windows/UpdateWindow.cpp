#include "game/windows/UpdateWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/ui/Button.h"
#include "game/records/EScreenType.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UpdateWindow, StandardWindow);

void UpdateWindow::Construct(MenuWindowManager& windowManager) {
    Register(windowManager);
    OnClick(_updateButton.Get(), [this] {
        Engine::System::OpenUrl(_storePage);
        Close();
    });
    OnClick(_exitButton.Get(), [this] { Close(); });
}

void UpdateWindow::Fields(Engine::FieldVisitor& visit) {
    visit("StorePage", _storePage)("UpdateButton", _updateButton)("ExitButton", _exitButton);
}

void UpdateWindow::Show() {
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::Update);
}

}  // namespace Game::UI
