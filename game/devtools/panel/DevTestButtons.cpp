/*
 * Shows the player's option in a running test on a button and moves him to another option when it
 * is pressed. UIDevABTestButtons makes one button for each running test from a template and gives
 * it the test's id. The button hides until it has that id, then builds its text from the id and
 * the current option. A signal about changed test settings makes it write the text anew.
 */
#include "game/devtools/panel/DevTestButtons.h"

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/shared/StringExtensions.h"

namespace Game::UI {

namespace {

// The one place where a text key is formed from a test id, used both for showing and for the list
// of known names below.
std::string TextOf(std::string_view testId) {
    return "ui.dev.ab_test_button." + StringExtensions::ToUnderscoreCase(testId);
}

// These keys are put together at run time, so none stands whole in the code. The list comes from
// the enum through the same TextOf, and the constant exists only to have Add called at start-up.
[[maybe_unused]] const bool areTextsKnown = Engine::NamesInCode::Add(Engine::NameKind::Text, [] {
    std::vector<std::string> names;
    for (auto& test : Engine::EnumNames<Managers::ABTestManager::ABTests>())
        names.push_back(TextOf(test.name));
    return names;
});

}  // namespace

BRENNVALE_COMPONENT(DevTestButton, UIDevButton);
BRENNVALE_COMPONENT(UIDevABTestButton, DevTestButton);
BRENNVALE_COMPONENT(UIDevABCTestButton, DevTestButton);
BRENNVALE_COMPONENT(UIDevABTestButtons, Engine::Component);

void DevTestButton::Construct(Managers::ABTestManager::ABTestManager& abTestManager) {
    _abTestManager = &abTestManager;
    // GetSignalBus needs the pointer that UIDevButton::Construct stores, so the base has to be
    // constructed first.
    GetSignalBus().Subscribe<Managers::ABTestManager::ABTestSettingsChangedSignal>(this,
                                                                                   &DevTestButton::Refresh);
}

void DevTestButton::SetTest(const std::string& id) {
    _testId = id;
    Refresh();
}

std::string DevTestButton::GetText() const {
    return GetLocalization()._(Engine::TextKey(TextOf(_testId)), {GetOption()});
}

void DevTestButton::OnButtonClick() {
    // The text is not renewed here; that is left to the signal subscribed to in Construct.
    Toggle();
    Rest(1);
}

std::string UIDevABTestButton::GetOption() const {
    auto* test = GetTests().GetRunningTest(GetTestId());
    // With no running test of this id the option is empty, and the text is still made.
    return test ? test->GetOptionValue() : std::string();
}

void UIDevABTestButton::Toggle() {
    GetTests().ToggleTest(GetTestId());
}

std::string UIDevABCTestButton::GetOption() const {
    auto* test = GetTests().GetRunningAbcTest(GetTestId());
    return test ? test->GetOptionValue() : std::string();
}

void UIDevABCTestButton::Toggle() {
    GetTests().ToggleABCTest(GetTestId());
}

void UIDevABTestButtons::Fields(Engine::FieldVisitor& visit) {
    visit("Template", _template)("AbcTemplate", _abcTemplate);
}

void UIDevABTestButtons::Awake() {
    for (auto& test : _abTestManager->GetRunningTests()) Make(_template, test->GetId());
    for (auto& test : _abTestManager->GetRunningABCTests()) Make(_abcTemplate, test->GetId());
}

void UIDevABTestButtons::Make(const Engine::Asset<Engine::ObjectTemplate>& source,
                              const std::string& testId) {
    auto& object = GetObject().GetWorld().Instantiate(*source, {.parent = &GetObject()});
    // Looks for the base class, so one Make serves both templates; each has to carry a
    // DevTestButton.
    object.Find<DevTestButton>()->SetTest(testId);
}

}  // namespace Game::UI
