/*
 * Gives a plant a random tint, size and direction once, when it wakes, and then leans its picture
 * from side to side. The lean is a sine of the clock's real time and goes to the picture's
 * material as a skew, so the object itself is not turned. Without a picture or sprite `_picture`
 * stays null, and Update does nothing.
 */
#include "game/mapobjects/scenery/Plant.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/mapobjects/scenery/SceneryTime.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(Plant, Level::MapEntity);

void Plant::Construct(Managers::GameManager::GamePauseManager& gamePauseManager,
                      Managers::GameManager::GameManager& gameManager, Engine::Random& random,
                      Engine::Clock& clock) {
    _gamePauseManager = &gamePauseManager;
    _gameManager = &gameManager;
    _random = &random;
    _clock = &clock;
}

void Plant::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("ScaleAmount", _scaleAmount)("RndScaleAmount", _rndScaleAmount)("RndColorAmount", _rndColorAmount)(
        "IsRndFlip", _isRndFlip)("SkewAmount", _skewAmount);
}

void Plant::Awake() {
    auto* picture = GetObject().Find<Engine::SpriteRenderer>();
    if (!picture || !picture->GetSprite()) return;
    _picture = picture;
    if (_rndColorAmount > 0) {
        // Each channel draws its own factor: an amount of 0.2 gives three numbers from 0.8 to 1.
        const auto tone = [this] { return _random->Between(1 - _rndColorAmount, 1); };
        const float red = tone(), green = tone(), blue = tone();
        picture->SetColor({red, green, blue, 1});
    }
    if (_rndScaleAmount > 0) Vary();
    Sway();
}

// A scale of 1 with a random amount of 0.4 gives 0.8 to 1.2. A negative x mirrors the picture
// without changing its size.
void Plant::Vary() {
    const float half = _rndScaleAmount * 0.5f;
    const float scale = _random->Between(_scaleAmount - half, _scaleAmount + half);
    const bool isFlipped = _isRndFlip && _random->Between(0, 1) < 0.5f;
    GetTransform().SetLocalScale({isFlipped ? -scale : scale, scale});
}

void Plant::Update() {
    if (_picture && IsSceneryMoving(*_gamePauseManager, *_gameManager)) Sway();
}

void Plant::Sway() {
    const float lean = static_cast<float>(std::sin(_clock->RealTime())) * _skewAmount;
    _picture->GetProperties().SetFloat(Engine::MaterialProperty::Skew, lean);
}

}  // namespace Game::MapObjects
