/*
 * Answers an entity's lifetime with that of the object behind it.
 */
#include "engine/scene/ISceneEntity.h"

#include "engine/scene/Object.h"

namespace Engine {

const Lifetime& ISceneEntity::GetLifetime() const {
    return GetObject().GetLifetime();
}

}  // namespace Engine
