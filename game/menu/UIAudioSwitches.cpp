/*
 * Keeps the pictures of the music and sound switches in step with the audio settings. The base
 * class sets the sprites, and its two subclasses only choose, through IsOn, which flag of the
 * signal counts.
 */
#include "game/menu/UIAudioSwitches.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/AudioSettings.h"

namespace Game::UI {

using Managers::AudioManager::AudioSettingsUpdatedSignal;

BRENNVALE_COMPONENT(UIAudioSwitch, Engine::Component);
BRENNVALE_COMPONENT(UIMusicButton, UIAudioSwitch);
BRENNVALE_COMPONENT(UISoundButton, UIAudioSwitch);

void UIAudioSwitch::Construct(Managers::AudioManager::AudioSettings& audioSettings,
                              Engine::SignalBus& signalBus) {
    signalBus.Subscribe<AudioSettingsUpdatedSignal>(this, &UIAudioSwitch::OnAudioSettingsUpdated);
    // Sets the first picture without waiting for a change. The order is sound, then music;
    // swapped, each button would show the other's state.
    OnAudioSettingsUpdated({audioSettings.GetSoundEnabled(), audioSettings.GetMusicEnabled()});
}

void UIAudioSwitch::Fields(Engine::FieldVisitor& visit) {
    visit("Icon", _icon)("EnabledSprite", _enabledSprite)("DisabledSprite", _disabledSprite)("Back", _back)(
        "EnabledBack", _enabledBack)("DisabledBack", _disabledBack);
}

void UIAudioSwitch::OnAudioSettingsUpdated(const AudioSettingsUpdatedSignal& signal) {
    const bool isOn = IsOn(signal);
    _icon->SetSprite((isOn ? _enabledSprite : _disabledSprite).Share());
    // The back is optional, while the icon has to be linked.
    if (_back) _back->SetSprite((isOn ? _enabledBack : _disabledBack).Share());
}

bool UIMusicButton::IsOn(const AudioSettingsUpdatedSignal& switches) const {
    return switches.MusicFlag;
}

bool UISoundButton::IsOn(const AudioSettingsUpdatedSignal& switches) const {
    return switches.SoundFlag;
}

}  // namespace Game::UI
