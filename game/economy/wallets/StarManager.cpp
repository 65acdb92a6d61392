/*
 * Holds the star count and mirrors each change into the active storage. Increase and Decrease both
 * go through Set, which updates the memory, then the storage, then the listeners. A second number
 * in the storage tells how many stars were already shown, and it moves only with FlushAppearQueue.
 */
#include "game/economy/wallets/StarManager.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::StarManager {

void StarSettings::Fields(Engine::FieldVisitor& visit) {
    visit("MaxCountStar", MaxCountStar);
}

void StarManager::Initialize() {
    Load();
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &StarManager::OnProfileReplaced);
}

void StarManager::Load() {
    _currentCount = _saveManager.GetActiveStorage()->GetStarCount();
}

void StarManager::OnProfileReplaced() {
    Load();
    _signalBus.Fire(StarsUpdatedSignal{_currentCount});
}

void StarManager::Decrease(int count) {
    // Spending 10 with only 7 in hand gives 0, not -3. Callers that need the full price check
    // HasCount first.
    Set(std::max(_currentCount - count, 0));
}

void StarManager::Set(int count) {
    _currentCount = count;
    // Stored before the signal, so listeners find memory and storage in agreement.
    _saveManager.GetActiveStorage()->SetStarCount(count);
    _signalBus.Fire(StarsUpdatedSignal{count});
}

int StarManager::GetAppearQueue() const {
    auto* storage = _saveManager.GetActiveStorage();
    // Without an active storage the answer is 0; the other methods here need one to exist.
    return storage ? storage->GetStarAppearCount() : 0;
}

void StarManager::FlushAppearQueue() {
    // Marks all present stars as shown: with 7 stars and 4 shown, the stored number becomes 7.
    _saveManager.GetActiveStorage()->SetStarAppearCount(_currentCount);
}

}  // namespace Game::Managers::StarManager
