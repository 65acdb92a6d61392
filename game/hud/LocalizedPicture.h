#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"

namespace Game::UI {

// A picture with a word on it, drawn for each language: "Goals_en" where the content says "Goals".
class LocalizedPicture final : public Engine::Component {
public:
    void Construct(const Systems::LocalizationSystem& localizationSystem, IUIIconLocator& iconLocator,
                   Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override { Localize(); }

private:
    void Localize();

    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    std::string _picture;
};

}  // namespace Game::UI
