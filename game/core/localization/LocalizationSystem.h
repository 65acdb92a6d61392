#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/fields/Asset.h"
#include "engine/fields/ContentName.h"
#include "game/shared/Forward.h"

namespace Game::Systems {

struct LocalizationAsset;

// Another language was chosen: whoever shows texts reads them again.
struct LocalizationChangedSignal {};

struct LocalizationSettings {
    std::vector<Engine::Asset<LocalizationAsset>> LocalizationAssets;
    // For devices whose language the game does not speak.
    std::string DefaultId;

    void Fields(Engine::FieldVisitor& visit);
};

// The game's texts by key, in the player's language. It starts in the device's language, every time anew. The
// root context holds one; the start-up has its own, without signals and log.
class LocalizationSystem final : public Engine::IInitializable {
public:
    // Throws ContentError without any language or with one that stands twice.
    LocalizationSystem(const LocalizationSettings& settings, Engine::SignalBus* signalBus, LogSystem* log);

    void Initialize() override;
    // By the two letters of a device's language.
    void SelectDeviceLanguage(std::string_view language);

    // An id without texts changes nothing.
    void SelectAsset(std::string_view id);
    // The next one in the settings' order, around.
    void SelectNextAsset();

    // The text of a key. One that is missing is logged and answers itself.
    std::string _(const Engine::TextKey& key) const;
    // The arguments take the places of {0}, {1} and so on.
    std::string _(const Engine::TextKey& key, const std::vector<std::string>& arguments) const;

    const std::string& CurrentLocalization() const;
    const std::string& GetDefaultAssetId() const { return _defaultId; }

private:
    std::vector<Engine::Asset<LocalizationAsset>> _assets;
    std::string _defaultId;
    Engine::SignalBus* _signalBus;
    LogSystem* _log;
    std::size_t _current = 0;
};

}  // namespace Game::Systems
