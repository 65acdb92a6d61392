/*
 * Writes test options and version numbers into labels and decides whether they are seen. Both
 * kinds of label share Init, which asks the subclass for the text and then sets the visibility. It
 * runs at Awake and again with each signal the subclass subscribed to, so it has to bear being
 * repeated.
 */
#include "game/devtools/panel/QaLabels.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/remote/RemoteSettingsManager.h"

namespace Game::UI {

using Managers::RemoteSettingsManager::RemoteSettingsLoadedSignal;

BRENNVALE_COMPONENT(QaLabel, Engine::Component);
BRENNVALE_COMPONENT(UIABIdentificators, QaLabel);
BRENNVALE_COMPONENT(UIVersionDisplay, QaLabel);

void QaLabel::Fields(Engine::FieldVisitor& visit) {
    visit("ShowOnlyInQA", _showOnlyInQA);
}

void QaLabel::Init() {
    // An object without a label skips the text but still gets its visibility below.
    if (auto* label = GetObject().FindInChildren<Engine::Label>(true)) label->SetText(GetText());
    // With _showOnlyInQA set, a version of another type hides the whole object, and with it unset
    // the type does not matter.
    GetObject().SetActive(!_showOnlyInQA ||
                          _version->VersionType == Managers::VersionManager::GameVersionType::QA);
}

void UIABIdentificators::Construct(Engine::SignalBus& signalBus,
                                   const Managers::ABTestManager::ABTestManager& abTestManager) {
    _abTestManager = &abTestManager;
    // Init takes no signal: it reads everything again from the managers, so one method answers
    // both signals.
    signalBus.Subscribe<RemoteSettingsLoadedSignal>(this, &UIABIdentificators::Init);
    signalBus.Subscribe<Managers::ABTestManager::ABTestSettingsChangedSignal>(this,
                                                                              &UIABIdentificators::Init);
}

std::string UIABIdentificators::GetText() const {
    std::vector<std::string> options;
    for (auto& test : _abTestManager->GetRunningTests()) options.push_back(test->GetOptionValue());
    for (auto& test : _abTestManager->GetRunningABCTests()) options.push_back(test->GetOptionValue());
    // Two running tests give two lines with no break after the last, and no tests give an empty
    // text.
    return fmt::format("{}", fmt::join(options, "\n"));
}

void UIVersionDisplay::Construct(
    Engine::SignalBus& signalBus,
    const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings) {
    _remoteSettings = &remoteSettings;
    signalBus.Subscribe<RemoteSettingsLoadedSignal>(this, &UIVersionDisplay::Init);
    signalBus.Subscribe<Managers::PackManager::Signals::LevelGroupChangedSignal>(this,
                                                                                 &UIVersionDisplay::Init);
}

std::string UIVersionDisplay::GetText() const {
    // A build version of 1.2 with remote settings 34 reads v1.2.34.
    return "v" + GetVersion().Version + "." + _remoteSettings->GetVersion();
}

}  // namespace Game::UI
