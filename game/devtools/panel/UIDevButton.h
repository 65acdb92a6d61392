#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/fields/ContentName.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// A button that is there in developer mode only: what it does, then the sound of a click.
class UIDevButton : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus,
                   const Managers::DevModeManager::DevModeManager& devModeManager,
                   const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void OnEnable() override;

protected:
    virtual void OnButtonClick() = 0;
    virtual std::string GetText() const;
    // What has nothing to do now hides in developer mode, too.
    virtual bool IsUseful() const { return true; }
    void Refresh();
    // For what takes a moment: no press is taken meanwhile.
    void Rest(double seconds);

    Engine::SignalBus& GetSignalBus() const { return *_signalBus; }
    const Systems::LocalizationSystem& GetLocalization() const { return *_localizationSystem; }
    const Engine::TextKey& GetKey() const { return _localkit; }

private:
    void OnDevModeChanged(const DevModeChangedSignal& signal);
    Engine::Routine WakeUp(double seconds);

    Engine::SignalBus* _signalBus = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _text;
    Engine::TextKey _localkit;
    bool _isDev = false;
};

}  // namespace Game::UI
