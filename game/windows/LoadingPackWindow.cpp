/*
 * Follows a download or a check of level packs by polling. While the window shows, `Update` asks
 * the pack manager for its state, refreshes texts and bar, and closes once neither is under way;
 * error signals close it sooner. It only reads from the manager, so closing it does not stop the
 * work.
 */
#include "game/windows/LoadingPackWindow.h"

#include <fmt/format.h>

#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/shared/NetworkSignals.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(LoadingPackWindow, StandardWindow);

void LoadingPackWindow::Construct(MenuWindowManager& windowManager,
                                  Managers::PackManager::PackManager& packManager,
                                  Systems::LocalizationSystem& localizationSystem) {
    _packManager = &packManager;
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { Close(); });
    OnClick(_restoreButton.Get(), [this] { Close(); });
    auto& signals = GetSignalBus();
    signals.Subscribe<Systems::LocalizationChangedSignal>(this, &LoadingPackWindow::Localize);
    // Three kinds of failure share one handler, as each just ends this window. `MenuAlertHandler`
    // listens to the same signals and tells the player what went wrong.
    signals.Subscribe<Managers::NetworkManager::NetworkErrorSignal>(this, &LoadingPackWindow::OnError);
    signals.Subscribe<Managers::FreeSpaceManager::SpaceErrorSignal>(this, &LoadingPackWindow::OnError);
    signals.Subscribe<Managers::PackManager::Signals::FailedLoadingLevelPackSignal>(
        this, &LoadingPackWindow::OnError);
    Localize();
}

void LoadingPackWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CancelButton", _cancelButton)("RestoreButton", _restoreButton)("ProgressBar", _progressBar)(
        "Label", _label)("Description", _description)("ProgressText", _progressText);
}

void LoadingPackWindow::Localize() {
    _label->SetText(_localizationSystem->_("ui.window.loadingpack.header"_text));
    UpdateDescription();
    // Zeros hide the amounts, and with them any text in the former language, until `Update` brings
    // current ones.
    UpdateProgressText(0, 0);
}

// The flag picks the text, so it must be set before the call.
void LoadingPackWindow::UpdateDescription() {
    auto description =
        _localizationSystem->_(_isAwaitingChecksums ? "ui.window.loadingpack.checking"_text
                                                    : "ui.window.loadingpack.description"_text);
    StringExtensions::ReplaceAll(description, "\\n", "\n");
    _description->SetText(description);
}

void LoadingPackWindow::Show() {
    Open();
    FadeIn();
    // A check of levels has no download to measure, so it goes without the bar.
    _progressBar->SetEnabled(_packManager->IsLoadingLevelPack());
}

void LoadingPackWindow::Update() {
    if (!IsShowing()) return;
    const bool isLoading = _packManager->IsLoadingLevelPack();
    // A running download comes first: the check counts only when nothing is being loaded.
    const bool isAwaitingChecksums = !isLoading && _packManager->IsAwaitingChecksums();
    if (!isLoading && !isAwaitingChecksums) return Close();
    // `exchange` stores the new state and returns the old one, so the description is looked up
    // again only on a change, for instance when a download gives way to a check, and not on every
    // update.
    if (std::exchange(_isAwaitingChecksums, isAwaitingChecksums) != isAwaitingChecksums) UpdateDescription();
    UpdateProgressText(_packManager->GetDownloadCurrentInMegabytes(),
                       _packManager->GetDownloadTotalInMegabytes());
    _progressBar->SetFillAmount(_packManager->GetDownloadProgress());
}

void LoadingPackWindow::OnError() {
    // The subscriptions last while the window is closed, so a signal may find nothing to close.
    if (IsShowing()) Close();
}

void LoadingPackWindow::UpdateProgressText(float current, float total) {
    // In megabytes, and the smallest step that one decimal place can show. A total of 0.04 hides
    // the text, one of 45.3 shows it.
    constexpr float smallestShown = 0.1f;
    const bool isShown = total >= smallestShown;
    _progressText->GetObject().SetActive(isShown);
    if (!isShown) return;
    _progressText->SetText(
        _localizationSystem->_("ui.window.loadingpack.progress"_text, {ToText(current), ToText(total)}));
}

std::string LoadingPackWindow::ToText(float megabytes) const {
    auto text = fmt::format("{:.1f}", megabytes);
    // English keeps the point: 12.34 becomes "12.3" there and "12,3" in every other language.
    if (_localizationSystem->CurrentLocalization() != "en") StringExtensions::ReplaceAll(text, ".", ",");
    return text;
}

}  // namespace Game::UI
