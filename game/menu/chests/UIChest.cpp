/*
 * Gives the menu chests their common behaviour: it wires the two buttons, switches between the
 * ready and the closed look, and lets a tutorial borrow the chest and hand it back. Subclasses
 * decide in UpdateState what is to be seen and use ShowReady, SetCount, SetProgress or Announce
 * for it, while their Explain feeds the popup. Construct has to come before these, because the
 * pointers they go through are null until then.
 */
#include "game/menu/chests/UIChest.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(UIChest, Engine::Component);

void UIChest::Construct(Engine::SignalBus& signalBus, WindowManager& globalWindows,
                        MenuWindowManager& menuWindows, const Systems::LocalizationSystem& localizationSystem,
                        IUIIconLocator& iconLocator) {
    _signalBus = &signalBus;
    _globalWindows = &globalWindows;
    _menuWindows = &menuWindows;
    _localizationSystem = &localizationSystem;
    _iconLocator = &iconLocator;
}

void UIChest::Fields(Engine::FieldVisitor& visit) {
    visit("OpenButton", _openButton)("PopupButton", _popupButton)("Open", _open)("Close", _close)(
        "Light", _light)("Count", _count)("Fill", _fill);
}

void UIChest::Awake() {
    // Both handlers capture a bare this, so they are registered with the lifetime token of the
    // chest.
    const auto owner = GetLifetime().GetToken();
    OnClickWithSound(*_popupButton, owner, *_signalBus, [this] { OnPopupClick(); });
    OnClickWithSound(*_openButton, owner, *_signalBus, [this] { OnOpenClick(); });
}

void UIChest::SetParent(Engine::Object& parent) {
    if (GetObject().Parent() == &parent) return;
    // Read before the move, so that the chest keeps its local position and scale under the new
    // parent.
    Place place{GetObject().Parent(), GetRectTransform().GetAnchoredPosition(), GetTransform().LocalScale()};
    // From lesson to lesson it still belongs in the menu.
    if (!_home) _home = place;
    place.parent = &parent;
    PutInto(place);
}

void UIChest::ResetObject() {
    if (_home) PutInto(*_home);
    _home.reset();
    UpdateState();
}

void UIChest::PutInto(const Place& place) {
    // The parent goes first, because scale and anchored position are relative to it.
    GetObject().SetParent(place.parent);
    GetTransform().SetLocalScale(place.scale);
    GetRectTransform().SetAnchoredPosition(place.position);
}

Engine::RectTransform& UIChest::GetRectTransform() const {
    return *GetObject().Find<Engine::RectTransform>();
}

void UIChest::OnPopupClick() {
    const auto explanation = Explain();
    // The popup opens once the icon has arrived. The explanation is captured by value, as the
    // local one may be gone by then, so the goal shown is the one from the moment of the tap.
    _iconLocator->GetIconToStringAsync(
        explanation.icon, GetLifetime().GetToken(), [this, explanation](const Engine::SpritePtr& icon) {
            const auto& texts = *_localizationSystem;
            _globalWindows->Show<GenericPopupWindow>({GenericPopupWindowParams{
                texts._(explanation.header), texts._(explanation.text, {std::to_string(explanation.goal)}),
                texts._("ui.button.ok"_text), explanation.screen, icon, nullptr}});
        });
}

void UIChest::ShowReady(bool isReady) {
    _openButton->GetObject().SetActive(isReady);
    _open->SetActive(isReady);
    _light->SetActive(isReady);
    _popupButton->GetObject().SetActive(!isReady);
    _close->SetActive(!isReady);
}

void UIChest::SetCount(const std::string& text) {
    _count->SetText(text);
}

void UIChest::SetProgress(int count, int maximum) {
    SetCount(fmt::format("{}/{}", count, maximum));
    // 3 of 10 gives the text 3/10, a fill of 0.3 and a closed chest; 10 of 10 opens it. The
    // maximum must not be zero, and a count above it is not clamped.
    _fill->SetFillAmount(static_cast<float>(count) / static_cast<float>(maximum));
    ShowReady(count >= maximum);
}

void UIChest::Announce(const Engine::TextKey& text) {
    // Overwrites the text of SetProgress, so a chest that uses both has to call this last.
    SetCount(_localizationSystem->_(text));
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ChestAviable});
}

}  // namespace Game::UI
