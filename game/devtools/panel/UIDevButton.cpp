/*
 * Gives developer buttons their common behaviour: visibility, text, click and a pause after the
 * click. Construct takes the present mode and subscribes to changes of mode and language, and both
 * lead to Refresh, which alone decides what is seen. Subclasses supply the click and may replace
 * the text or the condition for being useful.
 */
#include "game/devtools/panel/UIDevButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/developer/DevModeManager.h"
#include "game/core/localization/LocalizationSystem.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(UIDevButton, Engine::Component);

void UIDevButton::Construct(Engine::SignalBus& signalBus,
                            const Managers::DevModeManager::DevModeManager& devModeManager,
                            const Systems::LocalizationSystem& localizationSystem) {
    _signalBus = &signalBus;
    _localizationSystem = &localizationSystem;
    // Read once here, as the signal tells only of later changes.
    _isDev = devModeManager.IsDevMode();
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIDevButton::Refresh);
    signalBus.Subscribe<DevModeChangedSignal>(this, &UIDevButton::OnDevModeChanged);
}

void UIDevButton::Fields(Engine::FieldVisitor& visit) {
    visit("Text", _text)("LocalKit", _localkit);
}

void UIDevButton::Awake() {
    OnClickWithSound(*GetObject().Find<Engine::Button>(), GetLifetime().GetToken(), *_signalBus,
                     [this] { OnButtonClick(); });
    Refresh();
}

// It may have been hidden while it rested.
void UIDevButton::OnEnable() {
    GetObject().Find<Engine::Button>()->SetInteractable(true);
}

std::string UIDevButton::GetText() const {
    return _localizationSystem->_(_localkit);
}

void UIDevButton::Refresh() {
    const bool isVisible = _isDev && IsUseful();
    // GetText is called only when IsUseful holds, so a subclass may count on that condition in it.
    if (isVisible) _text->SetText(GetText());
    GetObject().SetActive(isVisible);
}

void UIDevButton::OnDevModeChanged(const DevModeChangedSignal& signal) {
    _isDev = signal.Flag;
    Refresh();
}

void UIDevButton::Rest(double seconds) {
    GetObject().Find<Engine::Button>()->SetInteractable(false);
    // The wait runs as a routine, so Rest returns at once and the click ends while the button is
    // still off.
    StartRoutine(WakeUp(seconds));
}

Engine::Routine UIDevButton::WakeUp(double seconds) {
    co_await Engine::Seconds(seconds);
    GetObject().Find<Engine::Button>()->SetInteractable(true);
}

}  // namespace Game::UI
