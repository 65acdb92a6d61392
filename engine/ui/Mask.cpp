#include "engine/ui/Mask.h"

namespace Engine {

BRENNVALE_COMPONENT(Mask, UiComponent);

}  // namespace Engine
