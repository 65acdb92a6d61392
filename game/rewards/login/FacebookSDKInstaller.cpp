/*
 * Sets up the login for a scene: the signal for a changed login is declared, the settings filled
 * in through Fields are bound as a value, and the class built from them is bound.
 */
#include "engine/scene/Context.h"
#include "game/rewards/login/FacebookSDK.h"

namespace Game::Systems::FacebookSDKSystem {

class FacebookSDKInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<FacebookLoginChangedSignal>();
        container.BindValue(_settings);
        container.Bind<FacebookSDK>();
    }

    FacebookSettings _settings;
};
BRENNVALE_COMPONENT(FacebookSDKInstaller, Engine::Installer);

}  // namespace Game::Systems::FacebookSDKSystem
