/*
 * Shows what a lost level has cost and lets the player try again or leave. Show() has ShowCost()
 * choose between the energy picture and the row of hearts, and ShowHearts() then sets each heart
 * from the current number of lives. Replay goes on to LevelBriefingWindow, and exit switches the
 * game to the menu.
 */
#include "game/levelwindows/FailWindow.h"

#include "engine/animation/SkeletonGraphic.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "game/core/GameAccessManager.h"
#include "game/core/flow/GameManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::GameAccessManager::EGameAccessType;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(FailWindow, StandardWindow);

void FailWindow::Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                           const Managers::LifesManager::LifesManager& lifesManager,
                           const Managers::GameAccessManager::GameAccessManager& gameAccessManager) {
    _windowManager = &windowManager;
    _gameManager = &gameManager;
    _lifesManager = &lifesManager;
    _gameAccessManager = &gameAccessManager;
    Register(windowManager);
    OnClick(_replayButton.Get(), [this] { OnReplayClick(); });
    OnClick(_exitButton.Get(), [this] { OnExitClick(); });
}

void FailWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ReplayButton", _replayButton)("ExitButton", _exitButton)("Chief", _chief)("HeartLine", _heartLine)(
        "HeartLineImages", _heartLineImages)("HeartEndlessly", _heartEndlessly)("HeartSkeleton",
                                                                                _heartSkeleton);
}

void FailWindow::Show() {
    Open();
    ShowCost();
    FadeIn();
}

// Switches off both heart figures before the base class hides the window; the next ShowCost()
// decides afresh which of them appears.
void FailWindow::Hide() {
    _heartEndlessly->SetActive(false);
    _heartSkeleton->GetObject().SetActive(false);
    StandardWindow::Hide();
}

void FailWindow::ShowCost() {
    const bool costsLifes = _gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Lifes;
    const bool isInfinity = _lifesManager->IsInfinity();
    _chief->SetActive(!costsLifes);
    _heartLine->SetActive(costsLifes);
    // With lives as the cost, exactly one of the two figures is on: the endless heart or the
    // breaking one. With another cost both are off.
    _heartEndlessly->SetActive(costsLifes && isInfinity);
    _heartSkeleton->GetObject().SetActive(costsLifes && !isInfinity);
    if (costsLifes) ShowHearts();
}

void FailWindow::ShowHearts() {
    const bool isInfinity = _lifesManager->IsInfinity();
    const int count = _lifesManager->CurrentLifesCount();
    // The count is the one after the loss. With 3 lives and 5 images, hearts 0 to 2 stay solid,
    // heart 3 fades out and heart 4 is disabled. With infinite lives each heart is solid.
    for (int i = 0; i < std::ssize(_heartLineImages); ++i) {
        auto& heart = *_heartLineImages[static_cast<std::size_t>(i)];
        // A fade left from an earlier showing would go on changing the alpha, so it is finished
        // before the alpha is reset.
        GetTweens().CompleteAll(&heart);
        heart.SetAlpha(1);
        // The one that has just been lost fades.
        const bool isLost = !isInfinity && i == count;
        heart.SetEnabled(isInfinity || i <= count);
        if (isLost) GetTweens().Play(FadeTo(heart, 0, 1));
    }
    // Rewinds the animation, so that the heart breaks from the start at each showing.
    if (auto breaking = _heartSkeleton->GetCurrentEntry()) breaking->SetTrackTime(0);
}

void FailWindow::OnReplayClick() {
    if (IsClosing()) return;
    Close();
    _windowManager->Show<LevelBriefingWindow>();
}

void FailWindow::OnExitClick() {
    // Leaving is accepted only in GameOver, so a tap in another state can't send the game to the
    // menu.
    if (IsClosing() || _gameManager->GetCurrentState() != GameState::GameOver) return;
    Close();
    _gameManager->ChangeState(GameState::Menu);
}

}  // namespace Game::UI
