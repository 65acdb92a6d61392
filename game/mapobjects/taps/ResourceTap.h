#pragma once

#include "engine/render/Sprite.h"
#include "game/level/Forward.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/taps/TapableState.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// Something that lies on the ground, wobbles, and goes into the stock when it is tapped.
class ResourceTapState : public TapableState {
public:
    void Construct(UI::IUIIconLocator* icons) { _icons = icons; }
    void Enter() override;
    void Exit() override;
    void OnInteractionFinished(int multiplier) override;
    // Where it lies now: it was thrown.
    Vec3 GetPosition() const override { return GetTransform().Position(); }

    // What it is worth. More by a booster: five of each besides.
    virtual void SetResourceStack(const ResourceStacks& stack, bool isAdditionalResources);
    void SetOverrideIcon(Engine::Asset<Engine::Sprite> icon) { _overrideIcon = std::move(icon); }

protected:
    void SetStack(const ResourceStacks& stack) { _stack = stack; }

private:
    Engine::Asset<Engine::Sprite> _overrideIcon;
    Engine::Tween _wobble;
    ResourceStacks _stack;
    UI::IUIIconLocator* _icons = nullptr;
};

// Part of another object: it is worth what its own balance gives, and hops into its place.
class ResourceAttachTapState final : public ResourceTapState {
public:
    void Enter() override;
    void SetResourceStack(const ResourceStacks& stack, bool) override { SetStack(stack); }
};

// The object around one or more of these states. What is still there when the level is won collects itself.
class ResourceTap final : public StateController {
public:
    void Initialize() override;
    void OnInteractionFinished(int multiplier) override;
    void SetResourceStack(const ResourceStacks& stack, bool isAdditionalResources);
    void SetOverrideIcon(const Engine::Asset<Engine::Sprite>& icon);

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    // Which state pays already: that can win the level, and then this is told to collect itself once more.
    IState* _collected = nullptr;
};

}  // namespace Game::MapObjects
