#pragma once

#include <map>
#include <vector>

#include "engine/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/CurrencyType.h"

namespace Game::Managers::CurrencyManager {

struct CurrencyPair {
    CurrencyType Currency{};
    // How many of them make a US dollar.
    float Rate = 1;

    void Fields(Engine::FieldVisitor& visit);
};

struct Settings {
    std::vector<CurrencyPair> CurrencyPairs;

    void Fields(Engine::FieldVisitor& visit);
};

// Makes what players pay in different currencies comparable.
class CurrencyManager final {
public:
    CurrencyManager(const Settings& settings,
                    const RemoteSettingsManager::RemoteSettingsManager& remoteSettings);

    // In US dollars. A currency without a rate is taken for dollars.
    float GetValue(CurrencyType currency, float count) const;

private:
    std::map<CurrencyType, float> _index;
    const RemoteSettingsManager::RemoteSettingsManager& _remoteSettings;
};

}  // namespace Game::Managers::CurrencyManager
