#pragma once

#include <deque>
#include <string>

#include "engine/fields/ContentName.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/ui/Button.h"
#include "game/core/Forward.h"

namespace Game::UI {

class InputBlockedHandler;

// What the chief says, page by page. Until the last page shows, a tap anywhere turns to the next one and the
// map takes none.
class TextContent final : public Engine::Component {
public:
    void Construct(const Systems::LocalizationSystem& localizationSystem,
                   InputBlockedHandler& blockedHandler);
    void Fields(Engine::FieldVisitor& visit) override { visit("Mask", _mask)("Arrows", _arrows); }
    void Awake() override;

    // `isOnlyRead`: a tap anywhere ends the last page, too.
    void NewTutorial(const Engine::TextKey& text, bool isOnlyRead);
    void TryNextText();
    void Clear();
    // There is more to read.
    bool IsBlocked() const { return !_pages.empty(); }

private:
    void SetTurning(bool isTurning);

    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    InputBlockedHandler* _blockedHandler = nullptr;
    Engine::Link<Engine::Button> _mask;
    Engine::Link<Engine::Object> _arrows;
    std::deque<std::string> _pages;
    bool _isOnlyRead = false;
};

}  // namespace Game::UI
