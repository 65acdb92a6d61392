/*
 * Presents a newly unlocked booster with its picture, name, description and amount, and notes in
 * the save that it was seen. Show starts loading the picture and fills in the texts from _params,
 * so SetParams has to come first. Localize runs again when the language changes, which may happen
 * while the window is up. The press on the button closes the window and writes the note.
 */
#include "game/shop/gifts/UnlockBoosterWindow.h"

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shop/BuyBoosterWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UnlockBoosterWindow, StandardWindow);

void UnlockBoosterWindow::Construct(MenuWindowManager& windowManager,
                                    const Systems::LocalizationSystem& localizationSystem,
                                    IUIIconLocator& iconLocator,
                                    Managers::SaveManager::ISaveManager& saveManager) {
    _localizationSystem = &localizationSystem;
    _iconLocator = &iconLocator;
    _saveManager = &saveManager;
    Register(windowManager);
    OnClick(_getButton.Get(), [this] { OnGetClick(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &UnlockBoosterWindow::Localize);
}

void UnlockBoosterWindow::Fields(Engine::FieldVisitor& visit) {
    visit("Label", _label)("Description", _description)("Count", _count)("BoosterImage", _boosterImage)(
        "GetButton", _getButton);
}

void UnlockBoosterWindow::Show() {
    // The icon's name is the name of the enum value with Market after it, so renaming a value also
    // changes which sprite is asked for.
    const auto icon = std::string(Engine::EnumToText(_params.Type)) + "Market";
    // The sprite may arrive after the window is shown, and until then the image keeps what it had.
    // The callback uses this window, so the request carries the token of its lifetime.
    _iconLocator->GetIconToStringAsync(icon, GetLifetime().GetToken(), [this](Engine::SpritePtr sprite) {
        _boosterImage->SetSprite(std::move(sprite));
    });
    Localize();
    StandardWindow::Show();
}

void UnlockBoosterWindow::Localize() {
    // Another language may come before any gift.
    if (_params.Type == Managers::BoosterManager::BoosterType::None) return;
    const auto& texts = *_localizationSystem;
    // The keys come from BuyBoosterWindow, so a booster is called and described the same here as
    // where it is bought.
    _label->SetText(texts._(BuyBoosterWindow::GetText("label", _params.Type)));
    _description->SetText(texts._(BuyBoosterWindow::GetText("description", _params.Type)));
    _count->SetText(texts._("ui.market.amount"_text, {std::to_string(_params.Amount)}));
}

void UnlockBoosterWindow::OnGetClick() {
    // The button can still be pressed while the window closes; a second press must not close and
    // save again.
    if (IsClosing()) return;
    Close();
    auto& storage = *_saveManager->GetActiveStorage();
    // The note is kept by the current level and not by the type of booster. It has to be set
    // before Save, or it would miss that write.
    storage.SetIsBoosterAlreadyUnlocked(storage.GetCurrentLevel());
    _saveManager->Save(false);
}

}  // namespace Game::UI
