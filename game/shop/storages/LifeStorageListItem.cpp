/*
 * Fills one pooled row for a stored life and handles its button. Spawned keeps a copy of the life,
 * whose source picks both sprite and text and whose id is used to consume it on a click. The row
 * does not switch its own button: its owner does that through Toggle, after comparing ids with the
 * storage.
 */
#include "game/shop/storages/LifeStorageListItem.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/LifeStorageManager.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(LifeStorageListItem, Engine::Component);

namespace {

// By the life's source.
const Engine::TextKey lifeSources[] = {
    "ui.lifestorage.levelchest.source"_text, "ui.lifestorage.starchest.source"_text,
    "ui.lifestorage.adchest.source"_text, "ui.lifestorage.user.source"_text,
    "ui.lifestorage.superadchest.source"_text};

// A save may hold a source that this version does not know.
std::size_t IndexOf(LifeStorageListItem::Life::ESourceType type) {
    // With five keys, 4 stays 4, while 5 or more becomes the index of User. The unsigned cast
    // makes a negative value huge, so it ends at User too.
    const auto source = static_cast<std::size_t>(type);
    return source < std::size(lifeSources)
               ? source
               : static_cast<std::size_t>(LifeStorageListItem::Life::ESourceType::User);
}

}  // namespace

void LifeStorageListItem::Construct(const Managers::LifesManager::LifesManager& lifesManager,
                                    WindowManager& windowManager,
                                    Managers::LifeStorageManager::LifeStorageManager& storage,
                                    const Systems::LocalizationSystem& localizationSystem,
                                    Engine::SignalBus& signalBus) {
    using namespace Managers::AudioManager;
    _lifesManager = &lifesManager;
    _windowManager = &windowManager;
    _storage = &storage;
    _localizationSystem = &localizationSystem;
    _receiveButton->AddListener(GetLifetime().GetToken(), [this, &signalBus] {
        signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
        OnReceiveButtonClick();
    });
}

void LifeStorageListItem::Fields(Engine::FieldVisitor& visit) {
    visit("ReceiveButton", _receiveButton)("SourceText", _sourceText)("Icon", _icon)("Icons", _icons);
    // IndexOf is bounded by the text keys alone, so _icons needs the same size to be indexed by
    // it, and the same order to match the texts.
    visit.Check(_icons.size() == std::size(lifeSources), "Icons", "has to name one for each source");
}

void LifeStorageListItem::Spawned(const Life& life) {
    // Stored before Localize, which reads _life and not the parameter.
    _life = life;
    // A reused object would otherwise keep its old place among its siblings; this way the rows
    // follow the order of spawning.
    GetObject().SetAsLastSibling();
    _icon->SetSprite(_icons[IndexOf(life.SourceType)].Share());
    Localize();
}

void LifeStorageListItem::Localize() {
    _sourceText->SetText(_localizationSystem->_(lifeSources[IndexOf(_life.SourceType)], {_life.SourceName}));
}

void LifeStorageListItem::Toggle(bool active) {
    _receiveButton->SetInteractable(active);
}

void LifeStorageListItem::OnReceiveButtonClick() {
    // With lives full nothing is consumed: the life stays stored and the button stays on.
    if (_lifesManager->IsFull()) {
        return _windowManager->Show<GenericErrorWindow>({"ui.lifestorage.life_is_full"_text});
    }
    _storage->ConsumeLife(_life.Id);
}

}  // namespace Game::UI
