#pragma once

#include <functional>
#include <string>

#include "game/level/IResourceManager.h"
#include "game/level/IWorker.h"
#include "game/records/UIHintType.h"

namespace Game::Level {

using UI::UIHintType;

enum class EHintPositionType : int { Up = 0, Right = 1, Down = 2, Left = 3 };

// ---- What a row of a hint shows
// "+3" for each resource.
struct UIRowDefinition {
    std::string Header;
    ResourceStacks Resources;
};
// "-3" for each resource.
struct UIRowDefinitionNegative {
    std::string Header;
    ResourceStacks Resources;
};
// One or the other.
struct UIRowDefinitionSlash {
    std::string Header;
    ResourceStacks Resources;
};
// What there is of each resource, and what is needed of it, in the same order.
struct UIRowDefinitionMixed {
    std::string Header;
    ResourceStacks ResourcesNotEnough;
    ResourceStacks Resources;
};
struct UIRowDefinitionWorker {
    std::string Header;
    int Worker = 0;
    int NeedWorker = 0;
    EWorkerType WorkerType = EWorkerType::Worker;
};

// The speech bubble at a map object. Whoever gets one fills it:
// hint.SetType(...).SetPosition(...).AddRow(...)
class IHint {
public:
    virtual ~IHint() = default;
    virtual IHint& SetType(UIHintType type) = 0;
    virtual IHint& SetPosition(const Engine::Vec3& position) = 0;
    virtual IHint& AddRow(const UIRowDefinition& row) = 0;
    virtual IHint& AddRow(const UIRowDefinitionNegative& row) = 0;
    virtual IHint& AddRow(const UIRowDefinitionSlash& row) = 0;
    virtual IHint& AddRow(const UIRowDefinitionMixed& row) = 0;
    virtual IHint& AddRow(const UIRowDefinitionWorker& row) = 0;
    // Moves it to another side of its object if it would leave the screen.
    virtual void FitToScreen() = 0;
    virtual void FadeVeryFastOut(std::function<void()> callback) = 0;
};

class IHintProvider {
public:
    virtual ~IHintProvider() = default;
    virtual bool IsShowingHint() const = 0;
    // Fills the hint.
    virtual void OnHintShown(IHint& hint) = 0;
    virtual Engine::Vec3 GetHintPosition(EHintPositionType type) const = 0;
};

// Optional: a level may have no hints.
class IHintManager {
public:
    virtual ~IHintManager() = default;
    // Takes the place of the provider's former one. The provider removes it before he dies.
    virtual IHint& GetHint(IHintProvider& provider, UIHintType type) = 0;
    // Only if that is the one the provider shows now: others may have got it meanwhile.
    virtual void RemoveHint(const IHintProvider& provider, const IHint& hint) = 0;
};

}  // namespace Game::Level
