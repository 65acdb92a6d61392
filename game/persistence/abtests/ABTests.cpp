#include "game/persistence/abtests/ABTests.h"

#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameVersion.h"
#include "game/shared/StringExtensions.h"

namespace Game::Managers::ABTestManager {
namespace {

using StringExtensions::ToUnderscoreCase;
using VersionManager::GameLevelGroup;

SaveManager::ISaveStorage& StorageOf(Engine::Container& container) {
    return *container.Resolve<SaveManager::ISaveManager>().GetActiveStorage();
}

void ChooseLevelGroup(GameLevelGroup group, Engine::Container& container) {
    auto& storage = StorageOf(container);
    storage.SetLevelGroup(group);
    storage.SetIsGroupLevel();
}

}  // namespace

std::string ABTestGeneric::GetId() const {
    return ToUnderscoreCase(Id);
}

bool ABTestGeneric::CompareId(std::string_view otherId) const {
    return ToUnderscoreCase(otherId) == ToUnderscoreCase(Id);
}

void ABTestGeneric::Toggle(bool flag, Engine::Container&) {
    Enabled = flag;
}

void ABTestEconomy::Toggle(bool flag, Engine::Container& container) {
    ChooseLevelGroup(flag ? GameLevelGroup::B : GameLevelGroup::A, container);
    container.Signals().Fire(PackManager::Signals::LevelGroupChangedSignal{});
    Enabled = flag;
}

void ABTestLevelGroup::Toggle(bool flag, Engine::Container& container) {
    Enabled = flag;
    ChooseLevelGroup(flag ? GameLevelGroup::B : GameLevelGroup::A, container);
}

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
    return index < Options.size() ? Options[index] : std::string();
}

bool ABCTestGeneric::CompareId(std::string_view otherId) const {
    return ToUnderscoreCase(otherId) == ToUnderscoreCase(Id);
}

void ABCTestGeneric::Toggle(int flag, Engine::Container&) {
    SelectedOption = flag;
}

void ABCTestEconomy::Toggle(int flag, Engine::Container& container) {
    ChooseLevelGroup(flag == 0   ? GameLevelGroup::A
                     : flag == 1 ? GameLevelGroup::B
                                 : GameLevelGroup::C,
                     container);
    container.Signals().Fire(PackManager::Signals::LevelGroupChangedSignal{});
    SelectedOption = flag;
}

}  // namespace Game::Managers::ABTestManager
