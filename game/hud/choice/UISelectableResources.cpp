/*
 * Fills a pooled popup with one button for each resource of a choice and passes the click on to
 * that choice. Spawned takes the buttons from their own pool, lays them out, moves the popup into
 * view and blocks the map input; Despawned undoes this. The popup does not close itself after a
 * click: that is left to whoever spawned it. The choice is held by pointer in the listeners, so it
 * has to outlive the popup.
 */
#include "game/hud/choice/UISelectableResources.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/RectTransform.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/level/IUIIconLocator.h"
#include "game/level/KeepInView.h"

namespace Game::UI {

using namespace Level;

BRENNVALE_COMPONENT(UISelectableResourcesButton, Engine::Component);
BRENNVALE_COMPONENT(UISelectableResources, Engine::Component);

void UISelectableResourcesButton::Show(EResourceType type, std::function<void(EResourceType)> choose) {
    _iconLocator->GetResourceIconMiniAsync(type, GetLifetime().GetToken(),
                                           [this](auto sprite) { _icon->SetSprite(std::move(sprite)); });
    _button->AddListener(GetLifetime().GetToken(), [type, choose = std::move(choose)] { choose(type); });
}

void UISelectableResources::Construct(Engine::SignalBus& signalBus,
                                      UISelectableResourcesButton::Pool& buttons) {
    _signalBus = &signalBus;
    _buttonPool = &buttons;
}

void UISelectableResources::Spawned(IResourceChoice* choice) {
    GetTransform().SetPosition2D(choice->GetProgressBarPosition());
    auto stacks = choice->GetChoices();
    // Sorting by type gives the buttons the same order however the choice lists them; stacks of
    // equal type keep theirs.
    std::ranges::stable_sort(stacks, {}, &ResourceStack::ResourceType);
    for (auto& stack : stacks) {
        auto& button = _buttonPool->Spawn();
        button.GetObject().SetParent(_buttons.Get(), false);
        // A button from the pool may already be a child somewhere in the row; moving it to the end
        // makes the visible order follow the sorted one.
        button.GetObject().SetAsLastSibling();
        button.Show(stack.ResourceType, [this, choice](EResourceType type) {
            PlayClick();
            choice->OnClick(type);
        });
        _shown.push_back(&button);
    }
    auto* panel = _buttons->Find<Engine::RectTransform>();
    // The size of the panel depends on the buttons just added, so the layout has to be rebuilt
    // before KeepInView can work with it.
    panel->RebuildLayout();
    KeepInView(*GetObject().Find<Engine::RectTransform>(), *panel);
    _cancel->AddListener(GetLifetime().GetToken(), [this, choice] {
        PlayClick();
        choice->OnCancel();
    });
    _signalBus->Fire(InputUIBlockedSignal{*this});
}

void UISelectableResources::PlayClick() const {
    using namespace Managers::AudioManager;
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
}

void UISelectableResources::Despawned() {
    for (auto* button : _shown) _buttonPool->Despawn(*button);
    _shown.clear();
    // Spawned adds a cancel listener each time, so without this a reused popup could still cancel
    // its former choice.
    _cancel->RemoveAllListeners();
    _signalBus->Fire(InputUIUnblockedSignal{*this});
}

}  // namespace Game::UI
