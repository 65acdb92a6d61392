/*
 * Offers the store page or a way out; both buttons close the window, and each showing is timed and
 * asks for a network check.
 */
#include "game/windows/UpdateWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/ui/Button.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/records/EScreenType.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UpdateWindow, StandardWindow);

void UpdateWindow::Construct(MenuWindowManager& windowManager,
                             const Managers::PackManager::UrlSettings& urls) {
    _urls = &urls;
    Register(windowManager);
    OnClick(_updateButton.Get(), [this] {
        // The address is read at the tap, through a pointer, so the settings have to outlive the
        // window.
        Engine::System::OpenUrl(_urls->GetStorePage());
        Close();
    });
    OnClick(_exitButton.Get(), [this] { Close(); });
}

void UpdateWindow::Fields(Engine::FieldVisitor& visit) {
    visit("UpdateButton", _updateButton)("ExitButton", _exitButton);
}

void UpdateWindow::Show() {
    // Starts the clock without reporting a visit; the fade-out in `StandardWindow` ends it and
    // reports the time.
    MeasureVisit(Systems::AnalyticsSystem::EScreenType::Update);
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show();
}

}  // namespace Game::UI
