/*
 * Turns a purchase result into a lower-case name, builds the text keys for the message and the
 * header from it, and switches on the pictures listed for that result. SetParams has to come
 * before Show, which reads the stored result and does not follow later changes. The keys are put
 * together at run time, so the same patterns also fill a list that is handed to
 * Engine::NamesInCode during static initialization.
 */
#include "game/shop/PurchaseResultWindow.h"

#include "engine/base/Text.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using namespace Managers::AudioManager;

namespace {

constexpr std::string_view prefix = "ui.error.purchase.";

// PurchaseResult::NoConnect gives "noconnect", so its message key is
// "ui.error.purchase.noconnect"; renaming an enumerator therefore changes its keys.
std::string NameOf(PurchaseResult result) {
    return Engine::ToLower(Engine::EnumToText(result));
}

// Has to use the same two patterns as Show; change them together.
const bool resultTextsAreNamed = Engine::NamesInCode::Add(Engine::NameKind::Text, [] {
    std::vector<std::string> keys;
    for (auto& result : Engine::EnumNames<PurchaseResult>()) {
        keys.push_back(fmt::format("{}{}", prefix, NameOf(result.value)));
        keys.push_back(fmt::format("{}header.{}", prefix, NameOf(result.value)));
    }
    return keys;
});

}  // namespace

BRENNVALE_COMPONENT(PurchaseResultWindow, StandardWindow);

void PurchaseResultWindow::Construct(WindowManager& windowManager,
                                     Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    OnClick(_okButton.Get(), [this] { Close(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
}

void PurchaseResultWindow::Picture::Fields(Engine::FieldVisitor& visit) {
    visit("Result", Result)("Image", Image);
}

void PurchaseResultWindow::Fields(Engine::FieldVisitor& visit) {
    visit("HeaderText", _headerText)("MessageText", _messageText)("OkButton", _okButton)(
        "CancelButton", _cancelButton)("Images", _images);
}

void PurchaseResultWindow::Show() {
    const auto& texts = *_localizationSystem;
    const auto name = NameOf(_result);
    auto message = texts._(Engine::TextKey(fmt::format("{}{}", prefix, name)));
    // Only the message has its %n marks turned into line breaks; the header is set as it comes.
    StringExtensions::ReplaceAll(message, "%n", "\n");
    _messageText->SetText(message);
    _headerText->SetText(texts._(Engine::TextKey(fmt::format("{}header.{}", prefix, name))));
    // One picture may stand for several results.
    for (auto& image : _images) image.Image->SetActive(false);
    // Needs its own pass after all are off: if Cancel and Refused share an image, a single loop
    // could switch it on for Cancel and off again at the entry for Refused.
    for (auto& image : _images) {
        if (image.Result == _result) image.Image->SetActive(true);
    }
    Open();
    GetObject().SetAsLastSibling();
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

}  // namespace Game::UI
