/*
 * Shows a text in pages and holds the map's input back while more are to come. NewTutorial splits
 * the text, blocks the map and shows the first page; each tap on the mask then shows the next.
 * Showing the last page calls Clear, which takes the mask away and frees the map.
 */
#include "game/tutorials/overlay/TextContent.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/shared/StringExtensions.h"
#include "game/tutorials/overlay/InputBlockedHandler.h"

namespace Game::UI {

BRENNVALE_COMPONENT(TextContent, Engine::Component);

void TextContent::Construct(const Systems::LocalizationSystem& localizationSystem,
                            InputBlockedHandler& blockedHandler) {
    _localizationSystem = &localizationSystem;
    _blockedHandler = &blockedHandler;
}

void TextContent::Awake() {
    _mask->AddListener(GetLifetime().GetToken(), [this] { TryNextText(); });
}

void TextContent::SetTurning(bool isTurning) {
    _mask->GetObject().SetActive(isTurning);
    _arrows->SetActive(isTurning || _isOnlyRead);
}

void TextContent::NewTutorial(const Engine::TextKey& text, bool isOnlyRead) {
    _isOnlyRead = isOnlyRead;
    _pages.clear();
    std::string pages = _localizationSystem->_(text);
    // Both "%n" and "%" part pages. The longer one is replaced first, or the next page would begin
    // with an "n": "A%nB" becomes "A%B", then "A" and "B".
    StringExtensions::ReplaceAll(pages, "%n", "%");
    for (auto page : StringExtensions::Split(pages, '%')) _pages.emplace_back(page);
    SetTurning(true);
    // Has to come before the first page: if that is also the last, TryNextText lifts the block at
    // once.
    _blockedHandler->EnableBlocked();
    TryNextText();
}

void TextContent::TryNextText() {
    if (_pages.empty()) return;
    GetObject().Find<Engine::Label>()->SetText(_pages.front());
    _pages.pop_front();
    // A page leaves the queue as it is shown, so IsBlocked is already false while the last one can
    // be read.
    if (_pages.empty()) Clear();
}

void TextContent::Clear() {
    _pages.clear();
    SetTurning(false);
    _blockedHandler->DisableBlocked();
}

}  // namespace Game::UI
