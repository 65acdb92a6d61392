#pragma once

#include "engine/scene/Component.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"

// Labels by which testers know what they have before them. Other builds hide them, unless the content says
// otherwise.
namespace Game::UI {

class QaLabel : public Engine::Component {
public:
    void Construct(const Managers::VersionManager::GameVersion& version) { _version = &version; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override { Init(); }

protected:
    virtual std::string GetText() const = 0;
    void Init();
    const Managers::VersionManager::GameVersion& GetVersion() const { return *_version; }

private:
    const Managers::VersionManager::GameVersion* _version = nullptr;
    bool _showOnlyInQA = true;
};

// The player's option in each test, a line each.
class UIABIdentificators final : public QaLabel {
public:
    void Construct(Engine::SignalBus& signalBus, const Managers::ABTestManager::ABTestManager& abTestManager);

private:
    std::string GetText() const override;

    const Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
};

// The version of the build and of its remote settings.
class UIVersionDisplay final : public QaLabel {
public:
    void Construct(Engine::SignalBus& signalBus,
                   const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings);

private:
    std::string GetText() const override;

    const Managers::RemoteSettingsManager::RemoteSettingsManager* _remoteSettings = nullptr;
};

}  // namespace Game::UI
