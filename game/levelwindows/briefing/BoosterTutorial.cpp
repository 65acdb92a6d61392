/*
 * Shows a hint over one booster slot, makes sure the player owns some of that booster, and
 * measures how long the hint was up. Show ties itself to the slot by a callback, and Hide cuts
 * that tie again, whether it comes from the slot, the continue button or a caller.
 */
#include "game/levelwindows/briefing/BoosterTutorial.h"

#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/EnumExtensions.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shop/BuyBoosterWindow.h"

namespace Game::UI {

using Managers::AudioManager::OnClickWithSound;
using namespace Systems::AnalyticsSystem;

namespace {
// How many boosters a player with none receives.
constexpr int gift = 3;
}

BRENNVALE_COMPONENT(BoosterTutorial, Engine::Component);

void BoosterTutorial::Construct(Managers::BoosterManager::BoosterManager& boosterManager,
                                Managers::SaveManager::ISaveManager& saveManager, const Engine::Clock& clock,
                                Engine::SignalBus& signalBus,
                                const Systems::LocalizationSystem& localizationSystem,
                                IGameAnalyticsGroup* analytics) {
    _localizationSystem = &localizationSystem;
    _boosterManager = &boosterManager;
    _saveManager = &saveManager;
    _clock = &clock;
    _analytics = analytics;
    OnClickWithSound(*_continueButton, GetLifetime().GetToken(), signalBus, [this] { Hide(); });
}

void BoosterTutorial::Fields(Engine::FieldVisitor& visit) {
    visit("Text", _text)("ContinueButton", _continueButton)("Arrow", _arrow);
}

void BoosterTutorial::Show(UIBoosterSlot& slot) {
    // Weak, because Hide may run when the slot is already gone.
    _slot = Engine::Weak<UIBoosterSlot>(slot);
    const auto type = slot.GetBoosterType();
    // Only an empty stock is filled: 0 becomes 3, while a player with 1 keeps 1 and nothing is
    // reported.
    if (_boosterManager->GetBooster(type).Settings().CountBooster == 0) {
        _boosterManager->IncreaseBoosterCount(type, gift);
        if (_analytics)
            _analytics->Report(
                ItemForFree{EnumExtensions::GetAnalyticsItemType(type), gift, EBuyItemReason::Tutorial});
    }
    // Saves with or without a gift; BriefingWindow::ShowTutorial has changed the save just before
    // it calls Show.
    _saveManager->Save(false);
    _text->SetText(_localizationSystem->_(BuyBoosterWindow::GetText("description", type)));
    slot.SetCallback([this] { Hide(); });
    GetObject().SetActive(true);
    _shownAt = _clock->RealTime();
    if (_analytics) _analytics->Report(ScreenVisit{EScreenType::MenuTutorial});
    // The slots were laid out only now.
    slot.GetObject().Parent()->Find<Engine::RectTransform>()->RebuildLayout();
    auto& arrow = _arrow->GetTransform();
    auto place = arrow.Position();
    // Only x follows the slot; the arrow keeps its own height and depth.
    place.x = slot.GetTransform().Position().x;
    arrow.SetPosition(place);
}

void BoosterTutorial::Hide() {
    if (auto* slot = _slot.Get()) slot->SetCallback(nullptr);
    // Tested before the object is switched off, so calling Hide on a hint that is not up reports
    // no time.
    if (_analytics && GetObject().IsActive()) {
        // Rounds to the nearest second, and in the default rounding mode a half goes to the even
        // number: 4.6 gives 5, 2.5 gives 2.
        const auto seconds = static_cast<int>(std::nearbyint(_clock->RealTime() - _shownAt));
        _analytics->Report(ScreenSpentTime{EScreenType::MenuTutorial, seconds});
    }
    GetObject().SetActive(false);
}

}  // namespace Game::UI
