/*
 * Makes the rate settings, held as a field of this component, known to the container together with
 * RateManager, whose constructor asks for them by reference.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/menu/rate/RateManager.h"

namespace Game::Managers::RateManager {

class RateManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("RateSettings", _rateSettings); }
    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_rateSettings);
        container.Bind<RateManager>();
    }

    RateSettings _rateSettings;
};
BRENNVALE_COMPONENT(RateManagerInstaller, Engine::Installer);

}  // namespace Game::Managers::RateManager
