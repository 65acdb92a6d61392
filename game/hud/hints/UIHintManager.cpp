/*
 * Hands out hints from the pool and keeps the list of those on show, one for each provider. Every
 * removal goes through `Remove`, which drops the entry at once and lets the bubble fade, so a
 * fading hint can no longer be found or removed a second time.
 */
#include "game/hud/hints/UIHintManager.h"

#include <algorithm>

#include "game/shared/GameSignals.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using namespace Level;

void UIHintManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                        &UIHintManager::OnGameStateChanged);
    _signalBus.Subscribe<HideAllHintSignal>(this, &UIHintManager::RemoveAllHint);
}

UIHint& UIHintManager::GetHint(IHintProvider& provider, UIHintType type) {
    if (!HasFlag(type, UIHintType::NeedWater)) {
        // Asks whether the type is contained, not equal, because a shown hint may carry side
        // flags: Give with Down still counts as Give.
        auto saysTheSame = [type](const Shown& shown) { return HasFlag(shown.hint->GetHintType(), type); };
        Remove(std::ranges::find_if(_currentHints, saysTheSame), true);
    }
    // The provider's own hint goes whatever it says, which keeps the list at one entry for each
    // provider.
    Remove(std::ranges::find(_currentHints, &provider, &Shown::provider), true);
    auto& hint = _pool.Spawn(&provider, type);
    _currentHints.push_back({&provider, &hint});
    hint.FadeIn();
    return hint;
}

UIHint* UIHintManager::GetActiveHint(const IHintProvider& provider) const {
    auto found = std::ranges::find(_currentHints, &provider, &Shown::provider);
    return found == _currentHints.end() ? nullptr : found->hint;
}

void UIHintManager::RemoveHint(const IHintProvider& provider, const IHint& hint) {
    // Both must match: a caller may hold the address of a bubble that has since been given to
    // another provider.
    Remove(std::ranges::find_if(
               _currentHints,
               [&](const Shown& shown) { return shown.provider == &provider && shown.hint == &hint; }),
           false);
}

// Takes the first entry again each time, since erasing from the vector invalidates its iterators.
void UIHintManager::RemoveAllHint() {
    while (!_currentHints.empty()) Remove(_currentHints.begin(), true);
}

void UIHintManager::Remove(Entry entry, bool isFast) {
    if (entry == _currentHints.end()) return;
    // Copied out before the erase, which makes `entry` unusable.
    auto* hint = entry->hint;
    _currentHints.erase(entry);
    // The bubble returns to the pool when its fade ends, not before, or it could be handed out
    // while still visible.
    auto giveBack = [this, hint] { _pool.Despawn(*hint); };
    isFast ? hint->FadeFastOut(giveBack) : hint->FadeOut(giveBack);
}

void UIHintManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    using Managers::GameManager::GameState;
    if (signal.NewGameState == GameState::GameOver || signal.NewGameState == GameState::Victory)
        RemoveAllHint();
}

}  // namespace Game::UI
