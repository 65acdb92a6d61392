/*
 * Plays an ad as a timed panel and reports how the player ended it. Show keeps the callback and
 * opens the panel, Update moves the progress, and a button leads to End, which answers. The kept
 * callback also marks that an ad is running.
 */
#include "game/economy/ads/LocalAdNetwork.h"

#include <algorithm>
#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"

namespace Game::Systems {

using Services::AdOutcome;

BRENNVALE_COMPONENT(LocalAdNetwork, Engine::Component);

void LocalAdNetwork::Construct(const Engine::Clock& clock) {
    _clock = &clock;
    auto owner = GetLifetime().GetToken();
    _finishButton->AddListener(owner, [this] { End(AdOutcome::Finished); });
    _skipButton->AddListener(owner, [this] { End(AdOutcome::Skipped); });
    _failButton->AddListener(owner, [this] { End(AdOutcome::Failed); });
}

void LocalAdNetwork::Fields(Engine::FieldVisitor& visit) {
    visit("Ad", _ad)("Banner", _banner)("FinishButton", _finishButton)("SkipButton", _skipButton)(
        "FailButton", _failButton)("Progress", _progress)("Seconds", _seconds);
    // Update divides by this value.
    visit.Check(_seconds > 0, "Seconds", "has to be above 0");
}

void LocalAdNetwork::Show(const std::string&, OnShown onShown) {
    _onShown = std::move(onShown);
    _age = 0;
    _progress->SetFillAmount(0);
    _finishButton->SetInteractable(false);
    _ad->SetActive(true);
}

void LocalAdNetwork::Update() {
    if (!_onShown) return;
    // Unscaled time lets the ad run on while the game's own time is slowed or stopped.
    _age += _clock->UnscaledDeltaTime();
    _progress->SetFillAmount(std::min(_age / _seconds, 1.0f));
    if (_age >= _seconds) _finishButton->SetInteractable(true);
}

void LocalAdNetwork::End(AdOutcome outcome) {
    _ad->SetActive(false);
    // The callback is taken out before it is called. It may then start another ad without having
    // its new callback wiped, and a second press finds nothing to answer.
    if (auto onShown = std::exchange(_onShown, nullptr)) onShown(outcome);
}

}  // namespace Game::Systems
