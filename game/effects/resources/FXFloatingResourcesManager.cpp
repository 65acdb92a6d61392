/*
 * Sends labels with a signed count and an icon up from a point on the map, one for each visible
 * kind of resource. Gains come in through DropResources, payments through the signal that
 * Initialize subscribes to, and both end in the routine Rise. A payment also goes on to
 * _flyingResources, which is asked as well whether a resource type is visible.
 */
#include "game/effects/resources/FXFloatingResourcesManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/AsyncManager.h"
#include "game/level/IUIIconLocator.h"
#include "game/level/KeepInView.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/TaskSignals.h"

namespace Game::Effects {

using ESign = FXFloatingResource::ESign;

BRENNVALE_COMPONENT(FXFloatingResource, Engine::Component);

void FXFloatingResource::Fields(Engine::FieldVisitor& visit) {
    visit("PlusColor", _plusColor)("MinusColor", _minusColor);
}

void FXFloatingResource::Spawned(const Engine::Vec3& position, const Entities::ResourceStack& stack,
                                 ESign sign) {
    GetTransform().SetPosition(position);
    auto* label = GetObject().FindInChildren<Engine::Label>(true);
    // The count is expected without a sign of its own: 3 gives "+3" with Plus and "-3" with Minus.
    label->SetText((sign == ESign::Plus ? "+" : "-") + std::to_string(stack.ResourceCount));
    label->SetColor(sign == ESign::Plus ? _plusColor : _minusColor);
    auto* image = GetObject().FindInChildren<Engine::UiImage>(true);
    // The icon comes later, so the request carries the token of the label's lifetime.
    _iconLocator->GetResourceIconAsync(stack.ResourceType, GetLifetime().GetToken(),
                                       [image](auto sprite) { image->SetSprite(std::move(sprite)); });
}

void FXFloatingResourcesManager::Initialize() {
    _signalBus.Subscribe<Level::TaskFirstWorkerAssignedSignal>(this, &FXFloatingResourcesManager::OnTaskPaid);
}

void FXFloatingResourcesManager::DropResources(const Engine::Vec3& position,
                                               const Level::ResourceStacks& resources, bool) {
    _asyncManager.StartRoutine(Rise(position, resources, ESign::Plus), _lifetime);
}

void FXFloatingResourcesManager::OnTaskPaid(const Level::TaskFirstWorkerAssignedSignal& signal) {
    auto* target = signal.Task->GetTarget();
    if (!target) return;
    // The marker is optional; a target without one uses its own position.
    auto* marker = target->GetObject().Find<Level::ITaskMarkerPositionProvider>();
    auto place = marker ? marker->GetTaskMarkerPosition() : target->GetObject().GetTransform().Position();
    auto& paid = signal.Task->GetBorrowedResources();
    // Rise takes the resources by value, so it does not lean on the task's list while it waits.
    _asyncManager.StartRoutine(Rise(place, paid, ESign::Minus), _lifetime);
    _flyingResources.SpendResources(place, paid);
}

// The last one first, and each later one less high.
Engine::Routine FXFloatingResourcesManager::Rise(Engine::Vec3 position, Level::ResourceStacks resources,
                                                 ESign sign) {
    for (int i = static_cast<int>(resources.size()) - 1; i >= 0; --i) {
        auto& stack = resources[static_cast<std::size_t>(i)];
        // A hidden type costs no wait, but the heights keep its gap: of three stacks with the
        // middle one hidden, the others climb 4 and 2.
        if (!_flyingResources.IsVisible(stack.ResourceType)) continue;
        const Engine::Vec3 way(0, i + 2, 0);
        const auto end = position + way;
        // Spawned at the top of its climb, so that KeepInView corrects the highest point; the
        // start then moves by the same amount.
        auto& label = _pool.Spawn(end, stack, sign);
        auto& rect = *label.GetObject().Find<Engine::RectTransform>();
        UI::KeepInView(rect, rect, UI::topOfMap);
        // Those that follow stay below it.
        position += label.GetTransform().Position() - end;
        label.GetTransform().SetPosition(position);
        // A gain climbs for 1 second and a payment for 2, so labels 0.2 seconds apart are in the
        // air together.
        auto rise = MoveYTo(label.GetTransform(), position.y + way.y, sign == ESign::Plus ? 1 : 2);
        _tweens.Play(rise.OnComplete([this, &label] { _pool.Despawn(label); }));
        co_await Engine::Seconds(0.2);
    }
}

}  // namespace Game::Effects
