#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/level/Forward.h"

namespace Game::UI {

// The pictures of a level's goals before it begins. There are as many as there are slots, at most.
class BrifingGoals final : public Engine::Component {
public:
    void Construct(IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Fields(Engine::FieldVisitor& visit) override;
    void SetNewGoals(const std::vector<Managers::GoalManager::IGoal*>& goals);

private:
    IUIIconLocator* _iconLocator = nullptr;
    // Their pictures; the slots are the objects round them.
    std::vector<Engine::Link<Engine::UiImage>> _icons;
};

}  // namespace Game::UI
