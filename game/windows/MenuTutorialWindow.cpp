/*
 * Teaches one thing in the menu: it darkens the screen around an object, shows a text and points a
 * bouncing arrow at the object. `Show` places text and hole and fades in; then `Arrive` adds the
 * arrow and records the lesson as seen. The ok button is laid over the object, so a press there
 * confirms. After a resize everything is placed again.
 */
#include "game/windows/MenuTutorialWindow.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/Screen.h"
#include "engine/scene/Object.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EScreenType.h"
#include "game/shared/GameSignals.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Engine::MaterialProperty;
using Engine::Vec2;
using namespace Managers::AudioManager;

namespace {

// Of the screen.
constexpr float alignment = 0.1f;
constexpr float darkness = 0.55f;
// Room between the object and the dark, in units of the canvas.
constexpr float margin = 24;
// In units of the canvas; `PlaceArrow` multiplies it by the canvas scale.
constexpr float bounceLength = 28;
constexpr double settleSeconds = 0.4;

}  // namespace

BRENNVALE_COMPONENT(MenuTutorialWindow, StandardWindow);

void MenuTutorialWindow::Construct(MenuWindowManager& windowManager, const Engine::Screen& screen,
                                   const Systems::LocalizationSystem& localizationSystem,
                                   Managers::SaveManager::ISaveManager& saveManager) {
    _screen = &screen;
    _localizationSystem = &localizationSystem;
    _saveManager = &saveManager;
    Register(windowManager);
    GetSignalBus().Subscribe<Managers::GameManager::ResizeScreenSignal>(this,
                                                                        &MenuTutorialWindow::OnResizeScreen);
    OnClick(_closeButton.Get(), [this] { OnCloseClick(); });
    OnClick(_okButton.Get(), [this] { OnOkClick(); });
}

void MenuTutorialWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CloseButton", _closeButton)("OkButton", _okButton)("TutorialText", _tutorialText)("Arrow", _arrow)(
        "Content", _content)("Back", _back);
}

void MenuTutorialWindow::Show() {
    // `Hide` fires the opposite; without that pair the play button would stay disabled.
    GetSignalBus().Fire(EnablePlayButtonSignal{false});
    _tutorialText->SetText(_localizationSystem->_(Engine::TextKey(_params.IdTutorial)));
    // `WithoutOk` hides the close button; the touch area over the object remains.
    _closeButton->GetObject().SetActive(!_params.WithoutOk);
    // Hidden until `Arrive`, or it would show where the last lesson left it.
    _arrow->SetActive(false);
    Open();
    _content->GetTransform().SetPosition2D(GetPosition(_params.Align));
    PlaceHole();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::MenuTutorial);
    FadeIn([this] { Arrive(); });
    GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::TutorialOpen});
}

void MenuTutorialWindow::Hide() {
    // The bounce is endless and would go on moving a hidden arrow.
    _sequence.Kill();
    _arrow->SetActive(false);
    StandardWindow::Hide();
    GetSignalBus().Fire(EnablePlayButtonSignal{true});
}

// `align` is a set of bits, each moving the text a tenth of the screen from the middle. On a
// screen of 1000 by 2000, Right with Up gives (600, 1200) before the clamp; opposite bits cancel
// out.
Vec2 MenuTutorialWindow::GetPosition(int align) const {
    const auto way = [align](EAlign forward, EAlign back) {
        return static_cast<float>(((align & forward) != 0) - ((align & back) != 0));
    };
    const Vec2 part = Vec2(0.5f) + Vec2(way(Right, Left), way(Up, Down)) * alignment;
    // Not beyond the screen's edge.
    const float room = _content->Find<Engine::RectTransform>()->GetWorldBounds().Size().x / 2;
    const Vec2 place = part * _screen->size;
    // With a half width of 450 on a screen of 1000, an x of 600 becomes 550. The `max` keeps the
    // upper bound from falling below the lower one when the text is wider than the screen, which
    // `std::clamp` does not allow.
    return {std::clamp(place.x, room, std::max(room, _screen->size.x - room)), place.y};
}

void MenuTutorialWindow::OnResizeScreen() {
    StartRoutine(PlaceAgain());
}

// Once the menu has settled.
Engine::Routine MenuTutorialWindow::PlaceAgain() {
    co_await Engine::RealSeconds(settleSeconds);
    _content->GetTransform().SetPosition2D(GetPosition(_params.Align));
    PlaceHole();
    PlaceArrow();
}

void MenuTutorialWindow::PlaceHole() {
    const auto bounds = _params.Object->GetWorldBounds();
    const float scale = GetTransform().Scale().x;
    const Vec2 center = bounds.Center() / _screen->size;
    // The material takes fractions of the screen. An object 200 wide at scale 2 on a screen of
    // 1000 gets (100 + 48) / 1000 = 0.148.
    const Vec2 radii = (bounds.Size() * 0.5f + Vec2(margin * scale)) / _screen->size;
    auto& properties = _back->GetProperties();
    properties.SetVector(MaterialProperty::Hole1, {center.x, center.x, center.y, center.y});
    properties.SetFloat(MaterialProperty::Width, radii.x);
    properties.SetFloat(MaterialProperty::Height, radii.y);
    properties.SetFloat(MaterialProperty::Alpha, darkness);
    auto& touchArea = *_okButton->GetObject().Find<Engine::RectTransform>();
    touchArea.GetTransform().SetPosition2D(bounds.Center());
    // Sizes are set in canvas units, hence the division. The margin is left out: only the object
    // itself takes the press.
    touchArea.SetSize(bounds.Size() / scale);
}

void MenuTutorialWindow::Arrive() {
    // The menu may have been laid out anew meanwhile.
    PlaceHole();
    PlaceArrow();
    // A lesson hidden before its fade-in ends is not recorded here, nor is one without an active
    // storage.
    if (auto* storage = _saveManager->GetActiveStorage())
        storage->SetIsTutorialAlreadyVisible(_params.IdTutorial);
}

void MenuTutorialWindow::PlaceArrow() {
    // The old bounce would keep pulling the arrow to its former place.
    _sequence.Kill();
    const Vec2 text = _content->GetTransform().Position();
    const auto bounds = _params.Object->GetWorldBounds();
    const Vec2 object = bounds.Center();
    // Equal points give no direction, and normalizing a zero vector would divide by zero.
    if (text == object) return;
    const Vec2 direction = glm::normalize(object - text);
    // From the middle of the object to its edge.
    const Vec2 reach = bounds.Size() * 0.5f / glm::max(glm::abs(direction), Vec2(0.001f));
    // The nearer side is the one that is met first. For an object of 200 by 100 and a direction of
    // (0.6, 0.8), `reach` is about (166.7, 62.5), so the tip lies 62.5 before the center. The
    // floor of 0.001 avoids a division by zero when the direction is level or upright.
    const Vec2 tip = object - direction * std::min(reach.x, reach.y);
    auto& arrow = _arrow->GetTransform();
    const Engine::Vec3 place(tip, arrow.Position().z);
    arrow.SetPosition(place);
    // The picture points up.
    arrow.SetLocalRotation(glm::degrees(std::atan2(-direction.x, direction.y)));
    _arrow->SetActive(true);
    const Engine::Vec3 back(direction * bounceLength * GetTransform().Scale().x, 0);
    Engine::Sequence bounce(GetLifetime().GetToken());
    // Draws back from the object and returns to `place`, so each round starts where the last one
    // ended.
    bounce.Append(MoveTo(arrow, place - back, 0.667)).Append(MoveTo(arrow, place, 1));
    bounce.Loops(Engine::Tween::endless);
    _sequence = GetTweens().Play(bounce);
}

void MenuTutorialWindow::OnCloseClick() {
    if (IsClosing()) return;
    Close();
}

void MenuTutorialWindow::OnOkClick() {
    // Guards the callback; the same check in `OnCloseClick` would come too late for it.
    if (IsClosing()) return;
    // It may open this very lesson anew.
    if (const auto callback = _params.Callback) callback();
    OnCloseClick();
}

}  // namespace Game::UI
