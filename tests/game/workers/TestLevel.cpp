/*
 * Invokes BRENNVALE_COMPONENT once for each fake component that the header defines.
 */
#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

BRENNVALE_COMPONENT(FakeWorker, Engine::Component);
BRENNVALE_COMPONENT(FakeTarget, Engine::Component);
BRENNVALE_COMPONENT(FakeHut, Engine::Component);

}  // namespace Game::Level
