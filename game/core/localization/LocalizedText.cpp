/*
 * Writes the text of one key into the label of its object, once when the services arrive and again
 * after a change of language.
 */
#include "game/core/localization/LocalizedText.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"

namespace Game::Systems {

BRENNVALE_COMPONENT(LocalizedText, Engine::Component);

void LocalizedText::Construct(LocalizationSystem& localizationSystem, Engine::SignalBus& signalBus) {
    _localizationSystem = &localizationSystem;
    signalBus.Subscribe<LocalizationChangedSignal>(this, &LocalizedText::Localize);
    // The signal tells only of later changes, so the first text is set here.
    Localize();
}

void LocalizedText::Fields(Engine::FieldVisitor& visit) {
    visit("key", _key);
}

void LocalizedText::Localize() {
    // An object without a label is left alone.
    if (auto* label = GetObject().Find<Engine::Label>()) label->SetText(_localizationSystem->_(_key));
}

}  // namespace Game::Systems
