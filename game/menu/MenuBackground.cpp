/*
 * Picks the comic for the player's current level and fades it in behind the menu.
 * OnLevelSettingsUpdated, called from Start and by the signals for settings and packs, looks for a
 * level that is present and asks the ComicsManager for its sprite. The answer goes to Change,
 * which fades out, has Put swap the picture and fades in again. OnLoadingLevelPrepare stops a
 * running change and clears the picture.
 */
#include "game/menu/MenuBackground.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/persistence/packs/ComicsManager.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LoadingSignals.h"

namespace Game::UI {
namespace {

constexpr double fadeSeconds = 0.2;

// A sprite without a texture does not count as shown, so Change replaces it even by one of the
// same name.
bool IsShown(const Engine::SpritePtr& comic) {
    return comic && comic->texture;
}

}  // namespace

BRENNVALE_COMPONENT(MenuBackground, Engine::Component);

void MenuBackground::Construct(Engine::SignalBus& signalBus,
                               Managers::ComicsManager::ComicsManager& comicsManager,
                               const Managers::PackManager::PackManager& packManager,
                               Managers::SaveManager::ISaveManager& saveManager,
                               Engine::Named<int, "CountPack"> countPack,
                               Engine::Named<int, "LengthPack"> lengthPack, Engine::TweenRunner& tweens) {
    using namespace Managers::PackManager::Signals;
    _comicsManager = &comicsManager;
    _packManager = &packManager;
    _saveManager = &saveManager;
    // Levels count from 0: 3 packs of 10 levels would give 29.
    _lastLevel = *countPack * *lengthPack - 1;
    _tweens = &tweens;
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsInitializedSignal>(
        this, &MenuBackground::OnLevelSettingsUpdated);
    signalBus.Subscribe<LoadedLevelPackSignal>(this, &MenuBackground::OnLevelSettingsUpdated);
    signalBus.Subscribe<RemovedLevelPackSignal>(this, &MenuBackground::OnLevelSettingsUpdated);
    signalBus.Subscribe<LoadingLevelPrepareSignal>(this, &MenuBackground::OnLoadingLevelPrepare);
}

void MenuBackground::Awake() {
    _image = GetObject().Find<Engine::UiImage>();
    _group = GetObject().Find<Engine::CanvasGroup>();
    // Starts with no picture and an alpha of 0, so the first Change has nothing old to show while
    // it fades out.
    Put(nullptr);
}

void MenuBackground::OnLevelSettingsUpdated() {
    auto* storage = _saveManager->GetActiveStorage();
    const int level = FindFirstExistsLevel(storage ? storage->GetCurrentLevel() : 0);
    _comicsManager->GetComicsForLevelAsync(level, GetLifetime().GetToken(),
                                           [this](const Engine::SpritePtr& comic) { Change(comic); });
}

int MenuBackground::FindFirstExistsLevel(int level) const {
    // A save may say anything.
    level = std::min(level, _lastLevel);
    while (level > 0 && !_packManager->ContainsScene(level)) --level;
    // Level 0 is returned without asking whether its scene is there. If 12 and 11 are missing and
    // 10 is present, 12 becomes 10; a negative level becomes 0.
    return std::max(level, 0);
}

void MenuBackground::OnLoadingLevelPrepare() {
    // Killed first, or the callback of a running change could put a comic back after the clearing.
    _change.Kill();
    Put(nullptr);
}

void MenuBackground::Change(const Engine::SpritePtr& comic) {
    const auto shown = _image->GetSprite();
    if (IsShown(shown) && shown->name == comic->name) return;
    // Two sequences at once would both drive the alpha of the group.
    _change.Kill();
    Engine::Sequence change(GetLifetime().GetToken());
    change.Append(FadeTo(*_group, 0, fadeSeconds))
        .AppendCallback([this, comic] { Put(comic); })
        .Append(FadeTo(*_group, 1, fadeSeconds));
    _change = _tweens->Play(change);
}

void MenuBackground::Put(const Engine::SpritePtr& comic) {
    _image->SetSprite(comic);
    if (!comic) _group->SetAlpha(0);
    // Without a comic every child is switched off. With one, the alpha is left to the fade in
    // Change.
    for (auto& child : GetObject().Children()) child->SetActive(comic && child->Name() == comic->name);
}

}  // namespace Game::UI
