/*
 * Registers AsyncManager as a component; its behaviour is in the header.
 */
#include "game/core/flow/AsyncManager.h"

namespace Game::Managers::AsyncManager {

BRENNVALE_COMPONENT(AsyncManager, Engine::Component);

}  // namespace Game::Managers::AsyncManager
