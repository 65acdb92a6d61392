/*
 * Brings the contents of a chest out as pooled views, half a second apart, and keeps them wobbling
 * at their places. SpawnItem starts the routine Spawn, which calls Animate for each item; that
 * picks icon and count style from the item's type and the current access, flies the view out and
 * hands it to Wobble. The views stay in _items until Reset stops the routine and returns them to
 * the pool.
 */
#include "game/effects/rewards/FXChestItemManager.h"

#include <fmt/format.h>

#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/GameAccessManager.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/level/IUIIconLocator.h"

namespace Game::Effects {

using Engine::Vec3;
using Managers::ChestManager::ChestSetItem;
using Managers::ChestManager::ChestSetItemType;
using Managers::GameAccessManager::EGameAccessType;

BRENNVALE_COMPONENT(FXChestItem, Engine::Component);

namespace {

// Only the three life items depend on the access: LifeRestore gives "EnergyRestoreMarket" with
// Energy and "LifeRestoreMarket" otherwise. Coin leaves the switch and takes the name at the end.
std::string GetIcon(ChestSetItemType type, EGameAccessType access) {
    const std::string prefix = access == EGameAccessType::Energy ? "Energy" : "Life";
    switch (type) {
        case ChestSetItemType::Hammer:
            return "MultifunctionalHammerMarket";
        case ChestSetItemType::SpeedBooster:
            return "AccelerationMarket";
        case ChestSetItemType::ResourceBooster:
            return "StartPackMarket";
        case ChestSetItemType::LifeRestore:
            return prefix + "RestoreMarket";
        case ChestSetItemType::LifeIncreaseMax:
            return prefix + "IncreaseMaxMarket";
        case ChestSetItemType::LifeInfinity:
            return prefix + "InfinityMarket";
        case ChestSetItemType::Coin:
            break;
    }
    return "GemMarket";
}

// The order counts: LifeIncreaseMax is settled before the access is looked at, while the other two
// life items have a style of their own only with Energy.
EChestItemCountType GetCountType(ChestSetItemType type, EGameAccessType access) {
    if (type == ChestSetItemType::LifeIncreaseMax) return EChestItemCountType::MaxEnergy;
    if (access != EGameAccessType::Energy) return EChestItemCountType::Normal;
    if (type == ChestSetItemType::LifeRestore) return EChestItemCountType::Energy;
    if (type == ChestSetItemType::LifeInfinity) return EChestItemCountType::InfinityEnergy;
    return EChestItemCountType::Normal;
}

}  // namespace

// ---- One item

void FXChestItem::Construct(UI::IUIIconLocator& iconLocator, Systems::LocalizationSystem& localizationSystem,
                            Managers::EnergyManager::EnergyManager& energyManager,
                            Engine::TweenRunner& tweens) {
    _energyManager = &energyManager;
    _iconLocator = &iconLocator;
    _localizationSystem = &localizationSystem;
    _tweens = &tweens;
}

void FXChestItem::Spawned(const Vec3& position, const std::string& icon, const ChestSetItem& item,
                          EChestItemCountType countType) {
    _item = item;
    _countType = countType;
    UpdateCount();
    GetTransform().SetPosition(position);
    // The flight in Animate grows it from nothing. The rotation is set back because a pooled view
    // may have been taken in the middle of its wobble.
    GetTransform().SetLocalScale({0, 0});
    GetTransform().SetLocalRotation(0);
    auto* image = GetObject().FindChild("Image")->Find<Engine::UiImage>();
    _iconLocator->GetIconToStringAsync(icon, GetLifetime().GetToken(),
                                       [image](auto sprite) { image->SetSprite(std::move(sprite)); });
}

void FXChestItem::UpdateCount() {
    GetObject().FindInChildren<Engine::Label>(true)->SetText(GetCountText());
}

std::string FXChestItem::GetCountText() const {
    const int count = _item.Count;
    switch (_countType) {
        case EChestItemCountType::Energy:
            return fmt::format("+{}", count * _energyManager->EnergyPerGame());
        case EChestItemCountType::MaxEnergy:
            return _localizationSystem->_("ui.chest.increaseenergyitem"_text);
        case EChestItemCountType::InfinityEnergy:
            // The count is in minutes: 45 is written as it is, 90 as 1.5 hours and 100, with four
            // significant digits, as 1.667.
            if (count < 60) return _localizationSystem->_("ui.chest.min"_text, {std::to_string(count)});
            return _localizationSystem->_("ui.chest.hour"_text, {fmt::format("{:.4g}", count / 60.0)});
        default:
            // A single thing needs no number, so 1 gives an empty text and 3 gives "+3".
            return count < 2 ? "" : fmt::format("+{}", count);
    }
}

Engine::Routine FXChestItem::AnimateDoubleCount(double seconds) {
    // The tween reads and writes _item.Count, so the text follows each step. The goal is fixed at
    // the start, 3 going to 6; another call doubles what is there then.
    auto count = Engine::TweenProperty::Of(
        {this, GetLifetime().GetToken()}, [this] { return _item.Count; },
        [this](int value) {
            _item.Count = value;
            UpdateCount();
        });
    co_await _tweens->Play(ChangeTo(count, _item.Count * 2, seconds));
}

// ---- All of a chest

void FXChestItemManager::SpawnItem(const Vec3& chest, std::vector<ChestSetItem> items,
                                   std::vector<Vec3> places, std::function<void()> completeAction) {
    _spawning = _asyncManager.StartRoutine(
        Spawn(chest, std::move(items), std::move(places), std::move(completeAction)), _lifetime);
}

Engine::Routine FXChestItemManager::Spawn(Vec3 chest, std::vector<ChestSetItem> items,
                                          std::vector<Vec3> places, std::function<void()> completeAction) {
    co_await Engine::Seconds(0.5);
    // Three places are needed even for one item, which takes index 2; at() throws if it is
    // missing. More than three items go round again, the fourth to index 0.
    std::size_t place = items.size() == 1 ? 2 : 0;
    for (auto& item : items) {
        Animate(chest, item, places.at(place % 3));
        ++place;
        co_await Engine::Seconds(0.5);
    }
    // Three items set off at 0.5, 1.0 and 1.5 seconds; the last arrives at 2.0, and the action
    // follows at 2.5.
    co_await Engine::Seconds(0.5);
    if (completeAction) completeAction();
}

void FXChestItemManager::Animate(const Vec3& chest, const ChestSetItem& item, const Vec3& place) {
    _signalBus.Fire(
        Managers::AudioManager::UIAudioPlaySignal{Managers::AudioManager::EUIAudioClip::ChestAwardFlying});
    const auto access = _gameAccessManager.GetCurrentGameAccess();
    auto& view =
        _pool.Spawn(chest, GetIcon(item.ItemType, access), item, GetCountType(item.ItemType, access));
    // Noted before it flies, so Reset also finds views that are under way.
    _items.push_back(&view);
    Engine::Sequence flight(view.GetLifetime().GetToken());
    flight.Append(ScaleTo(view.GetTransform(), 1.0f, 0.5).Ease(Engine::Ease::OutBack))
        .Join(MoveTo(view.GetTransform(), place, 0.5));
    _tweens.Play(flight.OnComplete([this, &view] { Wobble(view); }));
}

void FXChestItemManager::Wobble(FXChestItem& item) {
    Engine::Sequence wobble(item.GetLifetime().GetToken());
    wobble.Append(ShakeRotation(item.GetTransform(), 10, 0.5))
        .AppendInterval(0.5)
        .Loops(Engine::Tween::endless);
    _tweens.Play(wobble);
}

void FXChestItemManager::Reset() {
    // Stopped first, so that no view is added while the others go back.
    _spawning.Stop();
    for (auto* item : std::exchange(_items, {})) {
        // The wobble has no end of its own, so it is killed before the view returns to the pool.
        _tweens.KillAll(&item->GetTransform());
        _pool.Despawn(*item);
    }
}

}  // namespace Game::Effects
