/*
 * Implements the kinds of tests and their stored forms. Toggle records the chosen side in the
 * test, and the special kinds also write it to the active storage, where the rest of the game can
 * read it. The economy tests additionally fire a signal about the level group. The stored forms at
 * the end let a saved list of interface pointers hold the different kinds.
 */
#include "game/persistence/abtests/ABTests.h"

#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameVersion.h"
#include "game/shared/StringExtensions.h"
#include "game/shared/serialization/StoredForm.h"

namespace Game::Managers::ABTestManager {
namespace {

using StringExtensions::ToUnderscoreCase;
using VersionManager::GameLevelGroup;

// Looked up on each call, because the active storage can change with the profile.
SaveManager::ISaveStorage& StorageOf(Engine::Container& container) {
    return *container.Resolve<SaveManager::ISaveManager>().GetActiveStorage();
}

// Setting the group also marks it as set, so both facts about the cohort are written together.
void ChooseLevelGroup(GameLevelGroup group, Engine::Container& container) {
    auto& storage = StorageOf(container);
    storage.SetLevelGroup(group);
    storage.SetIsGroupLevel();
}

}  // namespace

std::string ABTestGeneric::GetId() const {
    return ToUnderscoreCase(Id);
}

// Both sides are converted, so "SuperAdChest" and "super_ad_chest" find the same test.
bool ABTestGeneric::CompareId(std::string_view otherId) const {
    return ToUnderscoreCase(otherId) == ToUnderscoreCase(Id);
}

void ABTestGeneric::Toggle(bool flag, Engine::Container&) {
    Enabled = flag;
}

// The cohort is stored before the signal, so listeners that read the storage get the new group.
// This can happen while the manager is still being constructed, since its constructor starts
// tests.
void ABTestEconomy::Toggle(bool flag, Engine::Container& container) {
    ChooseLevelGroup(flag ? GameLevelGroup::B : GameLevelGroup::A, container);
    container.Signals().Fire(PackManager::Signals::LevelGroupChangedSignal{});
    Enabled = flag;
}

// Sends no signal, so whoever has already read the level group does not learn of the change from
// here.
void ABTestLevelGroup::Toggle(bool flag, Engine::Container& container) {
    Enabled = flag;
    ChooseLevelGroup(flag ? GameLevelGroup::B : GameLevelGroup::A, container);
}

// The manager reads this flag from the storage, too, when it builds the text for support mails.
void ABTestReturnHome::Toggle(bool flag, Engine::Container& container) {
    Enabled = flag;
    StorageOf(container).SetIsReturnHome(flag);
}

std::string ABCTestGeneric::GetId() const {
    return ToUnderscoreCase(Id);
}

std::string ABCTestGeneric::GetOptionValue() const {
    // The option comes from the save.
    auto index = static_cast<std::size_t>(SelectedOption);
    // A negative number turns into a huge index, so it gives an empty text just like one past the
    // end.
    return index < Options.size() ? Options[index] : std::string();
}

bool ABCTestGeneric::CompareId(std::string_view otherId) const {
    return ToUnderscoreCase(otherId) == ToUnderscoreCase(Id);
}

void ABCTestGeneric::Toggle(int flag, Engine::Container&) {
    SelectedOption = flag;
}

void ABCTestEconomy::Toggle(int flag, Engine::Container& container) {
    // Any value other than 0 and 1 leads to cohort C.
    ChooseLevelGroup(flag == 0   ? GameLevelGroup::A
                     : flag == 1 ? GameLevelGroup::B
                                 : GameLevelGroup::C,
                     container);
    container.Signals().Fire(PackManager::Signals::LevelGroupChangedSignal{});
    SelectedOption = flag;
}

}  // namespace Game::Managers::ABTestManager

namespace Game::Serialization {

using namespace Managers::ABTestManager;

// The texts name the stored members separately from the C++ fields. Existing saves depend on them,
// so they should stay the same when a field is renamed.
BRENNVALE_STORED(ABTestGeneric, "Game.Managers.ABTestManager.ABTestGeneric",
                 Member{"Chance", &ABTestGeneric::Chance},
                 Member{"DisabledOption", &ABTestGeneric::DisabledOption},
                 Member{"DistributionId", &ABTestGeneric::DistributionId},
                 Member{"Enabled", &ABTestGeneric::Enabled},
                 Member{"EnabledOption", &ABTestGeneric::EnabledOption}, Member{"Id", &ABTestGeneric::Id});
// Adds no fields of its own and so reuses the member list above, which has to be defined first.
BRENNVALE_STORED(ABTestEconomy, "Game.Managers.ABTestManager.Tests.ABTestEconomy",
                 Schema<ABTestGeneric>::members);
BRENNVALE_STORED(ABTestLevelGroup, "Game.Managers.ABTestManager.Tests.ABTestLevelGroup",
                 Schema<ABTestGeneric>::members);
BRENNVALE_STORED(ABTestReturnHome, "Game.Managers.ABTestManager.Tests.ABTestReturnHome",
                 Schema<ABTestGeneric>::members);
// The save holds tests through the interface, so the concrete kinds that may stand behind it are
// listed here.
BRENNVALE_STORED_INTERFACE(IABTest, "Game.Managers.ABTestManager.IABTest", ABTestGeneric, ABTestEconomy,
                           ABTestLevelGroup, ABTestReturnHome);
// This is the very type of the list that the manager shares with the storage.
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::shared_ptr<IABTest>>>);

// The options are stored along with the selected index, so an old choice keeps its text even if
// the defaults change.
BRENNVALE_STORED(ABCTestGeneric, "Game.Managers.ABTestManager.ABCTestGeneric",
                 Member{"Options", &ABCTestGeneric::Options},
                 Member{"SelectedOption", &ABCTestGeneric::SelectedOption},
                 Member{"DistributionId", &ABCTestGeneric::DistributionId},
                 Member{"Id", &ABCTestGeneric::Id});
BRENNVALE_STORED(ABCTestEconomy, "Game.Managers.ABTestManager.Tests.ABCTestEconomy",
                 Schema<ABCTestGeneric>::members);
BRENNVALE_STORED_INTERFACE(IABCTest, "Game.Managers.ABTestManager.IABCTest", ABCTestGeneric, ABCTestEconomy);
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::shared_ptr<IABCTest>>>);

}  // namespace Game::Serialization
