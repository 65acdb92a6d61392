/*
 * Declares the component that ties a label to a text key. The key comes from the fields and the
 * localization system from Construct.
 */
#pragma once

#include <string>

#include "engine/fields/ContentName.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"

namespace Game::Systems {

// Keeps a label in the player's language.
class LocalizedText final : public Engine::Component {
public:
    void Construct(LocalizationSystem& localizationSystem, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Localize();

    // Not owned, and null until Construct sets it, which has to happen before Localize runs.
    LocalizationSystem* _localizationSystem = nullptr;
    Engine::TextKey _key;
};

}  // namespace Game::Systems
