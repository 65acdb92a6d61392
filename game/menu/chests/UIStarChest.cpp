/*
 * Shows the collected stars against the number needed and lets a newly won star fly into the
 * chest. UpdateState either draws the count at once or draws it one lower and starts the flight,
 * which goes from Fly through Launch to Land. _isFlying holds back other updates in between, and
 * the play button is disabled until Land. Land clears the saved mark of the new star, so that the
 * same star does not fly twice.
 */
#include "game/menu/chests/UIStarChest.h"

#include "engine/render/Screen.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/wallets/StarManager.h"
#include "game/effects/victory/FXWinStarManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EScreenType.h"
#include "game/shared/WalletSignals.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Engine::Vec3;

namespace {

// The player has to see the chest first.
constexpr double waitSeconds = 1;

}  // namespace

BRENNVALE_COMPONENT(UIStarChest, UIChest);

void UIStarChest::Construct(const Managers::StarManager::StarManager& starManager,
                            Managers::SaveManager::ISaveManager& saveManager,
                            Effects::FXWinStarManager& stars, const Engine::Screen& screen,
                            Engine::TweenRunner& tweens) {
    _starManager = &starManager;
    _saveManager = &saveManager;
    _stars = &stars;
    _screen = &screen;
    _tweens = &tweens;
    GetSignalBus().Subscribe<Managers::StarManager::StarsUpdatedSignal>(this, &UIStarChest::UpdateState);
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &UIStarChest::UpdateState);
}

// A player's first star has to fly in too, also with a save that does not know of it.
bool UIStarChest::HasNewStar(const Managers::SaveManager::ISaveStorage& storage) const {
    // Either the save marks a star to collect, or there are stars though the first one was never
    // recorded. With a count of zero there is nothing to fly, whatever the save says.
    return _starManager->GetCount() > 0 && (storage.GetCollectStarEvent() || !storage.GetFirstStarEvent());
}

void UIStarChest::UpdateState() {
    // A signal during the flight would draw the full count too early or launch a second star. Land
    // draws the current count, so nothing skipped here is lost.
    if (_isFlying) return;
    const auto* storage = _saveManager->GetActiveStorage();
    const int count = _starManager->GetCount();
    // Once the first star is recorded the chest stays visible, even when the count is back at
    // zero.
    const bool isThere = storage && (count > 0 || storage->GetFirstStarEvent());
    GetObject().SetActive(isThere);
    if (!isThere) return;
    if (!HasNewStar(*storage)) return Draw(count);
    // With 5 stars of 20 it shows 4/20 until the star lands. The count is at least 1 here, so this
    // does not go below zero.
    SetProgress(count - 1, _starManager->GetMaxCount());
    GetSignalBus().Fire(EnablePlayButtonSignal{false});
    _isFlying = true;
    StartRoutine(Fly());
}

void UIStarChest::Draw(int count) {
    SetProgress(count, _starManager->GetMaxCount());
    // Comes after SetProgress, whose count it replaces with the text for opening.
    if (count >= _starManager->GetMaxCount()) Announce("ui.window.chest.open"_text);
}

Engine::Routine UIStarChest::Fly() {
    co_await Engine::Seconds(waitSeconds);
    Launch();
}

void UIStarChest::Launch() {
    const Vec3 start(_screen->size * 0.5f, 0);
    const Vec3 end = GetTransform().Position();
    const Vec3 up(0, _screen->size.y * 0.25f, 0);
    // The sideways bend is taken from the height as well, so the curve keeps its shape on wide and
    // narrow screens. At 1080 by 1920 the star starts at 540, 960 and first heads for 780, 1440.
    const Vec3 right(_screen->size.y * 0.125f, 0, 0);
    _star = &_stars->SpawnCustom(start);
    auto& star = _star->GetTransform();
    Engine::Sequence flight(GetLifetime().GetToken());
    flight.Append(ScaleTo(star, 0.5f, 0))
        .Append(ScaleTo(star, 3, 0.6))
        .Append(ScaleTo(star, 1, 0.6))
        .Insert(0.2, MoveAlong(star, {start + up + right, (start + end) * 0.5f + up, end}, 1));
    flight.OnComplete([this] { Land(); });
    _tweens->Play(flight);
}

void UIStarChest::Land() {
    auto& storage = *_saveManager->GetActiveStorage();
    storage.SetCollectStarEvent(false);
    storage.SetFirstStarEvent();
    _saveManager->Save(false);
    // The exchange empties _star as the star is given back, so OnDestroy does not return it a
    // second time.
    _stars->CustomDespawn(*std::exchange(_star, nullptr));
    // Has to be cleared before later signals can update the chest again.
    _isFlying = false;
    Draw(_starManager->GetCount());
    GetSignalBus().Fire(EnablePlayButtonSignal{true});
    _tweens->Play(PunchRotation(GetClosed().GetTransform(), 10, 1));
}

// The star is lent from those of the whole run.
void UIStarChest::OnDestroy() {
    if (_star) _stars->CustomDespawn(*_star);
}

void UIStarChest::OnOpenClick() {
    GetMenuWindows().Show<ChestStarWindow>();
}

UIChest::Explanation UIStarChest::Explain() const {
    return {"PopupStarChest", "ui.popup.star_chest.header"_text, "ui.popup.star_chest.text"_text,
            _starManager->GetMaxCount(), Systems::AnalyticsSystem::EScreenType::ChestStarPopup};
}

}  // namespace Game::UI
