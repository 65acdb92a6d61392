#pragma once

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"

namespace Game::Managers::AudioManager {
struct AudioSettingsUpdatedSignal;
}

namespace Game::UI {

// Shows by a picture whether one of the player's audio switches is on. The window around it handles presses.
class UIAudioSwitch : public Engine::Component {
public:
    void Construct(Managers::AudioManager::AudioSettings& audioSettings, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual bool IsOn(const Managers::AudioManager::AudioSettingsUpdatedSignal& switches) const = 0;

private:
    void OnAudioSettingsUpdated(const Managers::AudioManager::AudioSettingsUpdatedSignal& signal);

    Engine::Link<Engine::UiImage> _icon;
    Engine::Asset<Engine::Sprite> _enabledSprite;
    Engine::Asset<Engine::Sprite> _disabledSprite;
    // What lies behind the icon may change as well.
    Engine::Link<Engine::UiImage> _back;
    Engine::Asset<Engine::Sprite> _enabledBack;
    Engine::Asset<Engine::Sprite> _disabledBack;
};

class UIMusicButton final : public UIAudioSwitch {
    bool IsOn(const Managers::AudioManager::AudioSettingsUpdatedSignal& switches) const override;
};

class UISoundButton final : public UIAudioSwitch {
    bool IsOn(const Managers::AudioManager::AudioSettingsUpdatedSignal& switches) const override;
};

}  // namespace Game::UI
