/*
 * Drives one pooled row for a parcel of stored energy. Spawned copies the parcel and undoes what
 * an earlier fold changed, then the sprite and texts are picked by the parcel's source. A click
 * either shows an error window when energy is full, or consumes the parcel by its id, sends the
 * flying item to the counter and folds the row. Construct has to run before the first Spawned,
 * since the texts go through the localization system it stores.
 */
#include "game/shop/storages/EnergyStorageListItem.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(EnergyStorageListItem, Engine::Component);

namespace {

// Shared by the three tweens of the fold, so scale, height and alpha end together.
constexpr double foldingSeconds = 0.5;

// By the parcel's source.
const Engine::TextKey energySources[] = {
    "ui.energystorage.levelchest.source"_text, "ui.energystorage.starchest.source"_text,
    "ui.energystorage.adchest.source"_text,    "ui.energystorage.user.source"_text,
    "ui.energystorage.initial.source"_text,    "ui.energystorage.superadchest.source"_text};

}  // namespace

void EnergyStorageListItem::Construct(Managers::EnergyManager::EnergyManager& energyManager,
                                      WindowManager& windowManager,
                                      Managers::EnergyStorageManager::EnergyStorageManager& storage,
                                      Effects::FXDroppableItemManager& flights,
                                      Systems::LocalizationSystem& localizationSystem,
                                      Engine::SignalBus& signalBus, Engine::TweenRunner& tweens) {
    using namespace Managers::AudioManager;
    _energyManager = &energyManager;
    _windowManager = &windowManager;
    _storage = &storage;
    _flights = &flights;
    _localizationSystem = &localizationSystem;
    _tweens = &tweens;
    // The listener captures this, so it is tied to the component's lifetime token. The bus is
    // captured by reference and has to outlive the listener.
    _receiveButton->AddListener(GetLifetime().GetToken(), [this, &signalBus] {
        signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
        OnReceiveButtonClick();
    });
}

void EnergyStorageListItem::Fields(Engine::FieldVisitor& visit) {
    visit("Group", _group)("ReceiveButton", _receiveButton)("SourceText", _sourceText)(
        "ReasonText", _reasonText)("Icon", _icon)("Icons", _icons);
    // GetSource() stays below the number of text keys, so with equal sizes the same index is in
    // range for _icons too.
    visit.Check(_icons.size() == std::size(energySources), "Icons", "has to name one for each source");
}

void EnergyStorageListItem::Awake() {
    // Kept before a fold can bring the height to 0; Spawned needs it to give a reused row its full
    // size.
    _initSize = GetObject().Find<Engine::RectTransform>()->GetSizeDelta();
}

void EnergyStorageListItem::Spawned(const Parcel& parcel) {
    _parcel = parcel;
    // Rows stand in the order of their spawning, as each one goes behind its siblings.
    GetObject().SetAsLastSibling();
    // A reused row may come with height, Y scale and alpha all at 0 from FoldAway, so the three
    // are set back.
    GetObject().Find<Engine::RectTransform>()->SetSizeDelta(_initSize);
    GetTransform().SetLocalScale({1, 1});
    _group->SetAlpha(1);
    _icon->SetSprite(_icons[GetSource()].Share());
    Toggle(true);
    Localize();
}

std::size_t EnergyStorageListItem::GetSource() const {
    // With six keys, 5 stays 5, while 6 or more gives the index of User.
    const auto source = static_cast<std::size_t>(_parcel.SourceType);
    return source < std::size(energySources) ? source : static_cast<std::size_t>(Parcel::ESourceType::User);
}

void EnergyStorageListItem::Localize() {
    _sourceText->SetText(_localizationSystem->_(energySources[GetSource()], {_parcel.SourceName}));
    _reasonText->SetText(
        _localizationSystem->_("ui.energystorage.energy"_text, {std::to_string(_parcel.Count)}));
}

bool EnergyStorageListItem::IsToggledOn() const {
    return _receiveButton->IsInteractable();
}

void EnergyStorageListItem::Toggle(bool active) {
    _receiveButton->SetInteractable(active);
}

void EnergyStorageListItem::OnReceiveButtonClick() {
    // Checked before anything is consumed, so a player with full energy keeps the parcel and can
    // click again later.
    if (_energyManager->IsFull()) {
        return _windowManager->Show<GenericErrorWindow>({"ui.energystorage.energy_is_full"_text});
    }
    // Read before the parcel is consumed, so that no answer to the storage's change can move the
    // start of the flight.
    const auto position = _icon->GetTransform().Position();
    _storage->ConsumeEnergy(_parcel.Id);
    _flights->DropEnergyToCounter(position, 1);
    FoldAway();
}

void EnergyStorageListItem::FoldAway() {
    auto& rect = *GetObject().Find<Engine::RectTransform>();
    Engine::Sequence folding(GetLifetime().GetToken());
    // Join runs its tweens beside the appended one, so the fold lasts 0.5 seconds and not 1.5. The
    // scale alone would leave the rect's height as it was, hence the second tween.
    folding.Append(ScaleYTo(GetTransform(), 0, foldingSeconds))
        .Join(HeightTo(rect, 0, foldingSeconds))
        .Join(FadeTo(*_group, 0, foldingSeconds))
        .OnComplete([this] { GetObject().SetActive(false); });
    _folding = _tweens->Play(folding);
}

}  // namespace Game::UI
