/*
 * Shows a localized notice with a button that closes it. `Construct` registers the window, wires
 * the button and sets the first text; a change of language runs the same `Localize` again. Each
 * `Show` also asks for a network check before the base class opens the window.
 */
#include "game/windows/ComingSoonWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/shared/NetworkSignals.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ComingSoonWindow, StandardWindow);

void ComingSoonWindow::Construct(MenuWindowManager& windowManager,
                                 Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_okButton.Get(), [this] { Close(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &ComingSoonWindow::Localize);
    Localize();
}

void ComingSoonWindow::Fields(Engine::FieldVisitor& visit) {
    visit("OkButton", _okButton)("WarningText", _warningText);
}

void ComingSoonWindow::Localize() {
    auto warning = _localizationSystem->_("ui.window.comingsoon.warning"_text);
    // A backslash followed by the letter n becomes a real line break; otherwise the label would
    // get those two characters.
    StringExtensions::ReplaceAll(warning, "\\n", "\n");
    _warningText->SetText(warning);
}

void ComingSoonWindow::Show() {
    GetSignalBus().Fire(Managers::NetworkManager::NetworkForceCheckSignal{});
    StandardWindow::Show();
}

}  // namespace Game::UI
